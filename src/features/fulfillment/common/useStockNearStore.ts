import { useMemo } from 'react';
import { useStore } from '@/features/stores/info/useStore';
import { useNearestStores } from '@/features/stores/search/useNearestStores';
import { constructStoreLocationSearch } from './deliveryAddressUtils';
import { useAvailability } from './useAvailability';

/** A store, the stores around it, and the stock of products in all of them. */
export function useStockNearStore(productIds: string | readonly string[], storeId: string | undefined) {
  const { data: store, loading: isLoadingStore } = useStore(storeId);
  const nearby = useNearestStores(useMemo(() => constructStoreLocationSearch(store), [store]));
  // Waiting for the nearby stores makes it one stock request instead of two.
  const isLoadingStores = isLoadingStore || nearby.loading;
  const storeIds = storeId && !isLoadingStores ? [storeId, ...nearby.stores.map(({ id }) => id)] : [];
  const { isProductAvailable, isLoading } = useAvailability(productIds, [...new Set(storeIds)]);
  return {
    store,
    nearbyStores: nearby.stores,
    isProductAvailable,
    isLoading: isLoadingStores || isLoading,
  };
}
