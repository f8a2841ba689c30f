import type { PayPalReturnRequest } from '@client/contract/commerce/payment';
import { Subject, switchMap, takeUntil, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { ToastService } from '@/core/toasts/ToastService';
import type { PayPalInfo } from '@/features/checkout/common/checkoutTypes';
import { getPayPalErrorType } from '@/features/checkout/common/paymentHelpers';
import type { CheckoutSession } from '../common/CheckoutSession';

/** The handlers of the PayPal buttons. They end with an approval; the order is placed by a further press. */
export function createPayPalFlow(session: CheckoutSession) {
  const { state } = session;
  const cancels$ = new Subject<void>();

  const onPayPalError = (error: unknown) => {
    logger.error('Error while paying with PayPal', { error });
    // As the default option, PayPal also loads for a shopper who has only opened the cart.
    if (!state.get().showPayPalModal) {
      state.set({ selectedPaymentOption: undefined });
      ToastService.showErrorToast('PayPal could not be loaded.');
      return;
    }
    // Clearing the option removes the buttons, which then can't close their sheet.
    state.set({
      paymentErrorType: getPayPalErrorType(error),
      showPayPalModal: false,
      shouldReloadPayPal: true,
      selectedPaymentOption: undefined,
    });
    session.screen.scrollToTop();
  };

  return {
    onPayPalError,

    onPayPalConfirm(approval: PayPalReturnRequest & PayPalInfo) {
      if (!session.cart.view.order || state.get().isReturningFromPayPal) return;
      const return$ = toItsEnd(APIClient.payPal.returnFromPayPal(approval)).pipe(
        takeUntil(cancels$),
        state.during('isReturningFromPayPal'),
        tap(({ paypalEmail }) =>
          state.set({ showPayPalModal: false, payPalInfo: { ...approval, payPalEmail: paypalEmail } }),
        ),
        switchMap(session.relock),
      );
      session.run(return$, { error: onPayPalError });
    },

    onPayPalCancel() {
      cancels$.next();
      state.set({ shouldReloadPayPal: true });
      session.run(session.relock());
    },

    setShowPayPalModal: (showPayPalModal: boolean) => state.set({ showPayPalModal }),
    setShouldReloadPayPal: (shouldReloadPayPal: boolean) => state.set({ shouldReloadPayPal }),
  };
}

export type PayPalFlow = ReturnType<typeof createPayPalFlow>;
