import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useMemo, useState } from 'react';
import { constructStoreLocationSearch } from '@/features/fulfillment/common/deliveryAddressUtils';
import { useAvailability } from '@/features/fulfillment/common/useAvailability';
import { useDefaultFulfillment } from '@/features/fulfillment/common/useDefaultFulfillment';
import { useChosenStoreId } from '@/features/stores/info/useChosenStoreId';
import { useStore } from '@/features/stores/info/useStore';
import { useNearestStores } from '@/features/stores/search/useNearestStores';

export type ProductFulfillment = ReturnType<typeof useProductFulfillment>;

/**
 * How many of a product the shopper wants, and from where. The store starts as their default one; when it lacks the
 * quantity, pickup moves to the nearest store that has it.
 */
export function useProductFulfillment(product: ProductWithOldPrice) {
  const [quantity, setQuantity] = useState(1);
  const [storeId, setStoreId] = useChosenStoreId();

  const { data: store, loading: isLoadingStore } = useStore(storeId);
  const nearby = useNearestStores(useMemo(() => constructStoreLocationSearch(store), [store]));
  const storeIds = [...nearby.stores.map(({ id }) => id), storeId].filter((id): id is string => !!id);
  const { isProductAvailable, isLoading: isLoadingStock } = useAvailability(product.id, [
    ...new Set(storeIds),
  ]);

  const availableInStore = !!store && isProductAvailable(product, store.id, quantity);
  const nearestStoreWithAvailability = nearby.stores.find(({ id }) =>
    isProductAvailable(product, id, quantity),
  );
  const pickupStore = availableInStore ? store : nearestStoreWithAvailability;
  const choice = useDefaultFulfillment({
    product,
    defaultStore: pickupStore ?? store,
    availableInStore: !!pickupStore,
  });

  return {
    ...choice,
    quantity,
    setQuantity,
    storeId,
    setStoreId,
    store,
    availableInStore,
    nearestStoreWithAvailability,
    isProductAvailable,
    isLoadingAvailability: isLoadingStore || nearby.loading || isLoadingStock,
  };
}
