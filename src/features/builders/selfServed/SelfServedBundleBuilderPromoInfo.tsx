import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { cardShadow, outlinedBox, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { GreenInfoIcon, InfoIcon } from '@/ui/icons/commonIcons';

interface Props {
  /** The title. Without it nothing is rendered. */
  promoSavings?: string;
  promoDescription?: string;
  withAdditionalTopMargin?: boolean;
  withSmallTitle?: boolean;
  isMainScreen?: boolean;
}

/** The card above a builder's list: its promotion, or a step's instructions. */
export function SelfServedBundleBuilderPromoInfo({
  promoSavings,
  promoDescription,
  withAdditionalTopMargin = false,
  withSmallTitle = false,
  isMainScreen = false,
}: Props) {
  if (!promoSavings) return null;
  return (
    <View
      accessible
      style={[styles.card, isMainScreen && styles.mainCard, withAdditionalTopMargin && styles.lowered]}
    >
      <View style={styles.titleRow}>
        <Icon Image={isMainScreen ? GreenInfoIcon : InfoIcon} imageSize={iconSize} />
        <ScaledText
          style={[
            styles.title,
            withSmallTitle ? smallText : typography.bodyDemi,
            isMainScreen && styles.mainTitle,
          ]}
        >
          {promoSavings}
        </ScaledText>
      </View>
      {!!promoDescription && <ScaledText style={styles.description}>{promoDescription}</ScaledText>}
    </View>
  );
}

const iconSize = scale(20);
const iconGap = scale(8);
const smallText = { ...typography.small, fontWeight: FontWeight.Book };

const styles = StyleSheet.create({
  card: {
    ...cardShadow,
    ...outlinedBox,
    marginHorizontal: scale(16),
    marginBottom: scale(12),
    padding: scale(12),
  },
  mainCard: { borderWidth: scale(2), borderColor: palette.orvaneGreen },
  lowered: { marginTop: scale(12) },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: iconGap },
  title: { flex: 1 },
  mainTitle: { color: palette.orvaneGreen },
  description: { ...smallText, marginLeft: iconSize + iconGap },
});
