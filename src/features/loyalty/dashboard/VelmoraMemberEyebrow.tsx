import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { StyleSheet, View } from 'react-native';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { headerStyle, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ClubAndVipMemberSummary } from './ClubAndVipMemberSummary';
import { EliteMemberSummary } from './EliteMemberSummary';
import { EARNED_COUPON_VALUE } from './velmoraUtils';

/**
 * The panel under the dashboard's header: the member's tier and what their next reward takes.
 * It does not scroll, so its texts grow only a little with the phone's text size.
 */
export function VelmoraMemberEyebrow({ velmoraProfile }: { velmoraProfile: VelmoraProfile }) {
  const Summary =
    velmoraProfile.tierName === VelmoraTierName.ELITE ? EliteMemberSummary : ClubAndVipMemberSummary;
  const amount = convertCurrencyToString(
    velmoraProfile.spendToNextCouponReward ?? 0,
    DollarSignPosition.INFIX,
  );
  return (
    <View style={styles.panel}>
      <Summary velmoraProfile={velmoraProfile} />
      <ScaledText maxFontSizeScaleFactor={1.2} style={styles.nextReward}>
        <ScaledText maxFontSizeScaleFactor={1.2} style={styles.amount}>{`Spend ${amount}`}</ScaledText>
        {`\u00a0to Next $${EARNED_COUPON_VALUE} Velmo Bucks`}
      </ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    ...headerStyle,
    // The header's lower edge is rounded.
    marginTop: -scale(16),
    padding: scale(16),
    paddingTop: scale(24),
    backgroundColor: palette.orvaneVoid,
  },
  nextReward: { ...typography.smallBold, marginTop: scale(4), color: palette.pure, textAlign: 'center' },
  amount: { fontWeight: FontWeight.Bold, color: palette.orvaneYellow },
});
