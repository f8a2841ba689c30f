import { useEffect, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';
import type { RefinementPreferences, SearchPreferences } from '@/core/catalog/searchPreferences';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { getDefaultStoreId } from '@/core/store/stores';
import { useActions } from '@/core/store/useActions';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
import { useWatcher } from '@/core/streams/useWatcher';
import { getGarage } from '@/core/thunks/garageActions';
import { ProductPager } from './ProductPager';
import { useRecommendationTracking } from './useRecommendationTracking';

export interface PaginationOptions {
  /** Follows a result that leads to a category. True when omitted. */
  allowRedirects?: boolean;
  /** Keeps the selected filters when the default vehicle changes. */
  skipDefaultVehicleChangeCleanup?: boolean;
  /** True when omitted. */
  shouldReloadWhenDefaultStoreIdChanges?: boolean;
}

interface Input extends PaginationOptions {
  searchPreferences: SearchPreferences;
  refinementPreferences: RefinementPreferences;
}

const actions = { getGarage };

/**
 * The product list of a screen. It begins with the given preferences and takes over each that is replaced; the returned
 * ones are the current ones. Only the first render's options count.
 */
export function useProductsPagination({
  searchPreferences,
  refinementPreferences,
  allowRedirects = true,
  skipDefaultVehicleChangeCleanup = false,
  shouldReloadWhenDefaultStoreIdChanges = true,
}: Input) {
  const { getGarage: reloadGarage } = useActions(actions);
  const trackRecommendationEvent = useRecommendationTracking();
  const opened = useMemo(
    () => ({ searchPreferences, refinementPreferences }),
    [searchPreferences, refinementPreferences],
  );
  const isFocused = useFocusCheck();
  const [pager] = useState(
    () =>
      new ProductPager(opened, {
        allowRedirects,
        keepsFilters: skipDefaultVehicleChangeCleanup,
        followsStore: shouldReloadWhenDefaultStoreIdChanges,
        isFocused,
        reloadGarage: () => reloadGarage(),
        onProductsFound: (searched, vehicleId) =>
          trackRecommendationEvent({ searchPreferences: searched, vehicleId }),
      }),
  );
  const search = useSyncExternalStore(pager.search.subscribe, pager.search.get);
  const pages = useSyncExternalStore(pager.products.pages.subscribe, pager.products.pages.get);
  const restart$ = useRestartOnFocus();
  const storeId$ = useWatcher(useSelector(getDefaultStoreId));
  useEffect(() => pager.connect(restart$, storeId$), [pager, restart$, storeId$]);
  // Before the next frame, which would show the old products under the new search.
  useLayoutEffect(() => pager.open(opened), [pager, opened]);

  return {
    ...search,
    products: pages.items,
    productsPerPage: pages.itemsPerPage,
    totalProductsCount: pages.totalItems ?? 0,
    // The effects of this render come before the next one. They must not report the old products as the new search's.
    isLoading: pages.isLoading || search.opened !== opened,
    setSearchPreferences: pager.setSearchPreferences,
    setRefinementPreferences: pager.setRefinementPreferences,
    loadMore: pager.loadMore,
  };
}
