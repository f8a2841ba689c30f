import type { Product } from '@client/contract/catalog/product';
import type { ReviewSummary } from '@client/contract/catalog/review';
import { useRoute } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { Routes } from '@/core/navigation/Routes';
import { countOf } from '@/core/texts/countOf';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useNavigateAway } from '@/ui/modals/navigateAway';
import { BlockButton } from '../common/BlockButton';
import { ProductReviewCard } from './ProductReviewCard';
import { ProductReviewEmptyState } from './ProductReviewEmptyState';
import { defaultSorting, ProductReviewSortPicker } from './ProductReviewSortPicker';
import { ProductReviewSummary } from './ProductReviewSummary';
import { useProductReviews } from './useProductReviews';

interface Props {
  product: Pick<Product, 'id' | 'manufacturerName' | 'productName'>;
  isLoadingReviewSummary?: boolean;
  reviewSummary?: ReviewSummary;
}

/** The reviews on a product's details: the summary, the first three, and the ways to read all and to write one. */
export function ProductReviewSection({
  product: { id: productId, manufacturerName, productName },
  isLoadingReviewSummary = false,
  reviewSummary,
}: Props) {
  const route = useRoute();
  const navigateAway = useNavigateAway();
  const [sortBy, setSortBy] = useState(defaultSorting);
  const request = useMemo(() => ({ productId, sortBy, pageSize: 3 }), [productId, sortBy]);
  const { data, loading } = useProductReviews(request);
  const reviews = data?.reviews ?? [];
  const count = reviewSummary?.reviewsCount ?? 0;

  const readAll = () => {
    if (route.name === 'ProductDetails') {
      AnalyticsService.trackGAEvent({
        category: EventCategory.ProductDetail,
        action: 'reviews',
        label: 'read all reviews',
      });
    }
    navigateAway(Routes.ProductReviews({ productId }));
  };

  const writeReview = () => {
    navigateAway(Routes.WriteProductReview({ productId, productName: `${manufacturerName} ${productName}` }));
  };

  return (
    <>
      <ProductReviewSummary
        isLoading={isLoadingReviewSummary}
        summary={reviewSummary}
        showTags
        showRating
        showTopReviews
      />
      {count > 0 && (
        <>
          <ProductReviewSortPicker selected={sortBy} onSelect={setSortBy} />
          <ScaledText style={styles.count}>{`Reviewed by ${countOf(count, 'customer')}`}</ScaledText>
        </>
      )}
      {reviews.map((review, index) => (
        <ProductReviewCard key={review.id} review={review} isLast={index === reviews.length - 1} />
      ))}
      <ProductReviewEmptyState isLoading={loading} areReviewsAvailable={reviews.length > 0} />
      {!loading && count > reviews.length && (
        <BlockButton tone="light" label={`Read All ${countOf(count, 'Review')}`} onPress={readAll} />
      )}
      {!loading && <BlockButton tone="dark" label="Write a Review" onPress={writeReview} />}
    </>
  );
}

const styles = StyleSheet.create({ count: { ...typography.smallDemi, marginBottom: scale(16) } });
