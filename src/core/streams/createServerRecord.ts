import { shareParallelRequestsTo } from '@client/core/streams/shareParallelRequestsTo';
import { concat, defer, EMPTY, finalize, type Observable, of, Subject, switchMap } from 'rxjs';

/**
 * For a record on the server that the user changes, such as the garage. Its changes run one after the other, so that the
 * last one wins. A read waits for them and is repeated after a new one, so that no slow response undoes what the user sees.
 *
 *     const storeId = createServerRecord(() => APIClient.store.getDefaultStoreId());
 *     storeId.read().subscribe(show);
 *     storeId.change(APIClient.store.setDefaultStoreId('8968')).subscribe(show);
 *
 * A change must not wait for a read of its own record, which waits for the change.
 */
export function createServerRecord<Value>(request: () => Observable<Value>) {
  let latestEnd$: Observable<never> = EMPTY;

  const change = <Result>(change$: Observable<Result>): Observable<Result> =>
    defer(() => {
      const end$ = new Subject<never>();
      const turn$ = concat(latestEnd$, change$).pipe(finalize(() => end$.complete()));
      latestEnd$ = end$;
      return turn$;
    });

  const send = (): Observable<Value> =>
    defer(() => {
      const before$ = latestEnd$;
      return concat(before$, defer(request)).pipe(
        switchMap((value) => (latestEnd$ === before$ ? of(value) : send())),
      );
    });

  return { read: shareParallelRequestsTo(send), change };
}
