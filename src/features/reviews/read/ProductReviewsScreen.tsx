import { useState } from 'react';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { countOf } from '@/core/texts/countOf';
import { TitledScreen } from '../common/TitledScreen';
import { ProductReviewList } from './ProductReviewList';
import { defaultSorting, ProductReviewSortPicker } from './ProductReviewSortPicker';
import { ProductReviewSummary } from './ProductReviewSummary';
import { usePagedProductReviews } from './usePagedProductReviews';
import { useReviewSummary } from './useReviewSummary';

const getTitle = (count: number) => (count > 0 ? `All ${countOf(count, 'Review')}` : 'All Reviews');

/** All reviews of a product, below their summary. */
export function ProductReviewsScreen() {
  const { productId } = useRouteParams('ProductReviews');
  if (!productId) throw new Error('No productId specified in the ProductReviewsScreen');

  const [sortBy, setSortBy] = useState(defaultSorting);
  const { data: summary, loading: isLoadingSummary } = useReviewSummary(productId);
  const { isLoading, reviews, loadMoreReviews } = usePagedProductReviews({ productId, sortBy });
  const count = summary?.reviewsCount ?? 0;

  return (
    <TitledScreen title={getTitle(count)}>
      <ProductReviewList
        isLoading={isLoadingSummary || isLoading}
        reviews={reviews}
        loadMoreReviews={loadMoreReviews}
        header={
          <>
            {count > 0 && <ProductReviewSortPicker showLabel selected={sortBy} onSelect={setSortBy} />}
            <ProductReviewSummary isLoading={isLoadingSummary} summary={summary} />
          </>
        }
      />
    </TitledScreen>
  );
}
