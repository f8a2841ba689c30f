import { useEffect } from 'react';
import { catchError, EMPTY, merge, startWith, switchMap } from 'rxjs';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { getPartialOrderItems } from '@/core/thunks/cartActions';
import { getSavedForLaterItems } from '@/core/thunks/savedForLaterActions';

const actions = { getPartialOrderItems, getSavedForLaterItems };

/**
 * Loads the cart lines and saved products of a member who starts the app, and again when the network is back, on whatever
 * screen. Signing in loads them by itself.
 */
export function useMemberLists() {
  const store = useActions(actions);
  const isRegistered = useIsRegistered();
  const load = useStableCallback(() =>
    isRegistered
      ? // One failure must not cancel the other.
        merge(
          store.getPartialOrderItems().pipe(catchError(ignoreLoggedError)),
          store.getSavedForLaterItems().pipe(catchError(ignoreLoggedError)),
        )
      : EMPTY,
  );
  useEffect(() => {
    const loads = networkIsBack$.pipe(startWith(undefined), switchMap(load)).subscribe();
    return () => loads.unsubscribe();
  }, []);
}
