import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { CategoryPathsByProduct } from '@/core/analytics/firebaseItems';
import type { CartView } from './cartView';

export const trackCartEvent = (action: string, label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.CartAndCheckout, action, label });

export function trackShipping(
  { orderPrice, shipToHomeItems, sameDayDeliveryItems, analyticsPromoCodes }: CartView,
  shipMode: string | undefined,
  categoryPathsNames: CategoryPathsByProduct,
) {
  if (!orderPrice) return;
  AnalyticsService.trackShippingInfo({
    shipMode,
    orderPrice,
    shippedItems: [...shipToHomeItems, ...sameDayDeliveryItems],
    categoryPathsNames,
    promoCodes: analyticsPromoCodes,
  });
}

/** Reports a code that the shopper has just applied, if the cart has taken it. */
export function trackAppliedPromotion(
  { appliedVelmoraPromoCode: reward, allAddedPromoCodes, orderItems }: CartView,
  code: string,
  categoryPathsNames: CategoryPathsByProduct,
) {
  const promotion = [reward, ...allAddedPromoCodes].find(
    (candidate) => candidate?.code.toLowerCase() === code.toLowerCase(),
  );
  if (!promotion) return;
  const isReward = promotion === reward;
  AnalyticsService.trackSelectPromotion({
    promoCode: isReward ? reward.couponType : promotion.code,
    promoName: promotion.name,
    orderItems,
    categoryPathsNames,
    creativeName: isReward ? 'vl rewards' : 'regular promos',
    creativeSlot: 'cart & checkout promo section',
    locationId: 'cart & checkout screen',
  });
}
