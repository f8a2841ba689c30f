import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TierReachedIcon } from '@/ui/icons/rewardIcons';
import { PointsProgress } from './PointsProgress';
import {
  getAmountToNextTierMessage,
  getBadgeText,
  getTotalSpentAmount,
  hasReachedTier,
} from './velmoraUtils';

const SCALE_END = 575;
const stepMarkers = [50, 100, 150, 200, 245.45, 290.91, 336.36, 381.82, 427.27, 472.73, 515, 555];

/** Shows a member below the top tier how far the next one is. */
export function ClubAndVipMemberSummary({ velmoraProfile }: { velmoraProfile: VelmoraProfile }) {
  const { tierName, amountToNextTier } = velmoraProfile;
  return (
    <View>
      <ScaledText maxFontSizeScaleFactor={1.25} style={styles.title}>
        {getAmountToNextTierMessage(tierName, amountToNextTier)}
      </ScaledText>
      <View style={styles.badges}>
        <Badge tier={VelmoraTierName.CLUB} memberTier={tierName} />
        <View style={styles.vip}>
          <Badge tier={VelmoraTierName.VIP} memberTier={tierName} />
          <View style={styles.vipSpace} />
        </View>
        <Badge tier={VelmoraTierName.ELITE} memberTier={tierName} style={styles.elite} />
      </View>
      <PointsProgress
        steps={SCALE_END}
        completedSteps={getTotalSpentAmount(velmoraProfile)}
        stepMarkers={stepMarkers}
      />
    </View>
  );
}

type BadgeProps = { tier: VelmoraTierName; memberTier: VelmoraTierName; style?: ViewStyle };

function Badge({ tier, memberTier, style }: BadgeProps) {
  const isReached = hasReachedTier(memberTier, tier);
  return (
    <View accessible style={[styles.badge, style]}>
      {/* Phones leave out a view that only has a label. */}
      <View collapsable={false} role="img" accessibilityLabel={isReached ? 'Reached' : 'Not reached'}>
        <Icon
          Image={TierReachedIcon}
          imageSize={scale(17)}
          color={isReached ? palette.orvaneYellow : palette.darkGray}
        />
      </View>
      <View>
        <ScaledText
          accessibilityLabel={tier}
          maxFontSizeScaleFactor={1.2}
          style={[styles.name, isReached && styles.reached]}
        >
          {tier}
        </ScaledText>
        <ScaledText maxFontSizeScaleFactor={1.2} style={styles.range}>
          {getBadgeText(tier)}
        </ScaledText>
      </View>
    </View>
  );
}

const badgeText = { fontWeight: FontWeight.Bold, color: palette.pure, textTransform: 'uppercase' } as const;

const styles = StyleSheet.create({
  title: { ...typography.headline, fontWeight: FontWeight.Medium, color: palette.pure, textAlign: 'center' },
  badges: { flexDirection: 'row', justifyContent: 'space-between', gap: scale(12), marginTop: scale(12) },
  badge: { flexDirection: 'row', alignItems: 'center', gap: scale(4) },
  vip: { flexDirection: 'row', flexShrink: 1 },
  // Moves the badge towards its part of the bar, and shrinks when large text needs the room.
  vipSpace: { flexShrink: 1, width: scale(59) },
  elite: { marginRight: scale(12) },
  name: { ...typography.caption, ...badgeText },
  reached: { color: palette.orvaneYellow },
  range: { ...badgeText, fontSize: scaleFont(9) },
});
