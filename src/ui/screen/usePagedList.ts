import { useCallback, useEffect } from 'react';
import { type Observable, tap } from 'rxjs';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
import { usePagination } from './usePagination';

type PageRange = { offset: number; pageSize: number };

const noItems: readonly never[] = [];

/**
 * A list that loads its first page by itself, and again whenever `loadPage` changes: memoize it.
 * A failed first page is requested again when the shopper or the network is back.
 * `onFirstPageError` distinguishes a failed list from an empty one.
 */
export function usePagedList<Item>(
  loadPage: (range: PageRange) => Observable<{ items: readonly Item[]; totalItems: number }>,
  {
    offset = 0,
    pageSize = 10,
    onFirstPageError,
  }: Partial<PageRange> & { onFirstPageError?: (error: Error) => void },
) {
  const { isLoading, isPaginationReset, items, totalItems, loadNextPage } = usePagination(
    (range) => loadPage(range).pipe(tap({ error: range.offset === offset ? onFirstPageError : undefined })),
    { offset, pageSize },
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new loader starts the list over
  useEffect(() => {
    loadNextPage(true);
  }, [loadPage, loadNextPage]);

  const hasFailed = !isLoading && totalItems === undefined;
  const restart$ = useRestartOnFocus();
  useEffect(() => {
    if (!hasFailed) return undefined;
    const restarts = restart$.subscribe(() => loadNextPage(true));
    return () => restarts.unsubscribe();
  }, [hasFailed, restart$, loadNextPage]);

  const isEmpty = items.length === 0;
  const loadMore = useCallback(
    (reset = false) => {
      // An empty list is always at its end, and would repeat a failed first request for ever.
      if (reset || !isEmpty) loadNextPage(reset);
    },
    [isEmpty, loadNextPage],
  );

  return { isLoading, hasFailed, items: isPaginationReset ? noItems : items, totalItems, loadMore };
}
