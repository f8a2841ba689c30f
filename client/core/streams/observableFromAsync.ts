import { first, Observable } from 'rxjs';
import { CancelError } from '../../contract/errors/CancelError';

/** Waits for the first value of a stream; for as long as the consumer of the whole procedure stays. */
export type WaitFor = <Value>(stream$: Observable<Value>) => Promise<Value>;

/**
 * An awaiting procedure as a stream: each subscription runs it anew, and unsubscribing cancels the streams it waits for.
 * Their waits then fail with `CancelError`, so that the procedure can clean up and end.
 */
export function observableFromAsync<Result>(
  procedure: (waitFor: WaitFor) => Promise<Result>,
): Observable<Result> {
  return new Observable<Result>((consumer) => {
    const waitFor: WaitFor = (stream$) =>
      new Promise((resolve, reject) => {
        const wait = stream$.pipe(first()).subscribe({ next: resolve, error: reject });
        wait.add(() => {
          if (consumer.closed) reject(new CancelError('Cancelled due to unsubscribe'));
        });
        consumer.add(wait);
      });

    procedure(waitFor).then(
      (result) => {
        consumer.next(result);
        consumer.complete();
      },
      (failure: unknown) => consumer.error(failure),
    );
  });
}
