import { defer, type MonoTypeOperatorFunction, map, timer } from 'rxjs';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';
import { isServerError } from '../streams/isServerError';
import { retryIf } from '../streams/retryIf';

const PAUSE = 1000;
/** After so many milliseconds, whoever is waiting has waited long enough. */
const LATEST_RETRY = 15_000;

/** Repeats a request that does no harm: at once after a server error, and a moment after a lost connection. */
export const retryRepeatable =
  <Value>(count: number): MonoTypeOperatorFunction<Value> =>
  (request$) =>
    defer(() => {
      const start = Date.now();
      const isWorthIt = (failure: unknown) =>
        isServerError(failure) ||
        (isLost(failure) && Date.now() - start < LATEST_RETRY && timer(PAUSE).pipe(map(() => true)));
      return request$.pipe(retryIf(isWorthIt, count));
    });

/** Whether no response has arrived, or only that of a gateway which couldn't reach the server. */
const isLost = (failure: unknown) =>
  failure instanceof UnknownResponseError && [-1, 502, 503, 504].includes(failure.status);
