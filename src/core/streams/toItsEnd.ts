import { isRenewedGuest } from '@client/core/identity/IdentityChangeInfo';
import { restartOrCancelWhen } from '@client/core/streams/restartOrCancelWhen';
import { filter, type MonoTypeOperatorFunction, map, Observable } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';

interface Options {
  changesUser?: boolean;
  onUnheardError?: (error: Error) => void;
}

/**
 * For a change on the server. Once started it runs to its end, even if whoever asked for it leaves: a request that has
 * left the phone can't be taken back. What is piped before `toItsEnd` learns the outcome in any case, what comes after
 * it only while somebody listens.
 *
 *     run(() => toItsEnd(APIClient.order.cancelOrder(request).pipe(tap(reloadOrder))), { next: close, error: show });
 *
 * Only another user ends it, so that no later step runs in their name. A change that itself signs somebody in or out
 * sets `changesUser`. `onUnheardError` tells a failure to a shopper who has left the screen that would have shown it.
 */
export const toItsEnd = <Value>(
  change$: Observable<Value>,
  { changesUser = false, onUnheardError }: Options = {},
): Observable<Value> =>
  new Observable((listener) => {
    const ending$ = changesUser ? change$ : change$.pipe(cancelForAnotherUser());
    ending$.subscribe({
      next: (value) => listener.next(value),
      complete: () => listener.complete(),
      error: (failure) => {
        if (!listener.closed) return listener.error(failure);
        logger.warn('A change failed after its screen had closed', failure);
        onUnheardError?.(failure);
      },
    });
  });

/** Fails with `CancelError` as soon as the user is somebody else. */
const cancelForAnotherUser = <Value>(): MonoTypeOperatorFunction<Value> =>
  restartOrCancelWhen(
    APIClient.auth.identityDiff$.pipe(
      filter(
        ([before, after]) => !!before && before.userId !== after?.userId && !isRenewedGuest(before, after),
      ),
      map(() => 'cancel' as const),
    ),
  );
