import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';
import { useStockNearStore } from '@/features/fulfillment/common/useStockNearStore';
import { useDefaultStoreLoad } from '@/features/productList/screen/useDefaultStoreLoad';
import { useChosenStore } from '@/features/stores/info/useChosenStore';

/**
 * The store at which a builder's screen offers pickup, and the products' stock there and nearby. Choosing another
 * store leaves the default store alone.
 */
export function useStoreStock(products: readonly ProductWithOldPrice[]) {
  // A link can open a builder before any screen has loaded the default store.
  useDefaultStoreLoad(useSelector(getDefaultStoreId) === undefined);
  const [chosen, chooseStore] = useChosenStore();
  const productIds = [...new Set(products.map(({ id }) => id))];
  const { store, nearbyStores, isProductAvailable, isLoading } = useStockNearStore(productIds, chosen);

  const getCardStock = (product: ProductWithOldPrice) => ({
    fulfillmentStore: store,
    availableInStore: !!store && isProductAvailable(product, store.id, 1),
    nearestStoreWithAvailability: nearbyStores.find(({ id }) => isProductAvailable(product, id, 1)),
    isLoadingAvailability: isLoading,
  });
  const getProductAvailability = useCallback(
    (product: ProductWithOldPrice, id: string | undefined, quantity: number) => ({
      isAvailable: !!id && isProductAvailable(product, id, quantity),
    }),
    [isProductAvailable],
  );
  return { storeId: chosen.storeId, chooseStore, store, isLoading, getCardStock, getProductAvailability };
}
