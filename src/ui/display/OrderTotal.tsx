import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Font } from '../base/fontFaces';
import { ownSize } from '../base/ownSize';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { LoadingIndicator } from '../screen/LoadingIndicator';
import { Price } from './Price';

interface Props {
  label?: string;
  /** In dollars. */
  total: number;
  style?: StyleProp<ViewStyle>;
  priceStyle?: StyleProp<TextStyle>;
  /** Shows zero as "Free". */
  withZeroLabel?: boolean;
  isLoadingPrice?: boolean;
}

/** The last row of a bill. */
export function OrderTotal({
  label = 'Order Total',
  total,
  style,
  priceStyle,
  withZeroLabel = false,
  isLoadingPrice,
}: Props) {
  return (
    <View accessible style={[styles.row, style]}>
      <ScaledText style={styles.label}>{label}</ScaledText>
      {isLoadingPrice ? (
        <LoadingIndicator visible size="small" style={styles.loading} />
      ) : (
        <Price price={total} withZeroLabel={withZeroLabel} style={[styles.price, priceStyle]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: scale(16) },
  label: { ...typography.bodyBold, fontFamily: Font.FuturaPTCond, textTransform: 'uppercase' },
  loading: { ...ownSize, marginRight: scale(16) },
  price: typography.bodyDemi,
});
