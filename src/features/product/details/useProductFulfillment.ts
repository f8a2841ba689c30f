import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useState } from 'react';
import { useDefaultFulfillment } from '@/features/fulfillment/common/useDefaultFulfillment';
import { useStockNearStore } from '@/features/fulfillment/common/useStockNearStore';
import { useChosenStore } from '@/features/stores/info/useChosenStore';

export type ProductFulfillment = ReturnType<typeof useProductFulfillment>;

/**
 * How many of a product the shopper wants, and from where. The store starts as their default one; when it lacks the
 * quantity, pickup moves to the nearest store that has it.
 */
export function useProductFulfillment(product: ProductWithOldPrice) {
  const [quantity, setQuantity] = useState(1);
  const [chosen, chooseStore] = useChosenStore();

  const { store, nearbyStores, isProductAvailable, isLoading } = useStockNearStore([product.id], chosen);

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
    storeId: chosen.storeId,
    chooseStore,
    store,
    availableInStore,
    nearestStoreWithAvailability,
    isProductAvailable,
    isLoadingAvailability: isLoading,
  };
}
