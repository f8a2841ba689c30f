import type { QuestionsRequest } from '@client/contract/catalog/question';
import { SortingCriteria } from '@client/contract/catalog/reviewEnums';
import { useCallback } from 'react';
import { map } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { usePagination } from '@/ui/screen/usePagination';

/** A product's questions, page by page. The list starts over when the product, the order or the term changes. */
export function useQnA(
  { productId, sortBy = SortingCriteria.Newest, offset, pageSize, searchTerm }: QuestionsRequest,
  onFirstPageError?: (error: Error) => void,
) {
  const loadPage = useCallback(
    (range: { offset: number; pageSize: number }) =>
      APIClient.product.questions
        .getQuestions({ productId, sortBy, searchTerm, ...range })
        .pipe(map(({ questions, paging }) => ({ items: questions, totalItems: paging.totalResults }))),
    [productId, sortBy, searchTerm],
  );
  const { isLoading, items, totalItems, loadNextPage } = usePagination(loadPage, {
    getKey: ({ id }) => id,
    offset,
    pageSize,
    onFirstPageError,
  });
  return { isLoading, value: items, totalItems, loadMore: loadNextPage };
}
