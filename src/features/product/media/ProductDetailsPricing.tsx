import type { ProductPrice } from '@client/contract/catalog/price';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Price } from '@/ui/display/Price';
import { useNavigateAway } from '@/ui/modals/navigateAway';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { CorePrice } from '../pricing/CorePrice';

const iconSize = scale(16);

interface Props {
  price: ProductPriceAsyncState;
}

/** The price block of the details: the price, and with a core charge also that charge and the total. */
export const ProductDetailsPricing = memo(function ProductDetailsPricing({ price }: Props) {
  const item = price.error ? undefined : price.item;
  return (
    <View style={styles.block}>
      {price.loading && <LoadingIndicator visible />}
      {!price.loading && !item && <ScaledText style={styles.error}>Unable to load product price</ScaledText>}
      {!price.loading && item && <PriceRows item={item} />}
    </View>
  );
});

function PriceRows({ item }: { item: ProductPrice }) {
  const { unitPrice, regularRetail, corePrice } = item;
  const isOnSale = unitPrice < regularRetail;
  const navigateAway = useNavigateAway();
  return (
    <>
      <View style={styles.row}>
        <Price
          price={unitPrice}
          accessibilityLabel="Current Price"
          style={[typography.headline, isOnSale && styles.sale]}
        />
        {isOnSale && (
          <Price previous price={regularRetail} accessibilityLabel="Regular Price" style={styles.regular} />
        )}
      </View>
      {!!corePrice && (
        <>
          <CorePrice
            price={corePrice}
            style={styles.core}
            iconSize={iconSize}
            textStyle={typography.bodyDemi}
            onPress={() => navigateAway(Routes.CoreChargeInfo())}
          />
          <View style={styles.row}>
            <ScaledText aria-hidden style={typography.body}>
              Total Cost
            </ScaledText>
            <Price
              price={unitPrice + corePrice}
              accessibilityLabel="Total Cost"
              style={typography.bodyDemi}
            />
          </View>
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // As tall as the spinner, so that a plain price doesn't move what follows.
  block: { alignItems: 'center', justifyContent: 'center', gap: scale(2), minHeight: scale(44) },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: scale(8),
  },
  core: { alignSelf: 'center', justifyContent: 'center' },
  sale: { color: palette.orvaneGreen },
  regular: { marginHorizontal: 0 },
  error: { ...typography.body, textAlign: 'center', color: palette.orvaneRed },
});
