import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { logger } from '@/core/api/logger';
import { ShareService } from '@/core/catalog/ShareService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getPreviousRouteName } from '@/core/navigation/routeStack';
import { useSwipeBack } from '@/core/navigation/useSwipeBack';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { PaymentDeletionReason } from '@/features/checkout/common/checkoutTypes';
import { phoneOS } from '@/platform/device/phone';
import { hasEnteredPayment, isPayPalApproved } from '../common/checkoutState';
import type { Checkout } from './useCheckout';

/** A builder's last step has been added to the cart: going back into it, the shopper could buy the same products twice. */
const builderResults: readonly (string | undefined)[] = [
  'OilBundleBuilderReview',
  'BatteryRecommenderResults',
  'SelfServedBundleBuilderOverviewScreen',
  'SelfServedBundleBuilderStep',
];

/** The props of `CartCheckoutHeader`, and the iPhone's swipe back. */
export function useCartHeader({
  session,
  state: current,
  payPal,
  products: { cartProducts: products = [] },
}: Checkout) {
  const navigation = useNavigation();
  const [run] = useTask();

  const close = () => {
    const previous = getPreviousRouteName(navigation.getState()?.routes ?? []);
    if (builderResults.includes(previous)) NavigationService.navigate(Routes.Home());
    else navigation.goBack();
  };
  useSwipeBack(close);
  // Where `goBack` asks, refuses or only closes PayPal's pages, a swipe would close the cart all the same.
  const canSwipe = !(
    current.isPaymentSubmitted ||
    current.showPayPalModal ||
    current.giftCardPayment ||
    hasEnteredPayment(current)
  );
  useEffect(() => navigation.setOptions({ gestureEnabled: canSwipe }), [navigation, canSwipe]);

  const goBack = useStableCallback(() => {
    const state = session.state.get();
    const leave = () => {
      // Going back from an approved PayPal payment only clears it.
      if (isPayPalApproved(state)) return;
      if (state.showPayPalModal) payPal.onPayPalCancel();
      else close();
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
      error: (error) => {
        logger.error('Error sharing the cart', error);
        ToastService.showErrorToast(error);
      },
    }),
  );

  return { goBack, onSharePress, withShareIcon: products.length > 0 };
}
