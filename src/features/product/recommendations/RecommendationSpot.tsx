import type { BasicProductInfoWithOldPrice } from '@client/contract/catalog/product';
import type {
  ProductRecommendationWithOldPrice,
  RecommendationWithOldPrice,
} from '@client/contract/catalog/recommendation';
import { memo, useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { ownSize } from '@/ui/base/ownSize';
import { scale } from '@/ui/base/scale';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { describeProduct } from '../common/describeProduct';
import { useProductPrices } from '../pricing/useProductPrices';
import { ProductsCarousel, type ProductsCarouselOptions } from './ProductsCarousel';
import { RecommendationSpotSkeleton } from './RecommendationSpotSkeleton';

interface Props extends ProductsCarouselOptions {
  recommendation?: RecommendationWithOldPrice;
  isLoading?: boolean;
  /** Shows a placeholder instead of a spinner while loading. */
  withSkeletonLoading?: boolean;
}

const isProductRecommendation = (
  recommendation: RecommendationWithOldPrice | undefined,
): recommendation is ProductRecommendationWithOldPrice => recommendation?.type === 'products';

/** One module of recommended products, with their prices. Recommended categories are not shown. */
export const RecommendationSpot = memo(function RecommendationSpot({
  recommendation,
  isLoading = false,
  withSkeletonLoading = false,
  ...options
}: Props) {
  const spot = isProductRecommendation(recommendation) ? recommendation : undefined;
  const { getPrice } = useProductPrices(spot?.items);
  const trackSelectItem = useCallback(
    (product: BasicProductInfoWithOldPrice, title: string) =>
      AnalyticsService.trackSelectItem({
        listName: 'certona module',
        listId: title,
        ...describeProduct(product, getPrice),
      }),
    [getPrice],
  );

  if (isLoading) {
    return withSkeletonLoading ? (
      <RecommendationSpotSkeleton />
    ) : (
      <LoadingIndicator visible style={styles.spinner} />
    );
  }
  if (!spot?.items.length) return null;
  return (
    <ProductsCarousel
      {...options}
      title={spot.title}
      items={spot.items}
      getPrice={getPrice}
      trackSelectItem={trackSelectItem}
    />
  );
});

const styles = StyleSheet.create({ spinner: { ...ownSize, marginVertical: scale(8) } });
