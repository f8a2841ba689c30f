import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useCallback, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';
import { useStockNearStore } from '@/features/fulfillment/common/useStockNearStore';
import { useChosenStore } from '@/features/stores/info/useChosenStore';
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
  const [chosen, chooseStore] = useChosenStore();

  // By product: where an item was to be picked up before it was switched to shipping.
  const [previousPickupStores, setPreviousPickupStores] = useState<Readonly<Record<string, string>>>({});
  const rememberPickupStore = useCallback(
    (productId: string, id: string) => setPreviousPickupStores((stores) => ({ ...stores, [productId]: id })),
    [],
  );

  const productIds = useMemo(() => products.map(({ id }) => id), [products]);
  const stock = useStockNearStore(productIds, chosen, [
    ...itemsInCollection.map(getPickupStoreId),
    ...Object.values(previousPickupStores),
  ]);
  return { ...stock, storeId: chosen.storeId, chooseStore, previousPickupStores, rememberPickupStore };
}

export type ListFulfillment = ReturnType<typeof useListFulfillment>;
