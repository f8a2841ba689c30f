import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
import { type LoadPage, Pager, type PagerOptions } from './Pager';

/**
 * A long list, page by page. It starts over whenever `loadPage` changes: memoize it. A failed first page is requested again
 * when the shopper or the network is back.
 */
export function usePagination<Item>(loadPage: LoadPage<Item>, options: PagerOptions<Item>) {
  // The render that brings a new loader is loading already: nothing shows under another query's name.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the options never start a list over
  const pager = useMemo(() => new Pager(loadPage, options), [loadPage]);
  const pages = useSyncExternalStore(pager.pages.subscribe, pager.pages.get);
  const restart$ = useRestartOnFocus();
  useEffect(() => pager.connect(restart$), [pager, restart$]);

  return { ...pages, loadNextPage: pager.loadNextPage };
}
