import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Price } from '@/ui/display/Price';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { PriceUnavailable } from './PriceUnavailable';

interface Props {
  price: ProductPriceAsyncState;
  maxFontSizeScaleFactor?: number;
  showPriceEachLabel?: boolean;
  /** Turn it off inside an element that is read as a whole: on Android that would have no name. */
  accessible?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The current price and, during a sale, the regular one struck through. */
export function BaseProductPricing({
  price,
  maxFontSizeScaleFactor,
  showPriceEachLabel,
  accessible = true,
  style,
}: Props) {
  if (price.loading) return <LoadingIndicator visible size="small" style={styles.spinner} />;
  if (price.error || !price.item) return <PriceUnavailable />;

  const { unitPrice, regularRetail } = price.item;
  const isOnSale = unitPrice < regularRetail;
  const limit = { maxFontSizeScaleFactor };
  return (
    <View accessible={accessible} style={[styles.row, style]}>
      <Price
        {...limit}
        price={unitPrice}
        accessibilityLabel="Current Price"
        style={isOnSale && styles.sale}
      />
      {showPriceEachLabel && (
        <ScaledText {...limit} style={styles.each}>
          ea.
        </ScaledText>
      )}
      {isOnSale && (
        <Price
          {...limit}
          previous
          price={regularRetail}
          accessibilityLabel="Regular Price"
          style={styles.regular}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { ...ownSize, alignSelf: 'flex-start', minHeight: scale(28) },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: scale(4) },
  sale: { color: palette.orvaneGreen },
  each: typography.small,
  regular: { alignSelf: 'baseline', marginHorizontal: scale(2) },
});
