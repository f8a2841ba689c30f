import { useEffect } from 'react';
import { catchError, merge } from 'rxjs';
import { usePriceChanges } from '@/core/api/usePriceChanges';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { fetchAddresses } from '@/core/thunks/addressesActions';
import { fetchVelmoraProfile } from '@/core/thunks/velmoraActions';
import { CyberSourceService } from '@/features/checkout/common/CyberSourceService';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { reportPendingQuantities } from '../items/pendingQuantities';
import type { Checkout } from './useCheckout';

/** Drives the session: on opening, on focus, on new prices, and when the chosen payment option ceases to exist. */
export function useCheckoutLifecycle({ session, state, cart, status, storedPayments }: Checkout) {
  useEffect(() => {
    // After a failure the checkout goes on without profiling.
    CyberSourceService.configure().catch(ignoreLoggedError);
    session.open();
    session.onClose(reportPendingQuantities);
  }, [session]);

  useScreenFocusEffect(
    useStableCallback(() => {
      session.catchUp();
      const { dispatch } = session.store;
      const loads = merge(
        dispatch(fetchVelmoraProfile()).pipe(catchError(ignoreLoggedError)),
        dispatch(fetchAddresses()).pipe(catchError(ignoreLoggedError)),
      ).subscribe();
      return () => loads.unsubscribe();
    }),
  );

  useOnAppStateChangeEffect(['active'], session.catchUp);

  const isPaying =
    state.isPaymentSubmitted || state.showPayPalModal || state.isReturningFromPayPal || state.isCartChanging;
  usePriceChanges(session.onChangeElsewhere, { isPaused: isPaying || status.isCheckoutLoading });

  const option = state.selectedPaymentOption;
  const isOptionGone =
    (option === 'credit card' && !storedPayments.storedCardId && !state.isPaymentValid) ||
    (option === 'apple pay' && cart.hasRestrictedItems);
  useEffect(() => {
    if (isOptionGone) session.state.set({ selectedPaymentOption: undefined });
  }, [isOptionGone, session]);
}
