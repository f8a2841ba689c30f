import { useRef } from 'react';
import type { CheckoutState } from '../common/checkoutState';

/**
 * Returns the list's handlers that bring the shopper back to the payment after PayPal's pages, which replace the list's
 * content and so lose its place. Sections above load again, so the list stays at its end until the shopper touches it.
 */
export function useReturnFromPayPal(
  { showPayPalModal, paymentErrorType }: CheckoutState,
  scrollToEnd: () => void,
) {
  const staysAtEnd = useRef<boolean>(false);
  return {
    onContentSizeChange() {
      if (showPayPalModal) staysAtEnd.current = true;
      // An error is shown at the top.
      else if (paymentErrorType) staysAtEnd.current = false;
      else if (staysAtEnd.current) scrollToEnd();
    },
    onTouchStart() {
      staysAtEnd.current = showPayPalModal;
    },
  };
}
