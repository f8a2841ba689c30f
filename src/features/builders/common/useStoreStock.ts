import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useCallback, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';
import { constructStoreLocationSearch } from '@/features/fulfillment/common/deliveryAddressUtils';
import { useAvailability } from '@/features/fulfillment/common/useAvailability';
import type { ProductCardProps } from '@/features/product/card/ProductCard';
import { useDefaultStoreLoad } from '@/features/productList/screen/useDefaultStoreLoad';
import { useChosenStoreId } from '@/features/stores/info/useChosenStoreId';
import { useStore } from '@/features/stores/info/useStore';
import { useNearestStores } from '@/features/stores/search/useNearestStores';

export type CardStock = Pick<
  ProductCardProps,
  'fulfillmentStore' | 'availableInStore' | 'nearestStoreWithAvailability' | 'isLoadingAvailability'
>;

/**
 * The store at which a builder's screen offers pickup, and the products' stock there and nearby. Choosing another
 * store leaves the default store alone.
 */
export function useStoreStock(products: readonly ProductWithOldPrice[]) {
  // A link can open a builder before any screen has loaded the default store.
  useDefaultStoreLoad(useSelector(getDefaultStoreId) === undefined);
  const [storeId, setStoreId] = useChosenStoreId();
  const { data: store, loading: isLoadingStore } = useStore(storeId);
  const nearest = useNearestStores(useMemo(() => constructStoreLocationSearch(store), [store]));

  // Waiting for the nearby stores makes it one stock request instead of two.
  const isLoadingStores = isLoadingStore || nearest.loading;
  const storeIds = storeId && !isLoadingStores ? [storeId, ...nearest.stores.map(({ id }) => id)] : [];
  const { isProductAvailable, isLoading: isLoadingStock } = useAvailability(
    [...new Set(products.map(({ id }) => id))],
    [...new Set(storeIds)],
  );
  const isLoading = isLoadingStores || isLoadingStock;

  const getCardStock = (product: ProductWithOldPrice): CardStock => ({
    fulfillmentStore: store,
    availableInStore: !!store && isProductAvailable(product, store.id, 1),
    nearestStoreWithAvailability: nearest.stores.find(({ id }) => isProductAvailable(product, id, 1)),
    isLoadingAvailability: isLoading,
  });
  const getProductAvailability = useCallback(
    (product: ProductWithOldPrice, id: string | undefined, quantity: number) => ({
      isAvailable: !!id && isProductAvailable(product, id, quantity),
    }),
    [isProductAvailable],
  );
  return { storeId, setStoreId, store, isLoading, getCardStock, getProductAvailability };
}
