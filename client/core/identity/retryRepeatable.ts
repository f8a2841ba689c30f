import { defer, finalize, identity, type MonoTypeOperatorFunction, map, timer } from 'rxjs';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';
import type { HttpConfig } from '../../contract/registry/http';
import { handleHTTPError } from '../http/handleHTTPError';
import { isServerError } from '../streams/isServerError';
import { retryIf } from '../streams/retryIf';
import type { AuthRequestOptions } from './AuthInterface';

const PAUSE = 1000;
const TICK = 5000;
/**
 * After so many ticks, whoever is waiting has waited long enough. A rest of the phone, which cuts the connections, counts as
 * one tick at most, however long: its user has only just returned.
 */
const LATEST_RETRY = 3;

/**
 * Repeats a request that does no harm: at once after a server error, and a moment after a lost connection. Takes the errors
 * of the transport as well as typed ones.
 */
export function retryRepeatable<Value>(
  { method }: HttpConfig,
  { isRepeatable = method === 'GET', retryRequestCount = 2 }: AuthRequestOptions,
): MonoTypeOperatorFunction<Value> {
  if (!isRepeatable) return identity;
  return (request$) =>
    defer(() => {
      let ticks = 0;
      const clock = setInterval(() => {
        ticks++;
      }, TICK);
      const isWorthIt = (failure: unknown) => {
        const error = handleHTTPError(failure);
        return (
          isServerError(error) ||
          (isLost(error) && ticks < LATEST_RETRY && timer(PAUSE).pipe(map(() => true)))
        );
      };
      return request$.pipe(
        retryIf(isWorthIt, retryRequestCount),
        finalize(() => clearInterval(clock)),
      );
    });
}

/** Whether no response has arrived, or only that of a gateway which couldn't reach the server. */
const isLost = (failure: unknown) =>
  failure instanceof UnknownResponseError && [-1, 502, 503, 504].includes(failure.status);
