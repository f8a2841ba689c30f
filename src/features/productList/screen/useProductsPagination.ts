import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import { type Dispatch, type SetStateAction, useCallback, useEffect, useRef, useState } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { filter, map, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import type {
  RefinementPreferences,
  SearchPreferences,
  SearchResultExtraData,
} from '@/core/catalog/searchPreferences';
import { getFilterByVehicle } from '@/core/catalog/searchSelectors';
import { getIsGarageEmpty } from '@/core/store/garage';
import { readStore } from '@/core/store/readStore';
import { getDefaultStoreId } from '@/core/store/stores';
import { useActions } from '@/core/store/useActions';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { GarageService } from '@/core/thunks/GarageService';
import { getGarage } from '@/core/thunks/garageActions';
import { ToastService } from '@/core/toasts/ToastService';
import { usePagination } from '@/ui/screen/usePagination';
import { loadProductPage } from './loadProductPage';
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
  setSearchPreferences: (preferences: SearchPreferences) => void;
  setRefinementPreferences: Dispatch<SetStateAction<RefinementPreferences>>;
}

const actions = { getGarage };
const none: readonly never[] = [];

/**
 * Loads a product list page by page, and starts over when the search, an active refinement or the default store is
 * replaced. Each first page writes what it offers and the vehicle it used back into the refinements.
 */
export function useProductsPagination({
  searchPreferences,
  refinementPreferences,
  setSearchPreferences,
  setRefinementPreferences,
  allowRedirects = true,
  skipDefaultVehicleChangeCleanup = false,
  shouldReloadWhenDefaultStoreIdChanges = true,
}: Input) {
  const store = useActions(actions);
  const trackRecommendationEvent = useRecommendationTracking();
  const [extraData, setExtraData] = useExtraData();
  const redirectedSearch = useRef<SearchPreferences>(undefined);
  useDefaultVehicleChanges(
    setRefinementPreferences,
    // Start-up empties a member's garage. Its reload isn't a change of vehicle, and must not clear a link's
    // filters.
    () => skipDefaultVehicleChangeCleanup || (!extraData && !!readStore(getIsGarageEmpty)),
  );

  const storeChanges = useDefaultStoreChangeCount();
  const [reloadCount, setReloadCount] = useState(0);
  const { activeFacetFilters, activeCategoryFilters, activeVehicleIdFilter, productSortingCriteria } =
    refinementPreferences;
  const query = {
    searchPreferences,
    activeFacetFilters,
    activeCategoryFilters,
    activeVehicleIdFilter,
    productSortingCriteria,
    storeChanges: shouldReloadWhenDefaultStoreIdChanges ? storeChanges : 0,
    reloadCount,
  };
  const [startedQuery, setStartedQuery] = useState<typeof query>();
  const isOutdated = !shallowEqual(startedQuery, query);

  const pagination = usePagination<ProductWithOldPrice>(({ offset }) =>
    loadProductPage({
      offset,
      searchPreferences,
      refinementPreferences,
      allowRedirects,
      reloadGarage: () => store.getGarage(),
      onProductsFound: (searched, vehicleId) =>
        trackRecommendationEvent({ searchPreferences: searched, vehicleId }),
      onRedirect: (redirected) => {
        redirectedSearch.current = redirected;
        setSearchPreferences(redirected);
      },
    }).pipe(
      tap({
        next: ({ firstPage }) => {
          if (!firstPage) return;
          setExtraData(firstPage.extraData);
          setStartedQuery(
            (started) => started && { ...started, activeVehicleIdFilter: firstPage.searchedVehicleId },
          );
          setRefinementPreferences((newest) =>
            writeBack(firstPage.usedRefinements, refinementPreferences, newest),
          );
        },
        error: (error) => {
          // The empty view alone would say that we don't sell it.
          if (offset === 0 && !(error instanceof NotFoundError)) ToastService.showErrorToast(error);
        },
      }),
      map(({ result }) => ({ items: result.products, totalItems: result.numberOfProducts })),
    ),
  );
  const { loadNextPage, isLoading, isPaginationReset } = pagination;

  useEffect(() => {
    if (!isOutdated) return;
    // A running first page may end first, for its redirect and write-back still apply. Those of another search
    // would not.
    const isSameSearch = [startedQuery?.searchPreferences, redirectedSearch.current].includes(
      query.searchPreferences,
    );
    if (isLoading && isPaginationReset && isSameSearch) return;
    redirectedSearch.current = undefined;
    setStartedQuery(query);
    setExtraData(undefined);
    loadNextPage(true);
  });

  const loadMore = useCallback(
    (reset = false) => {
      if (reset) setReloadCount((count) => count + 1);
      else if (!isOutdated) loadNextPage();
    },
    [isOutdated, loadNextPage],
  );

  const isReloading = isOutdated || isPaginationReset;
  return {
    isLoading: isOutdated || isLoading,
    products: isReloading ? none : pagination.items,
    productsPerPage: isReloading ? none : pagination.itemsPerPage,
    totalProductsCount: pagination.hasLoadedAllItems ? pagination.items.length : (pagination.totalItems ?? 0),
    searchResultExtraData: isReloading ? undefined : extraData,
    loadMore,
  };
}

/**
 * Merges the refinements that a load used into the newest ones. A vehicle chosen since the load began stays.
 */
const writeBack = (
  used: Partial<RefinementPreferences>,
  atStart: RefinementPreferences,
  newest: RefinementPreferences,
): RefinementPreferences => ({
  ...newest,
  ...used,
  ...(newest.activeVehicleIdFilter !== atStart.activeVehicleIdFilter && {
    activeVehicleIdFilter: newest.activeVehicleIdFilter,
  }),
});

/** The first page's extra data. It forgets the used vehicle when that is no longer the shopper's. */
function useExtraData() {
  const [extraData, setExtraData] = useState<SearchResultExtraData>();
  useEffect(() => {
    const subscription = APIClient.auth.identityDiff$
      .pipe(filter(([previous, current]) => previous?.userId !== current?.userId))
      .subscribe(() => setExtraData((data) => data && { ...data, usedVehicle: {} }));
    subscription.add(
      GarageService.removedVehicleId$.subscribe((id) =>
        setExtraData((data) => (data?.usedVehicle.id === id ? { ...data, usedVehicle: {} } : data)),
      ),
    );
    return () => subscription.unsubscribe();
  }, []);
  return [extraData, setExtraData] as const;
}

/**
 * Loading the default store isn't a change: the server searches with it whether or not the app has loaded it.
 */
function useDefaultStoreChangeCount() {
  const storeId = useSelector(getDefaultStoreId);
  const [known, setKnown] = useState({ storeId, changes: 0 });
  if (storeId !== undefined && storeId !== known.storeId) {
    setKnown({ storeId, changes: known.storeId === undefined ? 0 : known.changes + 1 });
  }
  return known.changes;
}

function useDefaultVehicleChanges(
  setPreferences: Input['setRefinementPreferences'],
  keepsFilters: () => boolean,
) {
  const followVehicle = useStableCallback((vehicleId: string | undefined) => {
    const isKept = keepsFilters();
    setPreferences((current) => {
      const builder = new RefinementPreferencesBuilder(current);
      if (!isKept) builder.clearFilters();
      return builder.updateActiveVehicleIdFilter(vehicleId).build();
    });
  });
  useEffect(() => {
    const subscription = GarageService.defaultVehicleId$
      .pipe(filter(() => !!readStore(getFilterByVehicle)?.enabled))
      .subscribe(followVehicle);
    return () => subscription.unsubscribe();
  }, []);
}
