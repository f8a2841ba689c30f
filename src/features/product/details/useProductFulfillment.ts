import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useState } from 'react';
import { useDefaultFulfillment } from '@/features/fulfillment/common/useDefaultFulfillment';
import { useStockNearStore } from '@/features/fulfillment/common/useStockNearStore';
import { useChosenStoreId } from '@/features/stores/info/useChosenStoreId';

export type ProductFulfillment = ReturnType<typeof useProductFulfillment>;

/**
 * How many of a product the shopper wants, and from where. The store starts as their default one; when it lacks the
 * quantity, pickup moves to the nearest store that has it.
 */
export function useProductFulfillment(product: ProductWithOldPrice) {
  const [quantity, setQuantity] = useState(1);
  const [storeId, setStoreId] = useChosenStoreId();

  const { store, nearbyStores, isProductAvailable, isLoading } = useStockNearStore([product.id], storeId);

  const availableInStore = !!store && isProductAvailable(product, store.id, quantity);
  const nearestStoreWithAvailability = nearbyStores.find(({ id }) =>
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
    isLoadingAvailability: isLoading,
  };
}
