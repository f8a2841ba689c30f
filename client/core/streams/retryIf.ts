import { type MonoTypeOperatorFunction, map, type Observable, retry } from 'rxjs';

/**
 * Resubscribes to a failed source, at most `count` times, when the predicate yields true. A slow predicate
 * delays the retry. It receives the number of retries left, including the current one.
 */
export function retryIf<Value>(
  predicate: (failure: unknown, retriesLeft: number) => Observable<boolean>,
  count: number,
): MonoTypeOperatorFunction<Value> {
  return retry({
    count,
    delay: (failure: unknown, attempt) =>
      predicate(failure, count - attempt + 1).pipe(
        map((again) => {
          if (!again) throw failure;
        }),
      ),
  });
}
