import { defer, EMPTY, finalize, type Observable } from 'rxjs';
import { observableFromAsync } from './observableFromAsync';
import { PromiseQueue } from './PromiseQueue';

/** Runs streams strictly one after another. Each is queued on subscription. */
export class ObservableQueue {
  private readonly promiseQueue = new PromiseQueue();

  /** Emits the first value of the stream. Fails when there is none. */
  enqueue<Value>(stream$: Observable<Value>): Observable<Value> {
    return defer(() => {
      let left = false;
      return observableFromAsync((waitFor) =>
        // Sends nothing for a caller that unsubscribed before its turn.
        this.promiseQueue.enqueue(() => waitFor(left ? EMPTY : stream$)),
      ).pipe(
        finalize(() => {
          left = true;
        }),
      );
    });
  }
}
