import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { getAccessibilityLabelForPrice } from '@/core/texts/accessibilityUtils';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';

interface Props {
  /** In dollars. */
  price: number;
  /** Shows zero as "Free". */
  withZeroLabel?: boolean;
  /** Read by screen readers before the amount. */
  accessibilityLabel?: string;
  /** Marks a former price. */
  previous?: boolean;
  digits?: number;
  style?: StyleProp<TextStyle>;
  maxFontSizeScaleFactor?: number;
}

export function Price({
  price,
  withZeroLabel = false,
  accessibilityLabel,
  previous,
  digits,
  style,
  maxFontSizeScaleFactor,
}: Props) {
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
  price: typography.title,
  previous: {
    ...typography.captionDemi,
    alignSelf: 'center',
    marginHorizontal: scale(8),
    lineHeight: scale(20),
    color: palette.mediumVoid,
    textDecorationLine: 'line-through',
  },
});
