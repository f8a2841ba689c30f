import { Observable } from 'rxjs';

/**
 * The time limit, in milliseconds, unless a request has its own. Android would wait for a lost response without end; iOS
 * gives up after the same time.
 */
const TIME_LIMIT = 60_000;

/**
 * Wraps abortable work in a lazy stream of its result. Unsubscribing early aborts the work. So does the time
 * limit (in milliseconds), in which case the subscriber gets the work's own error.
 */
export function fromAbortable<Value>(
  start: (signal: AbortSignal) => Promise<Value>,
  timeLimit = TIME_LIMIT,
): Observable<Value> {
  return new Observable((subscriber) => {
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), timeLimit);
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
