import { UserType } from '@client/contract/customer/userEnums';
import type { IdentityChangeInfo } from '@client/core/identity/IdentityChangeInfo';
import { restartOrCancelWhen } from '@client/core/streams/restartOrCancelWhen';
import { filter, map, Observable } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';

/**
 * For a change on the server. Once started it runs to its end, even if whoever asked for it leaves: a request that has
 * left the phone can't be taken back. What is piped before `toItsEnd` learns the outcome in any case, what comes after
 * it only while somebody listens.
 *
 *     run(() => toItsEnd(APIClient.order.cancelOrder(request).pipe(tap(reloadOrder))), { next: close, error: show });
 *
 * Only another user ends it, so that no later step runs in their name. A change that itself signs somebody in or out
 * sets `changesUser`.
 */
export const toItsEnd = <Value>(
  change$: Observable<Value>,
  { changesUser = false }: { changesUser?: boolean } = {},
): Observable<Value> =>
  new Observable((listener) => {
    const ending$ = changesUser ? change$ : change$.pipe(restartOrCancelWhen(userChanges()));
    ending$.subscribe({
      next: (value) => listener.next(value),
      complete: () => listener.complete(),
      error: (failure) => {
        if (listener.closed) logger.warn('A change failed after its screen had closed', failure);
        listener.error(failure);
      },
    });
  });

const userChanges = () =>
  APIClient.auth.identityDiff$.pipe(
    filter(([before, after]) => !!before && !isSameUser(before, after)),
    map(() => 'cancel' as const),
  );

/** A guest whose session has expired gets another id, and stays who they are. */
const isSameUser = (before: IdentityChangeInfo, after?: IdentityChangeInfo) =>
  before.userId === after?.userId ||
  (!!after?.isReAuthentication && before.userType === UserType.GUEST && after.userType === UserType.GUEST);
