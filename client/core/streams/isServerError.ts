import { BadCommunicationError } from '../../contract/errors/typedErrors';

/** Whether the server, not the request, is to blame, so that a read is worth repeating. */
export function isServerError(failure: unknown): failure is BadCommunicationError {
  return failure instanceof BadCommunicationError;
}
