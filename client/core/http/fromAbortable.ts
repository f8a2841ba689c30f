import { Observable } from 'rxjs';

/** Work that can be aborted, as a lazy stream of its one result: who leaves before the end aborts it. */
export function fromAbortable<Value>(start: (signal: AbortSignal) => Promise<Value>): Observable<Value> {
  return new Observable((subscriber) => {
    const abort = new AbortController();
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
      if (!isSettled) abort.abort();
    };
  });
}
