import { BadCommunicationError } from '../../contract/errors/typedErrors';

/** Whether the fault is the server's rather than the request's, so that a read is worth retrying. */
export function isServerError(failure: unknown): failure is BadCommunicationError {
  return failure instanceof BadCommunicationError;
}
