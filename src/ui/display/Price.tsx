import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { getAccessibilityLabelForPrice } from '@/core/texts/accessibilityUtils';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';

type PriceProps = {
  /** In dollars. */
  price: number;
  /** Says "Free" for nothing. */
  withZeroLabel?: boolean;
  /** Spoken before the amount. */
  accessibilityLabel?: string;
  /** A price that no longer holds. */
  previous?: boolean;
  digits?: number;
  style?: StyleProp<TextStyle>;
  maxFontSizeScaleFactor?: number;
};

export function Price({
  price,
  withZeroLabel = false,
  accessibilityLabel,
  previous,
  digits,
  style,
  maxFontSizeScaleFactor,
}: PriceProps) {
  const amount = getAccessibilityLabelForPrice(price, withZeroLabel);
  const label = accessibilityLabel ? `${accessibilityLabel} ${amount}` : amount;
  return (
    <ScaledText
      accessibilityLabel={label}
      testID={label}
      maxFontSizeScaleFactor={maxFontSizeScaleFactor}
      style={[previous ? styles.previous : styles.price, style]}
    >
      {convertCurrencyToString(price, DollarSignPosition.INFIX, withZeroLabel, digits)}
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  price: {
    fontSize: scaleFont(20),
    fontWeight: FontWeight.Bold,
    lineHeight: scale(28),
    color: palette.orvaneVoid,
  },
  previous: {
    alignSelf: 'center',
    marginHorizontal: scale(8),
    fontSize: scaleFont(12),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(20),
    color: palette.mediumVoid,
    textDecorationLine: 'line-through',
  },
});
