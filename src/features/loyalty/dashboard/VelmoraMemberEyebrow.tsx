import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { StyleSheet, View } from 'react-native';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { headerStyle, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { ClubAndVipMemberSummary } from './ClubAndVipMemberSummary';
import { EliteMemberSummary } from './EliteMemberSummary';
import { EARNED_COUPON_VALUE } from './velmoraUtils';

interface Props {
  velmoraProfile: VelmoraProfile | undefined;
  /** The whole dashboard is loading, and one spinner is enough. */
  isUnderSpinner: boolean;
}

/**
 * The panel under the dashboard's header: the member's tier and what their next reward takes.
 * It does not scroll, so its texts grow only a little with the phone's text size. Without a profile it shows a spinner.
 */
export function VelmoraMemberEyebrow({ velmoraProfile, isUnderSpinner }: Props) {
  if (!velmoraProfile) {
    return (
      <View style={styles.panel}>
        <LoadingIndicator visible={!isUnderSpinner} style={styles.awaited} />
      </View>
    );
  }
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
  // The height of most summaries, so that the rewards below keep their place.
  awaited: { ...ownSize, height: scale(130) },
  nextReward: { ...typography.smallBold, marginTop: scale(4), color: palette.pure, textAlign: 'center' },
  amount: { fontWeight: FontWeight.Bold, color: palette.orvaneYellow },
});
