import type { Store } from '@client/contract/vehicles/store';
import { memo, useMemo } from 'react';
import type { useProductListAvailability } from '@/features/fulfillment/common/useProductListAvailability';
import { ProductCard, type ProductCardProps } from '@/features/product/card/ProductCard';
import { useStore } from '@/features/stores/info/useStore';
import { type CollectionItem, getPickupStoreId } from './CollectionItem';

export interface CollectionProductCardProps extends ProductCardProps {
  collectionItem?: CollectionItem;
  getProductAvailability: ReturnType<typeof useProductListAvailability>['getProductAvailability'];
  /** Nearest first. */
  nearestStores: readonly Store[];
  previouslyUsedPickupStore?: string;
}

/** A product card with its store, stock and quantity worked out. A collected product may keep a store of its own. */
export const CollectionProductCard = memo(function CollectionProductCard({
  collectionItem,
  getProductAvailability,
  nearestStores,
  previouslyUsedPickupStore,
  fulfillmentStore,
  isLoadingStore = false,
  product,
  defaultQuantity,
  ...card
}: CollectionProductCardProps) {
  const quantity = collectionItem?.quantity ?? defaultQuantity ?? 1;
  const nearestStoreWithAvailability = useMemo(
    () => nearestStores.find(({ id }) => getProductAvailability(product, id, quantity).isAvailable),
    [nearestStores, getProductAvailability, product, quantity],
  );

  const pickupStoreId = getPickupStoreId(collectionItem);
  const ownStoreId =
    pickupStoreId && pickupStoreId !== nearestStoreWithAvailability?.id
      ? pickupStoreId
      : previouslyUsedPickupStore;
  // The list has loaded its own store, so most cards request nothing.
  const ownStore = useStore(ownStoreId);
  const hasOwnStore = ownStore.data?.id === ownStoreId;

  const stock = getProductAvailability(product, ownStoreId ?? fulfillmentStore?.id, quantity);
  const { maxAvailability } =
    !stock.isAvailable && nearestStoreWithAvailability
      ? getProductAvailability(product, nearestStoreWithAvailability.id, quantity)
      : stock;
  const store = ownStoreId
    ? {
        fulfillmentStore: hasOwnStore ? ownStore.data : undefined,
        isLoadingStore: !hasOwnStore && !ownStore.error,
      }
    : { fulfillmentStore, isLoadingStore };

  return (
    <ProductCard
      {...card}
      {...store}
      product={product}
      defaultQuantity={quantity}
      isLoadingAvailability={stock.isLoadingProductAvailability}
      availableInStore={stock.isAvailable}
      maxAvailability={maxAvailability}
      nearestStoreWithAvailability={nearestStoreWithAvailability}
      previouslySelectedFulfillment={collectionItem?.fulfillment}
    />
  );
});
