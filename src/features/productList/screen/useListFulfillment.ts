import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useCallback, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';
import { constructStoreLocationSearch } from '@/features/fulfillment/common/deliveryAddressUtils';
import { useProductListAvailability } from '@/features/product/fitment/useProductListAvailability';
import { useChosenStoreId } from '@/features/stores/info/useChosenStoreId';
import { useStore } from '@/features/stores/info/useStore';
import { useNearestStores } from '@/features/stores/search/useNearestStores';
import { type CollectionItem, getPickupStoreId } from '../results/CollectionItem';
import { useDefaultStoreLoad } from './useDefaultStoreLoad';

/** The store that a list offers pickup at, the stores around it, and the stock of the list's products in all of them. */
export function useListFulfillment(
  products: readonly ProductWithOldPrice[],
  itemsInCollection: readonly CollectionItem[] = [],
) {
  // Start-up clears a member's default store, and a link opens the list before any other screen has loaded
  // it.
  useDefaultStoreLoad(useSelector(getDefaultStoreId) === undefined);
  const [storeId, setStoreId] = useChosenStoreId();
  const { data: store, loading: isLoadingStore } = useStore(storeId);
  const nearest = useNearestStores(useMemo(() => constructStoreLocationSearch(store), [store]));

  // By product: where an item was to be picked up before it was switched to shipping.
  const [previousPickupStores, setPreviousPickupStores] = useState<Readonly<Record<string, string>>>({});
  const rememberPickupStore = useCallback(
    (productId: string, id: string) => setPreviousPickupStores((stores) => ({ ...stores, [productId]: id })),
    [],
  );

  const wantedIds = new Set([
    storeId,
    ...nearest.stores.map(({ id }) => id),
    ...itemsInCollection.map(getPickupStoreId),
    ...Object.values(previousPickupStores),
  ]);
  // Joined into a string, so that an equal list keeps its identity and triggers no reload.
  const joinedIds = [...wantedIds].filter(Boolean).join();
  const storeIds = useMemo(() => (joinedIds ? joinedIds.split(',') : []), [joinedIds]);
  const productIds = useMemo(() => products.map(({ id }) => id), [products]);
  const availability = useProductListAvailability(productIds, storeIds);

  return {
    storeId,
    setStoreId,
    store,
    isLoadingStore,
    nearestStores: nearest.stores,
    isLoadingNearestStores: nearest.loading,
    previousPickupStores,
    rememberPickupStore,
    isLoadingAvailability: availability.isLoading,
    getProductAvailability: availability.getProductAvailability,
  };
}

export type ListFulfillment = ReturnType<typeof useListFulfillment>;
