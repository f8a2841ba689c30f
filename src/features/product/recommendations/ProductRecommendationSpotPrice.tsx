import { StyleSheet } from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { ownSize } from '@/ui/base/ownSize';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Price } from '@/ui/display/Price';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { PriceUnavailable } from '../pricing/PriceUnavailable';

export function ProductRecommendationSpotPrice({
  productPriceAsyncState: { loading, error, item },
}: {
  productPriceAsyncState: ProductPriceAsyncState;
}) {
  if (loading) return <LoadingIndicator visible size="small" style={styles.spinner} />;
  if (error || !item) return <PriceUnavailable />;
  return <Price price={item.unitPrice} accessibilityLabel="Price" style={styles.price} />;
}

const styles = StyleSheet.create({
  // As high as the price that replaces it.
  spinner: { ...ownSize, alignSelf: 'flex-start', width: scale(24), height: scale(26) },
  price: { ...typography.subtitle, lineHeight: scale(26) },
});
