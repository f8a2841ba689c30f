import { isRefusal } from '@client/core/streams/isRefusal';
import { defer, type MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

const PAUSE = 1000;
/** After so many milliseconds, whoever is waiting has waited long enough. */
const LATEST_RETRY = 15_000;

/**
 * Tries twice more after a lost connection. For changes that do no harm when repeated, and whose absence would stop an
 * order; the client repeats reads by itself.
 */
export const retryIfLost =
  <Value>(): MonoTypeOperatorFunction<Value> =>
  (change$) =>
    defer(() => {
      const start = Date.now();
      return change$.pipe(
        retry({
          count: 2,
          delay: (failure, attempt) =>
            isRefusal(failure) || Date.now() - start >= LATEST_RETRY
              ? throwError(() => failure)
              : timer(attempt * PAUSE),
        }),
      );
    });
