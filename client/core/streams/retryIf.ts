import { type MonoTypeOperatorFunction, map, type Observable, retry } from 'rxjs';

/**
 * Subscribes to a failed source again, `count` times at most, when the predicate gives true. The predicate may take its
 * time, which delays the retry, and learns how many retries are left, the one it decides on included.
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
