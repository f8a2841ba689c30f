import type { ProductReview } from '@client/contract/catalog/review';
import type { ReactElement } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { scale } from '@/ui/base/scale';
import { ProductReviewCard } from './ProductReviewCard';
import { ProductReviewEmptyState, spinnerBlockHeight } from './ProductReviewEmptyState';

interface Props {
  isLoading: boolean;
  reviews: readonly ProductReview[];
  loadMoreReviews: () => void;
  header: ReactElement;
}

export const ProductReviewList = ({ isLoading, reviews, loadMoreReviews, header }: Props) => (
  <FlatList
    testID="Review List"
    data={reviews}
    keyExtractor={({ id }) => id}
    renderItem={({ item, index }) => (
      <SectionErrorBoundary name={`Review ${item.id}`} resetKey={item}>
        <ProductReviewCard review={item} isLast={index === reviews.length - 1} />
      </SectionErrorBoundary>
    )}
    initialNumToRender={10}
    onEndReached={loadMoreReviews}
    onEndReachedThreshold={0.01}
    ListHeaderComponent={header}
    ListFooterComponent={
      <ProductReviewEmptyState isLoading={isLoading} areReviewsAvailable={reviews.length > 0} />
    }
    ListFooterComponentStyle={styles.footer}
    contentContainerStyle={styles.content}
  />
);

const styles = StyleSheet.create({
  content: { padding: scale(16) },
  // The list reports its end again whenever its height changes: a footer that shrank would retry a failed page for ever.
  footer: { minHeight: spinnerBlockHeight },
});
