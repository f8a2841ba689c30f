import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useCallback, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { tap } from 'rxjs';
import { getTrackingProductListId } from '@/core/analytics/analyticsEventParams';
import { getPartialOrderItems } from '@/core/store/cart';
import { CartService } from '@/core/thunks/CartService';
import type { ItemToSave } from '@/features/fulfillment/addToCart/FulfillmentActions';
import { RecommendationEvent } from '@/features/product/recommendations/RecommendationParams';
import { findCollectionItem, getPickupStoreId } from '../results/CollectionItem';
import type { ProductListContainerProps } from './ProductListContainerProps';
import type { ListFulfillment } from './useListFulfillment';
import type { ProductResults } from './useProductResults';
import { useRecommendationTracking } from './useRecommendationTracking';

export const LIST_NAME = 'product list page';

/** Saves a list's products in the cart or, if the list has one, in its collection. */
export function useProductSaving(
  { saveToCollection, itemsInCollection, searchPreferences: openingSearch }: ProductListContainerProps,
  { searchPreferences, hasInterchangeablePartsWithNoResults, fitment, getPrice }: ProductResults,
  { rememberPickupStore, chooseStore }: ListFulfillment,
) {
  const trackRecommendationEvent = useRecommendationTracking();
  const vehicleId = fitment.fitmentVehicle?.id;
  const listId = getTrackingProductListId(openingSearch, hasInterchangeablePartsWithNoResults);

  const addToCart = useCallback(
    (item: ItemToSave, productIndexInList: number) =>
      CartService.addItemToCart({
        addToCartParams: { ...item, refreshPartialItems: true },
        trackingInformation: { page: 'product_list_page', productIndexInList, listName: LIST_NAME, listId },
      }).pipe(
        tap(() =>
          trackRecommendationEvent({
            event: RecommendationEvent.ADD_TO_CART,
            isOnPageEvent: true,
            productIds: [item.product.id],
            vehicleId,
            searchPreferences,
          }),
        ),
      ),
    [listId, vehicleId, searchPreferences, trackRecommendationEvent],
  );
  const addToCollection = useMemo(
    () =>
      saveToCollection &&
      ((item: ItemToSave) => {
        const pickupStoreId = getPickupStoreId(findCollectionItem(itemsInCollection, item.product.id));
        if (pickupStoreId && item.fulfillment.mode === FulfillmentMode.HomeShipping) {
          rememberPickupStore(item.product.id, pickupStoreId);
        }
        return saveToCollection(item);
      }),
    [saveToCollection, itemsInCollection, rememberPickupStore],
  );

  const cartItems = useSelector(getPartialOrderItems);
  const isCollecting = !!saveToCollection;
  const savedItems = useMemo(
    () =>
      new Set(
        isCollecting
          ? itemsInCollection?.map(({ product }) => product.id)
          : cartItems.map(({ productId }) => productId),
      ),
    [isCollecting, itemsInCollection, cartItems],
  );

  /** Makes the store that of the whole list, and moves the product there if it has been collected. */
  const moveToStore = (product: ProductWithOldPrice, storeId: string) => {
    const collected = findCollectionItem(itemsInCollection, product.id);
    if (collected) {
      saveToCollection?.({
        product,
        quantity: collected.quantity,
        price: getPrice(product.id),
        fulfillment: { mode: FulfillmentMode.StorePickup, options: { storeId } },
      });
    }
    chooseStore(storeId);
  };

  return { saveItem: addToCollection ?? addToCart, savedItems, moveToStore };
}
