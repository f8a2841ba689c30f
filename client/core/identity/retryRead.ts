import { defer, identity, type MonoTypeOperatorFunction, map, timer } from 'rxjs';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';
import type { HttpConfig } from '../../contract/registry/http';
import { handleHTTPError } from '../http/handleHTTPError';
import { isServerError } from '../streams/isServerError';
import { retryIf } from '../streams/retryIf';
import type { AuthRequestOptions } from './AuthInterface';

/** Whoever has waited for so many milliseconds is told of a lost connection instead. */
const PATIENCE = 15_000;

/**
 * Repeats a GET, and nothing else: at once after a server error, and a second after a lost connection. Takes the errors of the
 * transport as well as typed ones.
 */
export function retryRead<Value>(
  { method }: HttpConfig,
  { retryRequestCount = 2 }: AuthRequestOptions = {},
): MonoTypeOperatorFunction<Value> {
  if (method !== 'GET') return identity;
  return (request$) =>
    defer(() => {
      const deadline = Date.now() + PATIENCE;
      return request$.pipe(
        retryIf((failure) => {
          const error = handleHTTPError(failure);
          if (isServerError(error)) return true;
          return isLost(error) && Date.now() < deadline && timer(1000).pipe(map(() => true));
        }, retryRequestCount),
      );
    });
}

/** Whether no response has arrived, or only that of a gateway which couldn't reach the server. */
export const isLost = (error: unknown): boolean =>
  error instanceof UnknownResponseError && [-1, 502, 503, 504].includes(error.status);
