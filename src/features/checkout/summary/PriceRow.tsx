import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Font, FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Price } from '@/ui/display/Price';

/** The styles that make up the look of a row. */
export interface PriceRowLook {
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  priceStyle?: StyleProp<TextStyle>;
}

interface Props extends PriceRowLook {
  label: string;
  value?: number;
  /** Shows "Free" for 0. */
  withZeroLabel?: boolean;
  /** Follows the label. With it, screen readers reach the parts of the row one by one. */
  infoButton?: ReactElement;
  /** Spoken before the amount. */
  priceAccessibilityLabel?: string;
}

/** A label with its amount at the end of the row. */
export function PriceRow({
  label,
  value = 0,
  withZeroLabel = false,
  infoButton,
  priceAccessibilityLabel,
  style,
  textStyle,
  priceStyle,
}: Props) {
  return (
    <View accessible={!infoButton} style={[styles.row, style]}>
      <View style={styles.start}>
        <ScaledText style={[styles.label, textStyle]}>{label}</ScaledText>
        {infoButton}
      </View>
      <Price
        price={value}
        withZeroLabel={withZeroLabel}
        accessibilityLabel={priceAccessibilityLabel}
        style={[typography.bodyDemi, priceStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(12),
    paddingVertical: scale(8),
  },
  start: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scale(6) },
  label: {
    ...typography.body,
    flexShrink: 1,
    fontFamily: Font.FuturaPTCond,
    fontWeight: FontWeight.Bold,
    textTransform: 'uppercase',
  },
});
