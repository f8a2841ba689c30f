import { useEffect } from 'react';
import { map } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useCleanup } from '@/core/streams/useCleanup';
import { useLoaded } from '@/core/streams/useLoaded';
import { cleanCartState, getPartialOrderItems } from '@/core/thunks/cartActions';
import { clearCheckoutState } from '@/core/thunks/checkoutActions';
import { CheckoutService } from '@/features/checkout/common/CheckoutService';
import { commonStyles } from '@/ui/display/commonStyles';
import { Loading } from '@/ui/screen/Loading';
import { useBackHandler } from '@/ui/screen/useBackHandler';
import { useDelayedScreenFocus } from '@/ui/screen/useDelayedScreenFocus';
import { ThankYouLayout } from '../common/ThankYouLayout';
import { OrderConfirmationInformation } from './OrderConfirmationInformation';
import { OrderConfirmationSuccess, returnHome } from './OrderConfirmationSuccess';

const actions = { cleanCartState, clearCheckoutState, getPartialOrderItems };

const loadOrder = (orderId: string) =>
  CheckoutService.findOrder(orderId).pipe(
    map((result) => (result.type === 'order' ? result.order : result.orderCreationRequest)),
  );

const useOrderConfirmation = (orderId: string) =>
  useLoaded(loadOrder, orderId, (error) =>
    logger.error(`Could not retrieve info for order ${orderId}.`, error),
  );

// The checkout is below this screen, and must not be reached again.
function goHome() {
  NavigationService.navigate(Routes.Home());
  return true;
}

export function OrderConfirmationContainer() {
  const { orderId, ...checkout } = useRouteParams('OrderConfirmation');
  const store = useActions(actions);
  const cleanup = useCleanup();
  useEffect(() => {
    store.clearCheckoutState();
  }, [store]);

  const { data: orderInfo, loading } = useOrderConfirmation(orderId);
  const showSurvey = useFlag<boolean>(LaunchDarklyFlags.EnableCheckoutCustomerSurvey, false);
  const surveyUrl = useFlag<string>(LaunchDarklyFlags.ConfigureCheckoutCustomerSurveyUrl, 'none');

  const completeCheckout = () => {
    AnalyticsService.trackPurchasedItemsWithPromos(checkout.orderItems);
    store.cleanCartState();
    cleanup.add(store.getPartialOrderItems().subscribe({ error: ignoreLoggedError }));
  };
  useDelayedScreenFocus({ isReady: !loading, operation: completeCheckout });
  useBackHandler(goHome);

  return (
    <Loading isLoading={loading} style={commonStyles.pureBackground}>
      {orderInfo ? (
        <OrderConfirmationSuccess
          {...checkout}
          orderInfo={orderInfo}
          showCustomerSurvey={showSurvey}
          customerSurveyUrl={surveyUrl === 'none' ? undefined : surveyUrl}
        />
      ) : (
        // The order has been placed, even if its details can't be loaded.
        <ThankYouLayout
          title="Thank You for Your Order"
          message={<OrderConfirmationInformation orderId={orderId} />}
          onLeave={returnHome}
        />
      )}
    </Loading>
  );
}
