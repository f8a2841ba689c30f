import { Observable } from 'rxjs';

/**
 * Wraps abortable work in a lazy stream of its result. Unsubscribing early aborts the work. So does the time
 * limit (in milliseconds), in which case the subscriber gets the work's own error.
 */
export function fromAbortable<Value>(
  start: (signal: AbortSignal) => Promise<Value>,
  timeLimit?: number,
): Observable<Value> {
  return new Observable((subscriber) => {
    const abort = new AbortController();
    const timer = timeLimit === undefined ? undefined : setTimeout(() => abort.abort(), timeLimit);
    let isSettled = false;
    start(abort.signal).then(
      (value) => {
        isSettled = true;
        subscriber.next(value);
        subscriber.complete();
      },
      (failure) => {
        isSettled = true;
        subscriber.error(failure);
      },
    );
    return () => {
      clearTimeout(timer);
      if (!isSettled) abort.abort();
    };
  });
}
