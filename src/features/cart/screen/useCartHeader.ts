import { useNavigation } from '@react-navigation/native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { logger } from '@/core/api/logger';
import { ShareService } from '@/core/catalog/ShareService';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { PaymentDeletionReason } from '@/features/checkout/common/checkoutTypes';
import { phoneOS } from '@/platform/device/phone';
import { isPayPalApproved } from '../common/checkoutState';
import type { Checkout } from './useCheckout';

/** The props of `CartCheckoutHeader`. */
export function useCartHeader({
  session,
  state: { isPaymentSubmitted },
  payPal,
  products: { cartProducts: products = [] },
}: Checkout) {
  const navigation = useNavigation();
  const [run] = useTask();

  const goBack = useStableCallback(() => {
    const state = session.state.get();
    const leave = () => {
      // Going back from an approved PayPal payment only clears it, unless that has failed before.
      if (isPayPalApproved(state) && !session.hasStrayPayments) return;
      if (state.showPayPalModal) payPal.onPayPalCancel();
      else navigation.goBack();
    };
    session.guardPaymentChange(
      leave,
      PaymentDeletionReason.GoingBack,
      !!state.giftCardPayment && !state.showPayPalModal,
    );
  });

  const onSharePress = useStableCallback(() =>
    run(() => ShareService.shareCartProductDetails({ products }), {
      next: ({ success, message }) => {
        const ids = products.map(({ id }) => id).join(',');
        // Android doesn't report whether anything was shared, or how.
        if (phoneOS === 'android') AnalyticsService.trackShare('cart items details', ids);
        else if (success) AnalyticsService.trackShare('cart items details', ids, message);
      },
      error: (error) => logger.error('Error sharing the cart', error),
    }),
  );

  return { goBack, onSharePress, withShareIcon: products.length > 0, isPaymentSubmitted };
}
