import { useMemo } from 'react';
import { constructStoreLocationSearch } from '@/features/fulfillment/common/deliveryAddressUtils';
import { useAvailability } from '@/features/fulfillment/common/useAvailability';
import { useStore } from '@/features/stores/info/useStore';
import { useNearestStores } from '@/features/stores/search/useNearestStores';

/** The stock of products at a store and at the stores around it. */
export function useStockNearStore(productIds: readonly string[], storeId: string | undefined) {
  const { data: store, loading: isLoadingStore } = useStore(storeId);
  const search = useMemo(() => constructStoreLocationSearch(store), [store]);
  const { stores: nearbyStores, loading: isSearching } = useNearestStores(search);
  const storeIds = [...new Set([storeId, ...nearbyStores.map(({ id }) => id)])].flatMap((id) => id || []);
  const { isLoading, isProductAvailable } = useAvailability(productIds, storeIds);
  return { store, nearbyStores, isProductAvailable, isLoading: isLoadingStore || isSearching || isLoading };
}
