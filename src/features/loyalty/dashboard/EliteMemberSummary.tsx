import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TierReachedIcon } from '@/ui/icons/rewardIcons';
import { PointsProgress } from './PointsProgress';
import { getAmountToNextTierMessage, POINTS_TO_EARN_COUPON } from './velmoraUtils';

/** Shows a member of the top tier how far the next reward is. */
export function EliteMemberSummary({ velmoraProfile }: { velmoraProfile: VelmoraProfile }) {
  const { tierName, amountToNextTier, pointsAvailable } = velmoraProfile;
  return (
    <View style={styles.container}>
      <View style={styles.badge}>
        <Icon Image={TierReachedIcon} />
        <ScaledText maxFontSizeScaleFactor={1} style={styles.name}>
          {tierName}
        </ScaledText>
      </View>
      <ScaledText maxFontSizeScaleFactor={1.2} style={styles.message}>
        {getAmountToNextTierMessage(tierName, amountToNextTier)}
      </ScaledText>
      <ScaledText maxFontSizeScaleFactor={1} style={styles.points}>
        {pointsAvailable}
        <ScaledText maxFontSizeScaleFactor={1} style={styles.goal}>{`/${POINTS_TO_EARN_COUPON}`}</ScaledText>
      </ScaledText>
      <PointsProgress steps={POINTS_TO_EARN_COUPON} completedSteps={pointsAvailable} />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  badge: { flexDirection: 'row', alignItems: 'center', gap: scale(8) },
  name: { ...typography.title, color: palette.orvaneYellow, textTransform: 'uppercase' },
  message: { ...typography.small, marginTop: scale(4), color: palette.pure, textAlign: 'center' },
  points: { fontSize: scaleFont(48), fontWeight: FontWeight.Bold, color: palette.pure },
  goal: { fontSize: scaleFont(24) },
});
