import { HttpError } from '../../contract/errors/HttpError';

/** Whether a transport's failure carries a response whose status passes the test. */
export function isErrorWithStatus(failure: unknown, test: (status: number) => boolean): boolean {
  return failure instanceof HttpError && failure.response !== undefined && test(failure.response.status);
}
