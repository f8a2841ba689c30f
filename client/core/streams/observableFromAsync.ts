import { first, Observable } from 'rxjs';
import { CancelError } from '../../contract/errors/CancelError';

/** Awaits the first value of a stream, unless the whole procedure is unsubscribed from first. */
export type WaitFor = <Value>(stream$: Observable<Value>) => Promise<Value>;

/**
 * Wraps an async procedure in a stream. Each subscription runs it again, and unsubscribing cancels the
 * streams that it awaits. Those waits reject with `CancelError`, so that the procedure can clean up and end.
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
