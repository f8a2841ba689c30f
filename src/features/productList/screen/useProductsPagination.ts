import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';
import type { RefinementPreferences, SearchPreferences } from '@/core/catalog/searchPreferences';
import { getDefaultStoreId } from '@/core/store/stores';
import { useActions } from '@/core/store/useActions';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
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
  const [pager] = useState(
    () =>
      new ProductPager(
        { searchPreferences, refinementPreferences },
        {
          allowRedirects,
          keepsFilters: skipDefaultVehicleChangeCleanup,
          reloadGarage: () => reloadGarage(),
          onProductsFound: (searched, vehicleId) =>
            trackRecommendationEvent({ searchPreferences: searched, vehicleId }),
        },
      ),
  );
  const pages = useSyncExternalStore(pager.pages.subscribe, pager.pages.get);
  const restart$ = useRestartOnFocus();
  useEffect(() => pager.connect(restart$), [pager, restart$]);
  // Before the next frame, which would show the old products under the new search.
  useLayoutEffect(
    () => pager.open({ searchPreferences, refinementPreferences }),
    [pager, searchPreferences, refinementPreferences],
  );

  // Learning the default store isn't a change: the server searches with it whether or not the app has loaded it.
  const storeId = useSelector(getDefaultStoreId);
  const knownStoreId = useRef(storeId);
  useEffect(() => {
    const isChange =
      knownStoreId.current !== undefined && storeId !== undefined && storeId !== knownStoreId.current;
    if (storeId !== undefined) knownStoreId.current = storeId;
    if (isChange && shouldReloadWhenDefaultStoreIdChanges) pager.loadMore(true);
  }, [pager, storeId, shouldReloadWhenDefaultStoreIdChanges]);

  return {
    ...pages,
    setSearchPreferences: pager.setSearchPreferences,
    setRefinementPreferences: pager.setRefinementPreferences,
    loadMore: pager.loadMore,
  };
}
