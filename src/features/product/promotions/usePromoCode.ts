import { DuplicatePromoCodeError } from '@client/contract/errors/typedErrors';
import { useRoute } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { finalize } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getEventLocationIdByRouteName } from '@/core/analytics/analyticsEventParams';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import { trackOnScreens } from '@/features/fulfillment/common/trackOnScreens';
import type { DailyPromotion } from '../pricing/ProductPromotionService';

/** Whether the cart holds a promotion's code, checked each time the promotion is shown, and the way to apply it. */
export function usePromoCode({ promoCode, promoTitle }: DailyPromotion, isShown: boolean) {
  const [applied, setApplied] = useState(false);
  const [checkingCart, setCheckingCart] = useState(false);
  const [run, applying] = useTask();

  const locationId = getEventLocationIdByRouteName(useRoute().name);
  const report = useMemo(
    () =>
      locationId && {
        promoCode,
        promoName: promoTitle,
        creativeName: 'daily promotion',
        creativeSlot: 'product promotion teaser',
        locationId,
      },
    [promoCode, promoTitle, locationId],
  );

  useEffect(() => {
    if (!isShown) return undefined;
    setCheckingCart(true);
    const subscription = APIClient.cart
      .getLightCartWithoutRecalculate()
      .pipe(finalize(() => setCheckingCart(false)))
      .subscribe({
        next: ({ allAddedPromoCodes, orderItems }) => {
          setApplied(allAddedPromoCodes.some(({ code }) => code === promoCode));
          if (report) AnalyticsService.trackViewPromotion({ ...report, orderItems });
        },
        // The shopper can still apply the code: a duplicate counts as applied.
        error: (error) => logger.warn('Error checking the cart for the promo code', error),
      });
    return () => subscription.unsubscribe();
  }, [isShown, promoCode, report]);

  const sendCode = () => {
    trackOnScreens([EventCategory.ProductList, EventCategory.ProductDetail], 'apply_promotion', promoCode);
    return CartService.applyCode(promoCode, {
      onApplied: () => report && AnalyticsService.trackSelectPromotion(report),
    });
  };
  const apply = () =>
    run(sendCode, {
      next: () => setApplied(true),
      error: (error) => {
        if (error instanceof DuplicatePromoCodeError) {
          setApplied(true);
          return;
        }
        logger.error('Error applying the promo code', error);
        ToastService.showErrorToast("Sorry, this promo code can't be used now.");
      },
    });

  return { applied, checkingCart, applying, apply };
}
