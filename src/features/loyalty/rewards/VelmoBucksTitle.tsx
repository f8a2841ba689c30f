import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ContolledCollapsibleStyles } from '@/ui/display/ContolledCollapsible.styles';
import { getActiveCoupons, getExpiringSoonCoupons, sumValues } from './velmoraCouponUtils';

interface Props {
  coupons: VelmoraCoupon[];
  style: StyleProp<ViewStyle>;
}

/** The header of the rewards section: how many are active, and how much of them ends soon. */
export function VelmoBucksTitle({ coupons, style }: Props) {
  const active = getActiveCoupons(coupons);
  const expiringSoon = sumValues(getExpiringSoonCoupons(active));
  return (
    <View style={[style, styles.row]}>
      <ScaledText style={typography.bodyDemi}>Velmo Bucks</ScaledText>
      {active.length > 0 && (
        <View style={styles.circle}>
          <ScaledText maxFontSizeScaleFactor={1.2} style={styles.count}>
            {active.length}
          </ScaledText>
        </View>
      )}
      {expiringSoon > 0 && (
        <ScaledText
          style={ContolledCollapsibleStyles.expiringSoon}
        >{`$${expiringSoon} Expiring Soon`}</ScaledText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // A gap instead of margins, so that a wrapped line starts under the title.
  row: { columnGap: scale(8) },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(24),
    height: scale(24),
    borderRadius: scale(12),
    backgroundColor: palette.orvaneRed,
  },
  count: { ...typography.smallLabelDemi, color: palette.pure },
});
