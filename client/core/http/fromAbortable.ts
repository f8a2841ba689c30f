import { Observable } from 'rxjs';

/**
 * Work that can be aborted, as a lazy stream of its one result. Unsubscribing before the end aborts it. So does the time
 * limit (in milliseconds), and the subscriber then gets the failure that the work ends with.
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
