import { observableFromAsync } from '@client/core/streams/observableFromAsync';
import { useCallback, useLayoutEffect, useReducer, useRef } from 'react';
import { AsyncSubject, defer, EMPTY, type Observable, type Subscription } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useCleanup } from '@/core/streams/useCleanup';
import {
  hasLoadedAllItems,
  type PaginationAction,
  type PaginationState,
  paginationReducer,
} from './paginationReducer';

type Page<Item> = { items: readonly Item[]; totalItems?: number };
type LoadPage<Item> = (range: { offset: number; pageSize: number }) => Observable<Page<Item>>;

/**
 * Loads a long list page by page. Call `loadNextPage(true)` when the query has changed: it starts the list
 * over and drops the request that is still running. Show no items while `isPaginationReset` is true.
 */
export function usePagination<Item>(
  loadPage: LoadPage<Item>,
  initialState: Partial<PaginationState<Item>> = {},
) {
  const [state, dispatch] = useReducer<PaginationState<Item>, [PaginationAction<Item>]>(paginationReducer, {
    isLoading: true,
    isRequestInProgress: false,
    items: [],
    itemsPerPage: [],
    offset: 0,
    pageSize: 10,
    isPaginationReset: false,
    ...initialState,
  });
  const startOffset = useRef(state.offset);
  const latest = useRef({ state, loadPage });
  // Before the effects of the list below, which may ask for more as soon as a short page is on screen.
  useLayoutEffect(() => {
    latest.current = { state, loadPage };
  });
  const cleanup = useCleanup();
  const running = useRef<Subscription | undefined>(undefined);

  const loadNextPage = useCallback(
    (isPaginationReset = false): Observable<void> => {
      const { state, loadPage } = latest.current;
      const { pageSize, totalItems } = state;
      const offset = isPaginationReset ? startOffset.current : state.offset;
      // A response counts only once it has been rendered: until then its offset is not known here.
      const isBusy = running.current?.closed === false || state.isRequestInProgress;
      if (isBusy && !isPaginationReset) return EMPTY;
      if (hasLoadedAllItems(offset, totalItems, isPaginationReset)) return EMPTY;

      running.current?.unsubscribe();
      dispatch({ type: 'loadNextPage', isPaginationReset });
      const end$ = new AsyncSubject<void>();
      const subscription = observableFromAsync(async (waitFor) => {
        try {
          const page = await waitFor(defer(() => loadPage({ offset, pageSize })));
          const { items, itemsPerPage } = isPaginationReset ? { items: [], itemsPerPage: [] } : state;
          dispatch({
            type: 'success',
            items: [...items, ...page.items],
            itemsPerPage: [...itemsPerPage, page.items.length],
            offset: offset + Math.max(pageSize, page.items.length),
            totalItems: page.totalItems,
          });
        } catch (error) {
          // The failure of a request that was dropped says nothing about the new one.
          if (running.current !== subscription) return;
          logger.error('Error while loading paginated data', error);
          dispatch({ type: 'failure', isPaginationReset });
        }
      }).subscribe(end$);
      // Release callers that are waiting for a cancelled request.
      subscription.add(() => end$.complete());
      running.current = subscription;
      cleanup.add(subscription);
      return end$;
    },
    [cleanup],
  );

  const { isLoading, isPaginationReset, items, itemsPerPage, offset, totalItems } = state;
  return {
    isLoading,
    isPaginationReset,
    items,
    itemsPerPage,
    loadNextPage,
    totalItems,
    hasLoadedAllItems: hasLoadedAllItems(offset, totalItems, isPaginationReset),
  };
}
