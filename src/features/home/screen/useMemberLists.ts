import { useEffect, useState } from 'react';
import { catchError, merge } from 'rxjs';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { getPartialOrderItems } from '@/core/thunks/cartActions';
import { getSavedForLaterItems } from '@/core/thunks/savedForLaterActions';

const actions = { getPartialOrderItems, getSavedForLaterItems };

/** Loads the cart lines and saved products of a member who starts the app. Signing in loads them by itself. */
export function useMemberLists() {
  const store = useActions(actions);
  const [wasRegisteredAtMount] = useState(useIsRegistered());
  useEffect(() => {
    if (!wasRegisteredAtMount) return;
    // One failure must not cancel the other.
    const loads = merge(
      store.getPartialOrderItems().pipe(catchError(ignoreLoggedError)),
      store.getSavedForLaterItems().pipe(catchError(ignoreLoggedError)),
    ).subscribe();
    return () => loads.unsubscribe();
  }, [store, wasRegisteredAtMount]);
}
