import { StyleSheet, View } from 'react-native';
import type { DailyPromotion } from '@/features/product/pricing/ProductPromotionService';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { Touchable } from '@/ui/controls/Touchable';
import { LabelTagIcon } from '@/ui/icons/cartLineIcons';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';
import { cartCardFrame } from '../items/cartCardFrame';

interface Props {
  dailyPromotion: DailyPromotion;
  actionText: 'Apply' | 'Remove';
  onLinkButtonPress: (code: string) => void;
}

/** One of the day's offers, in the shape of a coupon. */
export function PromoCodeTrayItem({
  dailyPromotion: { promoCode, promoTitle },
  actionText,
  onLinkButtonPress,
}: Props) {
  const press = () => onLinkButtonPress(promoCode);
  return (
    // Screen readers use the button inside, which does the same.
    <Touchable accessible={false} focusable={false} onPress={press} style={styles.card}>
      <View style={styles.strip}>
        <ScaledText maxFontSizeScaleFactor={1.2} style={styles.stripText}>
          % off
        </ScaledText>
      </View>
      <View style={styles.body}>
        <View style={styles.row}>
          <Icon Image={LabelTagIcon} imageSize={scale(16)} />
          <ScaledText style={styles.code}>{promoCode}</ScaledText>
          <TextButton
            accessibilityLabel={`${actionText} ${promoCode}`}
            onPress={press}
            hitSlop={generateHitSlop(scale(10))}
            textStyle={[
              typography.smallDemi,
              { color: actionText === 'Apply' ? palette.darkBlue : palette.darkRed },
            ]}
          >
            {actionText}
          </TextButton>
        </View>
        <ScaledText style={typography.small}>{promoTitle}</ScaledText>
      </View>
    </Touchable>
  );
}

export const PromoCodeTrayItemSkeleton = () => (
  <SkeletonAnimation
    layout={[styles.stripBone, styles.bodyBone]}
    containerStyle={[styles.card, styles.bones]}
  />
);

const stripWidth = scale(36);
const minHeight = scale(84);

const styles = StyleSheet.create({
  card: { ...cartCardFrame, flexDirection: 'row', minHeight },
  strip: {
    alignItems: 'center',
    justifyContent: 'center',
    width: stripWidth,
    borderTopLeftRadius: scale(8),
    borderBottomLeftRadius: scale(8),
    backgroundColor: palette.mediumVoid,
  },
  stripText: {
    ...typography.smallBold,
    // Laid out before it is turned, so its width is the strip's height.
    width: minHeight,
    textAlign: 'center',
    textTransform: 'uppercase',
    color: palette.pure,
    transform: [{ rotate: '-90deg' }],
  },
  body: { flex: 1, justifyContent: 'center', gap: scale(4), padding: scale(12) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(8) },
  code: { ...typography.bodyDemi, flex: 1, color: palette.customDarkGreen },
  bones: { gap: scale(4) },
  stripBone: { width: stripWidth },
  bodyBone: { flex: 1 },
});
