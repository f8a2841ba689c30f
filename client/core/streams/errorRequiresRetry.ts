import { LogServiceUnavailableError, TooManyRequestsError } from '../../contract/errors/typedErrors';
import { handleHTTPError } from '../http/handleHTTPError';

/** Whether the server asks to send the same request again later. Takes the transport's own failure too. */
export function errorRequiresRetry(failure: unknown): boolean {
  const error = handleHTTPError(failure);
  return error instanceof TooManyRequestsError || error instanceof LogServiceUnavailableError;
}
