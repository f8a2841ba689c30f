import { HttpError } from '../../contract/errors/HttpError';

/** A response header of a transport's failure, by its name in lower case. */
export function getErrorHeader(failure: unknown, name: string): string | undefined {
  return failure instanceof HttpError ? failure.response?.headers[name] : undefined;
}
