import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';

/** A product that a list has saved somewhere other than the cart, such as in a step of a bundle. */
export interface CollectionItem {
  product: { id: string };
  quantity: number;
  fulfillment: Fulfillment;
}

export const findCollectionItem = (items: readonly CollectionItem[] | undefined, productId: string) =>
  items?.find(({ product }) => product.id === productId);

export const getPickupStoreId = (item: CollectionItem | undefined): string | undefined =>
  item?.fulfillment.mode === FulfillmentMode.StorePickup ? item.fulfillment.options.storeId : undefined;
