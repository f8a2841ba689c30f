import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { ScissorsIcon } from '../icons/productCardIcons';

interface Props {
  promoSavings: string;
  promoDescription?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textContainerStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
  withoutScissorsIcon?: boolean;
  maxFontSizeScaleFactor?: number;
  numberOfLines?: number;
}

/** The promotion line of a project builder's card, framed like a coupon. */
export function FakeProductCardPromotion({
  promoSavings,
  promoDescription,
  containerStyle,
  textContainerStyle,
  textStyle,
  withoutScissorsIcon,
  maxFontSizeScaleFactor,
  numberOfLines,
}: Props) {
  const limit = { maxFontSizeScaleFactor };
  return (
    <View style={[couponFrame, styles.row, containerStyle]}>
      {!withoutScissorsIcon && <ScissorsIcon width={scale(16)} height={scale(18)} />}
      <ScaledText {...limit} numberOfLines={numberOfLines} style={[styles.text, textContainerStyle]}>
        <ScaledText {...limit} style={[styles.savings, textStyle]}>{`${promoSavings} `}</ScaledText>
        {!!promoDescription && (
          <ScaledText {...limit} style={[styles.description, textStyle]}>
            {promoDescription}
          </ScaledText>
        )}
      </ScaledText>
    </View>
  );
}

/** A centred row inside a dashed green border. */
export const couponFrame: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: scale(8),
  paddingVertical: scale(6),
  borderWidth: scale(1),
  borderStyle: 'dashed',
  borderColor: palette.orvaneGreen,
  borderRadius: scale(3),
};

const styles = StyleSheet.create({
  row: { width: '100%', gap: scale(8), marginBottom: scale(8) },
  text: { ...typography.small, flexShrink: 1, textAlign: 'center' },
  // Darker than the frame, to stay readable on a light green background.
  savings: { fontWeight: FontWeight.Bold, color: palette.customDarkGreen },
  description: { fontWeight: FontWeight.Book },
});
