import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import { getOrderItemAvailabilityParams } from '@/features/fulfillment/common/availabilityParams';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { useOnceWhen } from '@/ui/modals/useOnceWhen';
import { useBackHandler } from '@/ui/screen/useBackHandler';
import { useDelayedScreenFocus } from '@/ui/screen/useDelayedScreenFocus';
import { trackCartEvent } from '../common/cartAnalytics';
import type { Checkout } from './useCheckout';

/** Returns false to pass the key on to the header's back button. */
function trackBackKey() {
  trackCartEvent('back', 'click');
  return false;
}

/** Reports the visit: the start of the checkout once, and the cart's content on every focus. */
export function useCartTracking({
  cart,
  state,
  isCartLoading,
  products: { cartProducts, isLoadingProducts, categoryPathsNames },
  delivery,
}: Checkout) {
  const { order, orderItems, orderPrice } = cart;
  const hasLoaded = !!cartProducts && !isLoadingProducts && !!orderPrice;
  const isSettled = hasLoaded && !state.isResettingCheckout && !isCartLoading;
  const tracked = orderPrice && { orderItems, orderPrice, categoryPathsNames };

  useOnceWhen(hasLoaded, () => {
    if (tracked) AnalyticsService.trackBeginCheckout({ ...tracked, promoCodes: cart.analyticsPromoCodes });
  });
  useDelayedScreenFocus({
    isReady: isSettled,
    operation: () => tracked && AnalyticsService.trackViewCart(tracked),
  });
  useDelayedScreenFocus({
    isReady: isSettled && orderItems.length > 0 && !delivery.isLoading,
    operation: () =>
      AnalyticsService.trackViewItemList({
        listName: 'order items list',
        listId: 'cart & checkout items list',
        listItems: orderItems.map((item) => ({
          productId: item.productId,
          productName: item.productName,
          productBrand: item.manufacturerName,
          productCategory: item.category,
          categoryPathsNames: categoryPathsNames[item.productId],
          productPrice: item.salePrice,
          availability: getOrderItemAvailabilityParams({
            item,
            isZipEligibleForSdhd: delivery.hasSameDayDeliveryEligibleZip,
            deliveryInfo: delivery.getProductDeliveryInfo(item.productId),
            deliveryEstimate: delivery.deliveryEstimate,
          }),
        })),
      }),
  });
  useDelayedScreenFocus({
    isReady: !!order,
    operation: () => {
      if (!order) return;
      wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.getCartUrl(order.orderId), 'CART');
      wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.getCheckoutUrl(order.orderId), 'CHECKOUT');
    },
  });
  useBackHandler(trackBackKey);
}
