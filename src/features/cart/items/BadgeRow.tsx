import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import {
  BundleBoxIcon,
  LabelTagIcon,
  RebateIcon,
  RecycleIcon,
  SaleIcon,
  ScratchedLabelTagIcon,
} from '@/ui/icons/cartLineIcons';
import type { IconImage } from '@/ui/icons/drawIcon';

enum BadgeLabel {
  IncludedInBundle = 'Included in Bundle',
  PromoCodeApplied = 'Promo Code Applied',
  PromoCodeNotApplied = 'Not Eligible for Promo Code',
  Sale = 'Sale',
  CoreCharge = 'Core Refund',
  PotentialRebate = 'Potential Rebate',
}

const icons: Record<BadgeLabel, IconImage> = {
  [BadgeLabel.IncludedInBundle]: BundleBoxIcon,
  [BadgeLabel.PromoCodeApplied]: LabelTagIcon,
  [BadgeLabel.PromoCodeNotApplied]: ScratchedLabelTagIcon,
  [BadgeLabel.Sale]: SaleIcon,
  [BadgeLabel.CoreCharge]: RecycleIcon,
  [BadgeLabel.PotentialRebate]: RebateIcon,
};

interface Props {
  isDiscounted: boolean;
  isExcludedFromPromos: boolean;
  isOnSale: boolean;
  hasCoreCharge: boolean;
  isBundled: boolean;
  isEligibleForRebate: boolean;
}

/** The badges that show a line's discounts, or that it is excluded from them. */
export function BadgeRow(flags: Props) {
  const labels = [
    flags.isDiscounted
      ? BadgeLabel.PromoCodeApplied
      : flags.isExcludedFromPromos && BadgeLabel.PromoCodeNotApplied,
    flags.isBundled && BadgeLabel.IncludedInBundle,
    flags.isOnSale && BadgeLabel.Sale,
    flags.hasCoreCharge && BadgeLabel.CoreCharge,
    flags.isEligibleForRebate && BadgeLabel.PotentialRebate,
  ].filter((label) => !!label);
  if (labels.length === 0) return null;
  return (
    <View style={styles.row}>
      {labels.map((label) => (
        <Badge key={label} label={label} />
      ))}
    </View>
  );
}

function Badge({ label }: { label: BadgeLabel }) {
  const isGrey = label === BadgeLabel.PromoCodeNotApplied;
  return (
    <View testID="Badge" style={[styles.badge, isGrey && styles.greyBadge]}>
      <Icon Image={icons[label]} imageSize={scale(12)} />
      <ScaledText style={[styles.label, isGrey && styles.greyLabel]}>{label}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  // The right margin is for the card's close button.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: scale(4),
    marginRight: scale(24),
    marginBottom: scale(12),
  },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(4),
    maxWidth: '100%',
    paddingHorizontal: scale(8),
    paddingVertical: scale(2),
    borderWidth: 1,
    borderColor: palette.customDarkGreen,
    borderRadius: scale(16),
    backgroundColor: palette.customLightGreen,
  },
  greyBadge: { borderColor: palette.darkGray, backgroundColor: palette.lightGray },
  label: { ...typography.captionDemi, flexShrink: 1, color: palette.customDarkGreen },
  greyLabel: { color: palette.mediumVoid },
});
