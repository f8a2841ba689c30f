import { isRenewedGuest } from '@client/core/identity/IdentityChangeInfo';
import { restartOrCancelWhen } from '@client/core/streams/restartOrCancelWhen';
import {
  BehaviorSubject,
  filter,
  first,
  type MonoTypeOperatorFunction,
  map,
  Observable,
  switchMap,
} from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { countIn } from './countIn';

const signInsUnderWay$ = new BehaviorSubject(0);
/** Whether a guest signs in, and the cart is about to become the account's. */
export const isGuestSigningIn$ = signInsUnderWay$.pipe(map((count) => count > 0));

const changesUnderWay$ = new BehaviorSubject(0);
/** Whether a change is under way that another user would end. */
export const isChanging$ = changesUnderWay$.pipe(map((count) => count > 0));

/**
 * Holds changes back while a guest signs in. The server moves what the guest has gathered to the account as soon as it
 * accepts the login, and would leave behind what is sent for the guest after that.
 */
export const holdChanges = <Value>(): MonoTypeOperatorFunction<Value> => countIn(signInsUnderWay$);

interface Options {
  changesUser?: boolean;
  staysBehind?: boolean;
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
 * sets `changesUser`. One of something that no account takes over, such as a payment, sets `staysBehind` and isn't held
 * back by a sign-in. `onUnheardError` tells a failure to a shopper who has left the screen that would have shown it.
 */
export const toItsEnd = <Value>(
  change$: Observable<Value>,
  { changesUser = false, staysBehind = changesUser, onUnheardError }: Options = {},
): Observable<Value> =>
  new Observable((listener) => {
    const ending$ = changesUser ? change$ : change$.pipe(cancelForAnotherUser(), countIn(changesUnderWay$));
    const start$ = isGuestSigningIn$.pipe(first((isSigningIn) => staysBehind || !isSigningIn));
    start$.pipe(switchMap(() => ending$)).subscribe({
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
export const cancelForAnotherUser = <Value>(): MonoTypeOperatorFunction<Value> =>
  restartOrCancelWhen(
    APIClient.auth.identityDiff$.pipe(
      filter(
        ([before, after]) => !!before && before.userId !== after?.userId && !isRenewedGuest(before, after),
      ),
      map(() => 'cancel' as const),
    ),
  );
