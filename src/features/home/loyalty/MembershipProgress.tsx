import type { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { getNextTierName } from '@/features/loyalty/dashboard/velmoraUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { TextButton } from '@/ui/controls/TextButton';
import { VelmoraArrow } from '@/ui/icons/memberCardIcons';
import { MemberLevelBadge } from './MemberLevelBadge';

interface Props {
  currentTierName: VelmoraTierName;
  /** In dollars. */
  amountToNextTier: number;
  onPress: () => void;
}

const currentTierIconSize = scale(28);
const defaultNextTierIconSize = scale(18);

/** The member's tier and, below the highest, what they must spend to reach the next. */
export const MembershipProgress = memo(function MembershipProgress({
  currentTierName,
  amountToNextTier,
  onPress,
}: Props) {
  const nextTierName = getNextTierName(currentTierName);
  const amount = convertCurrencyToString(amountToNextTier, DollarSignPosition.PREFIX);
  const progress = nextTierName ? `, ${amount} to reach ${nextTierName}` : '';
  return (
    <TextButton
      onPress={onPress}
      accessibilityLabel={`${currentTierName} member${progress}`}
      style={[styles.column, !nextTierName && styles.centered]}
    >
      <MemberLevelBadge
        tierName={currentTierName}
        tierIconSize={currentTierIconSize}
        style={[styles.centered, styles.currentTier]}
      />
      {nextTierName && (
        <>
          <View>
            <View style={styles.arrow}>
              <VelmoraArrow width={scale(12)} height={scale(40)} />
            </View>
            <ScaledText maxFontSizeScaleFactor={1.25} numberOfLines={1} style={styles.amount}>
              {amount}
            </ScaledText>
          </View>
          <MemberLevelBadge
            useDarkIcons
            tierName={nextTierName}
            tierIconSize={defaultNextTierIconSize}
            style={[styles.centered, styles.nextTier]}
          />
        </>
      )}
    </TextButton>
  );
});

const styles = StyleSheet.create({
  column: {
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'space-between',
    width: scale(84),
    height: scale(110),
  },
  centered: { alignItems: 'center', justifyContent: 'center' },
  currentTier: {
    width: scale(48),
    height: scale(48),
    borderRadius: scale(24),
    backgroundColor: palette.orvaneVoid,
  },
  arrow: { position: 'absolute', top: -15, left: -10 },
  amount: { fontSize: scaleFont(10), fontWeight: FontWeight.Bold, color: palette.orvaneVoid },
  nextTier: {
    width: scale(26),
    height: scale(26),
    borderRadius: scale(13),
    borderWidth: scale(1),
    borderStyle: 'dashed',
    borderColor: palette.mediumVoid,
    backgroundColor: palette.lighterGray,
  },
});
