import { LogServiceUnavailableError, TooManyRequestsError } from '../../contract/errors/typedErrors';
import { handleHTTPError } from '../http/handleHTTPError';

/** Whether the server wants the request retried later. Also accepts a transport's own error. */
export function errorRequiresRetry(failure: unknown): boolean {
  const error = handleHTTPError(failure);
  return error instanceof TooManyRequestsError || error instanceof LogServiceUnavailableError;
}
