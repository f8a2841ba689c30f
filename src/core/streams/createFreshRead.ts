import { shareParallelRequestsTo } from '@client/core/streams/shareParallelRequestsTo';
import {
  BehaviorSubject,
  first,
  type MonoTypeOperatorFunction,
  type Observable,
  of,
  switchMap,
  tap,
} from 'rxjs';
import { countIn } from './countIn';

/**
 * For data that the user changes: a slow response must not undo a change that was made meanwhile. `read` requests again
 * when one of the changes, which pass through `markChange`, has ended while it ran.
 *
 *     const storeId = createFreshRead(() => APIClient.store.getDefaultStoreId());
 *     storeId.read().subscribe(show);
 *     APIClient.store.setDefaultStoreId('8968').pipe(storeId.markChange()).subscribe(show);
 *
 * A change of several requests, between which the server's data is incomplete, passes through `holdReads` as well. Another
 * change that such a one would undo waits for it with `afterHolds`.
 */
export function createFreshRead<Value>(request: () => Observable<Value>) {
  let changeCount = 0;
  const count = () => {
    changeCount++;
  };
  const holdCount$ = new BehaviorSubject(0);
  const whenWhole$ = holdCount$.pipe(first(() => holdCount$.value === 0));
  const send = (): Observable<Value> =>
    whenWhole$.pipe(
      switchMap(() => {
        const countAtStart = changeCount;
        return request().pipe(
          switchMap((value) => (changeCount === countAtStart && holdCount$.value === 0 ? of(value) : send())),
        );
      }),
    );
  return {
    // `request` may be shared too, and whoever joins one that is older than a change must not take it for fresh.
    read: shareParallelRequestsTo(send),
    // A failed change may have reached the server.
    markChange: <Result>(): MonoTypeOperatorFunction<Result> => tap({ next: count, error: count }),
    holdReads: <Result>(): MonoTypeOperatorFunction<Result> => countIn(holdCount$),
    afterHolds:
      <Result>(): MonoTypeOperatorFunction<Result> =>
      (change$) =>
        whenWhole$.pipe(switchMap(() => change$)),
  };
}
