import { shareParallelRequestsTo } from '@client/core/streams/shareParallelRequestsTo';
import { defer, type MonoTypeOperatorFunction, type Observable, of, switchMap, tap } from 'rxjs';

/**
 * For data that the user changes: a slow response must not undo a change that was made meanwhile. `read` requests again
 * when one of the changes, which pass through `markChange`, has ended while it ran.
 *
 *     const storeId = createFreshRead(() => APIClient.store.getDefaultStoreId());
 *     storeId.read().subscribe(show);
 *     APIClient.store.setDefaultStoreId('8968').pipe(storeId.markChange()).subscribe(show);
 */
export function createFreshRead<Value>(request: () => Observable<Value>) {
  let changeCount = 0;
  const count = () => {
    changeCount++;
  };
  const send = (): Observable<Value> =>
    defer(() => {
      const countAtStart = changeCount;
      return request().pipe(switchMap((value) => (changeCount === countAtStart ? of(value) : send())));
    });
  return {
    // `request` may be shared too, and whoever joins one that is older than a change must not take it for fresh.
    read: shareParallelRequestsTo(send),
    // A failed change may have reached the server.
    markChange: <Result>(): MonoTypeOperatorFunction<Result> => tap({ next: count, error: count }),
  };
}
