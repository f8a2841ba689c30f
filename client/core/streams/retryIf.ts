import { isObservable, type MonoTypeOperatorFunction, map, type Observable, of, retry } from 'rxjs';

/**
 * Resubscribes to a failed source, at most `count` times, when the predicate says so: at once, or with a stream that also
 * delays the retry. It receives the number of retries left, including the current one.
 */
export function retryIf<Value>(
  predicate: (failure: unknown, retriesLeft: number) => boolean | Observable<boolean>,
  count: number,
): MonoTypeOperatorFunction<Value> {
  return retry({
    count,
    delay: (failure: unknown, attempt) => {
      const verdict = predicate(failure, count - attempt + 1);
      return (isObservable(verdict) ? verdict : of(verdict)).pipe(
        map((again) => {
          if (!again) throw failure;
        }),
      );
    },
  });
}
