import type { BasicProductInfoWithOldPrice } from '@client/contract/catalog/product';
import type {
  ProductRecommendationWithOldPrice,
  RecommendationWithOldPrice,
} from '@client/contract/catalog/recommendation';
import { memo, useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { ownSize } from '@/ui/base/ownSize';
import { scale } from '@/ui/base/scale';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { describeProduct } from '../common/describeProduct';
import { useProductPrices } from '../pricing/useProductPrices';
import { ProductsCarousel, type ProductsCarouselOptions } from './ProductsCarousel';
import { RecommendationSpotSkeleton } from './RecommendationSpotSkeleton';
import { SteadyHeight } from './SteadyHeight';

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
  const isEmpty = !spot?.items.length;
  // A spinner where nothing came last time would move what the shopper reads, each time they return to the screen.
  const [last, setLast] = useState({ isLoading, cameEmpty: false });
  if (last.isLoading !== isLoading)
    setLast({ isLoading, cameEmpty: last.isLoading ? isEmpty : last.cameEmpty });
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
    // The home screen's placeholders stand in a block that keeps its height.
    if (last.cameEmpty && !withSkeletonLoading) return null;
    return (
      <SteadyHeight isLoading>
        {withSkeletonLoading ? (
          <RecommendationSpotSkeleton />
        ) : (
          <LoadingIndicator visible style={styles.spinner} />
        )}
      </SteadyHeight>
    );
  }
  if (isEmpty) return null;
  return (
    <SteadyHeight isLoading={false}>
      <ProductsCarousel
        {...options}
        title={spot.title}
        items={spot.items}
        getPrice={getPrice}
        trackSelectItem={trackSelectItem}
      />
    </SteadyHeight>
  );
});

const styles = StyleSheet.create({ spinner: { ...ownSize, marginVertical: scale(8) } });
