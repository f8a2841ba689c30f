import { HttpError } from '../../contract/errors/HttpError';

/** Returns a response header of a transport's error, by its lower-case name. */
export function getErrorHeader(failure: unknown, name: string): string | undefined {
  return failure instanceof HttpError ? failure.response?.headers[name] : undefined;
}
