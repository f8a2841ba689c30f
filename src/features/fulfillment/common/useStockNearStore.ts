import type { Store } from '@client/contract/vehicles/store';
import { useCallback, useMemo } from 'react';
import { catchError, map, type Observable, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useLoaded } from '@/core/streams/useLoaded';
import type { ChosenStore } from '@/features/stores/info/useChosenStore';
import { getStoreById } from '@/features/stores/info/useStore';
import { reportSearchFailure, StoresService } from '@/features/stores/search/StoresService';
import { nearestFirst } from '@/features/stores/search/useNearestStores';
import { constructStoreLocationSearch } from './deliveryAddressUtils';
import { retryWhenOnline } from './retryWhenOnline';
import { useProductListAvailability } from './useProductListAvailability';

interface Surroundings {
  store?: Store;
  nearbyStores: readonly Store[];
  hasSearchFailed?: boolean;
}

type Ids = readonly (string | undefined)[];

const none: readonly never[] = [];
const unknown: Surroundings = { nearbyStores: none };

const loadSurroundings = ({ storeId }: ChosenStore): Observable<Surroundings> =>
  getStoreById(storeId).pipe(
    switchMap((store) =>
      StoresService.fetchNearestStoresWithDefaultValue(constructStoreLocationSearch(store)).pipe(
        map(({ stores }): Surroundings => ({ store, nearbyStores: nearestFirst(stores) })),
        catchError((error, load$) => {
          reportSearchFailure(error);
          return retryWhenOnline(load$, { store, nearbyStores: none, hasSearchFailed: true });
        }),
      ),
    ),
  );

const reportMissingStore = (error: Error): void =>
  logger.warn('The store to pick products up at could not be loaded', error);

/** Equal lists keep their identity, and so cause no request. */
function useStableIds(ids: Ids): readonly string[] {
  const joined = [...new Set(ids)].filter(Boolean).join();
  return useMemo(() => (joined ? joined.split(',') : none), [joined]);
}

/** A store, the stores around it, nearest first, and the stock of products in all of them and in `otherStoreIds`. */
export function useStockNearStore(products: Ids, chosen: ChosenStore, otherStoreIds: Ids = none) {
  const { data: surroundings = unknown, loading: isLoadingStores } = useLoaded(
    loadSurroundings,
    chosen,
    reportMissingStore,
  );
  const { store, nearbyStores, hasSearchFailed } = surroundings;

  const productIds = useStableIds(products);
  // Waiting for the nearby stores makes it one stock request instead of two.
  const storeIds = useStableIds(
    isLoadingStores ? none : [chosen.storeId, ...nearbyStores.map(({ id }) => id), ...otherStoreIds],
  );
  const stock = useProductListAvailability(productIds, storeIds);
  const getStock = stock.getProductAvailability;
  const getProductAvailability = useCallback<typeof getStock>(
    (...query) => {
      const { isAvailable, isLoadingProductAvailability, maxAvailability } = getStock(...query);
      return {
        isLoadingProductAvailability: isLoadingStores || isLoadingProductAvailability,
        // Some other store may have it.
        isAvailable: !isAvailable && hasSearchFailed ? undefined : isAvailable,
        maxAvailability,
      };
    },
    [getStock, isLoadingStores, hasSearchFailed],
  );
  const isProductAvailable = useCallback(
    (...query: Parameters<typeof getStock>) => getProductAvailability(...query).isAvailable,
    [getProductAvailability],
  );
  return {
    store,
    nearbyStores,
    getProductAvailability,
    /** Undefined when that can't be known. */
    isProductAvailable,
    isLoadingStores,
    isLoading: isLoadingStores || (productIds.length > 0 && stock.isLoading),
  };
}
