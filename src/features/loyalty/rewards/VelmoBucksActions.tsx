import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { BadRequestError, ForbiddenError } from '@client/contract/errors/typedErrors';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import { scale, zIndex } from '@/ui/base/scale';
import { Barcode } from '@/ui/display/Barcode';
import { Button } from './Button';
import { PushDown } from './PushDown';
import { buildPromoCodeFromCoupon, formatEndDate } from './velmoraCouponUtils';

export type VelmoBucksActionsProps = {
  coupon: VelmoraCoupon;
  applied?: boolean;
  /** The cart is empty: the apply button says so instead of applying. */
  disabled?: boolean;
  trackGAEvent?: typeof AnalyticsService.trackGAEvent;
  setAppliedVelmoraPromoCode?: (promoCode: VelmoraPromoCode) => void;
};

/** The two ways to spend a reward: its barcode in a store, or the cart. */
export function VelmoBucksActions({
  coupon,
  applied = false,
  disabled = false,
  trackGAEvent,
  setAppliedVelmoraPromoCode,
}: VelmoBucksActionsProps) {
  const [visible, setVisible] = useState(false);
  const [run, loading] = useTask();
  const track = (label: string) =>
    trackGAEvent?.({ category: EventCategory.VelmoraDashboard, action: 'velmo bucks', label });

  const trackSelectPromotion = () =>
    AnalyticsService.trackSelectPromotion({
      promoCode: coupon.type,
      promoName: coupon.title,
      creativeName: 'vl rewards',
      creativeSlot: 'velmo bucks',
      locationId: 'velmora dashboard',
    });

  const toggleBarcode = () => {
    track(visible ? 'hide barcode' : 'show barcode');
    setVisible(!visible);
  };

  const apply = () => {
    if (disabled) {
      ToastService.showInformativeToast('Add an item to cart to apply Velmo Bucks...');
      return;
    }
    const promoCode = buildPromoCodeFromCoupon(coupon);
    run(
      () => {
        track('apply to cart');
        return CartService.applyCode(promoCode.code, { onApplied: trackSelectPromotion });
      },
      {
        next: () => setAppliedVelmoraPromoCode?.(promoCode),
        error: (error) => ToastService.showErrorToast(describeRefusal(error) ?? error),
      },
    );
  };

  const accessibilityHint = `${coupon.title}, Expires ${formatEndDate(coupon.endDate)}`;
  return (
    <>
      <PushDown visible={visible} style={styles.barcode}>
        <Barcode code={coupon.code} />
      </PushDown>
      <View style={styles.buttons}>
        <Button
          variant="SECONDARY"
          label={visible ? 'Hide Barcode' : 'Show Barcode'}
          accessibilityHint={accessibilityHint}
          onPress={toggleBarcode}
        />
        <Button
          variant={applied ? 'SUCCESS' : 'PRIMARY'}
          label={applied ? 'Applied' : 'Apply to Cart'}
          accessibilityHint={accessibilityHint}
          success={applied}
          disabled={disabled}
          loading={loading}
          onPress={apply}
        />
      </View>
    </>
  );
}

function describeRefusal(error: Error): string | undefined {
  if (error instanceof BadRequestError)
    return 'The promo code you are trying to enter has already been applied';
  if (error instanceof ForbiddenError) return 'The promo code you are trying to enter is invalid';
  return undefined;
}

const styles = StyleSheet.create({
  barcode: { zIndex: zIndex.velmoBucksCardLowerLayer, marginTop: scale(8), marginBottom: scale(16) },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
