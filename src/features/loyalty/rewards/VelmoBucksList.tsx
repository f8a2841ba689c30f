import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { VelmoraCouponStatus } from '@client/contract/customer/loyaltyEnums';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getIsCartEmpty } from '@/core/store/cart';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ContolledCollapsibleStyles } from '@/ui/display/ContolledCollapsible.styles';
import { VelmoBucks } from './VelmoBucks';
import { getActiveCoupons } from './velmoraCouponUtils';

export type VelmoBucksListProps = {
  coupons: VelmoraCoupon[];
  appliedVelmoraPromoCode: VelmoraPromoCode | undefined;
  setAppliedVelmoraPromoCode: (promoCode: VelmoraPromoCode) => void;
};

/** A member's active rewards, then the expired ones. */
export function VelmoBucksList({
  coupons,
  appliedVelmoraPromoCode,
  setAppliedVelmoraPromoCode,
}: VelmoBucksListProps) {
  const isCartEmpty = useSelector(getIsCartEmpty);
  const active = getActiveCoupons(coupons);
  const expired = coupons.filter(({ status }) => status === VelmoraCouponStatus.EXPIRED);
  return (
    <>
      {isCartEmpty && (
        <ScaledText style={styles.note}>
          At least one item must be placed in the cart to add velmo bucks to the cart.
        </ScaledText>
      )}
      {active.map((coupon) => (
        <VelmoBucks
          key={coupon.code}
          coupon={coupon}
          applied={coupon.code === appliedVelmoraPromoCode?.code}
          disabled={isCartEmpty}
          trackGAEvent={AnalyticsService.trackGAEvent}
          setAppliedVelmoraPromoCode={setAppliedVelmoraPromoCode}
        />
      ))}
      {active.length === 0 && (
        <ScaledText style={styles.note}>There are no velmo bucks in your account at the moment.</ScaledText>
      )}
      <ScaledText
        accessibilityRole="header"
        style={[typography.bodyDemi, ContolledCollapsibleStyles.withSmallVerticalMargin]}
      >
        Expired Velmo Bucks
      </ScaledText>
      {expired.map((coupon) => (
        <VelmoBucks key={coupon.code} coupon={coupon} expired />
      ))}
      {expired.length === 0 && (
        <ScaledText style={styles.note}>There are no expired velmo bucks in your account.</ScaledText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  note: { ...typography.small, marginBottom: scale(8), color: palette.mediumVoid },
});
