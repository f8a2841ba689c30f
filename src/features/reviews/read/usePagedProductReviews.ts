import type { ReviewsRequest } from '@client/contract/catalog/review';
import { useCallback } from 'react';
import { map } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { ToastService } from '@/core/toasts/ToastService';
import { usePagination } from '@/ui/screen/usePagination';

/** A product's reviews, page by page. The list starts over when the product or the order changes. */
export function usePagedProductReviews({ productId, sortBy, offset, pageSize }: ReviewsRequest) {
  const loadPage = useCallback(
    (range: { offset: number; pageSize: number }) =>
      APIClient.product.reviews
        .getReviews({ productId, sortBy, ...range })
        .pipe(map(({ reviews, paging }) => ({ items: reviews, totalItems: paging.totalResults }))),
    [productId, sortBy],
  );
  const { isLoading, items, loadNextPage } = usePagination(loadPage, {
    getKey: ({ id }) => id,
    offset,
    pageSize,
    onFirstPageError: ToastService.showErrorToast,
  });
  return { isLoading, reviews: items, loadMoreReviews: loadNextPage };
}
