import { useEffect, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';
import type { RefinementPreferences, SearchPreferences } from '@/core/catalog/searchPreferences';
import { useOnceNear } from '@/core/navigation/useOnceNear';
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
  const [pager] = useState(
    () =>
      new ProductPager(opened, {
        allowRedirects,
        keepsFilters: skipDefaultVehicleChangeCleanup,
        followsStore: shouldReloadWhenDefaultStoreIdChanges,
        reloadGarage: () => reloadGarage(),
        onProductsFound: (searched, vehicleId) =>
          trackRecommendationEvent({ searchPreferences: searched, vehicleId }),
      }),
  );
  const pages = useSyncExternalStore(pager.pages.subscribe, pager.pages.get);
  const restart$ = useRestartOnFocus();
  const storeId$ = useWatcher(useSelector(getDefaultStoreId));
  const onceNear = useOnceNear();
  useEffect(() => pager.connect(restart$, storeId$, onceNear), [pager, restart$, storeId$, onceNear]);
  // Before the next frame, which would show the old products under the new search.
  useLayoutEffect(() => pager.open(opened), [pager, opened]);

  return {
    ...pages,
    // The effects of this render come before the next one. They must not report the old products as the new search's.
    isLoading: pages.isLoading || pages.opened !== opened,
    setSearchPreferences: pager.setSearchPreferences,
    setRefinementPreferences: pager.setRefinementPreferences,
    loadMore: pager.loadMore,
  };
}
