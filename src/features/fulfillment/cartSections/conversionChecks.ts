import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { map, type Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { countProduct } from '@/core/store/cart';
import { isSameDayDelivery, isStorePicked } from '../common/cartItemUtils';
import { CustomError } from '../common/FulfillmentError';
import { getStoreId } from '../common/fulfillmentUtils';

// The checks before lines move between in-store pickup (ISPU) and same-day delivery (SDD). Each throws a `CustomError`
// whose message is for the shopper.

type Items = readonly PartialOrderItem[];

export function validateIspuAndSddItems(pickupItems: Items, sameDayItems: Items): void {
  if (pickupItems.length === 0) throw new CustomError("You don't have any store pickup items in your cart");
  if (sameDayItems.length === 0) {
    throw new CustomError("You don't have any same day home delivery items in your cart");
  }
}

export function getIspuStoreId([first]: Items): string {
  if (first?.fulfillment.mode === FulfillmentMode.StorePickup) return first.fulfillment.options.storeId;
  throw new CustomError('There is something wrong with the store pickup items in your cart');
}

export function getSddZipCode([first]: Items): string {
  if (first?.fulfillment.mode === FulfillmentMode.SameDayDelivery) return first.fulfillment.options.zip;
  throw new CustomError('There is something wrong with the same day home delivery items in your cart');
}

/** The estimate must cover the moved lines together with those that are delivered already. */
export function validateSddAvailability(
  allItems: Items,
  pickupItems: Items,
  estimate: DeliveryEstimate,
): void {
  const { productIdsToValidate, cartItems } = getOrderData(allItems, pickupItems);
  const otherItems = cartItems.filter(isSameDayDelivery);
  for (const productId of productIdsToValidate) {
    const available = estimate.items.find(({ sku }) => sku === productId)?.method.SDD?.availableQuantity ?? 0;
    validateProductQuantity(FulfillmentMode.SameDayDelivery, productId, available, otherItems, pickupItems);
  }
}

/** The store's stock must cover the moved lines together with those that are picked up there already. */
export function validateIspuAvailability(
  allItems: Items,
  sameDayItems: Items,
  storeId: string,
): Observable<void> {
  const { productIdsToValidate, cartItems } = getOrderData(allItems, sameDayItems);
  const otherItems = cartItems.filter(
    (item) => isStorePicked(item) && getStoreId(item.fulfillment) === storeId,
  );
  return APIClient.product
    .getProductsAvailability({ productIds: productIdsToValidate, storeIds: [storeId] })
    .pipe(
      map((stock) => {
        if (!stock) throw new CustomError('Something went wrong while fetching product availability');
        for (const productId of productIdsToValidate) {
          const available = stock.stores[storeId]?.products[productId]?.quantity ?? 0;
          validateProductQuantity(
            FulfillmentMode.StorePickup,
            productId,
            available,
            otherItems,
            sameDayItems,
          );
        }
      }),
    );
}

function getOrderData(allItems: Items, movedItems: Items) {
  const movedIds = new Set(movedItems.map(({ orderItemId }) => orderItemId));
  return {
    productIdsToValidate: [...new Set(movedItems.map(({ productId }) => productId))],
    cartItems: allItems.filter(({ orderItemId }) => !movedIds.has(orderItemId)),
  };
}

function validateProductQuantity(
  target: FulfillmentMode.StorePickup | FulfillmentMode.SameDayDelivery,
  productId: string,
  availableQuantity: number,
  otherItems: Items,
  movedItems: Items,
): void {
  const currentCartQuantity = countProduct(otherItems, productId);
  const newQuantity = countProduct(movedItems, productId);
  if (currentCartQuantity + newQuantity <= availableQuantity) return;
  const method = target === FulfillmentMode.StorePickup ? 'store pickup' : 'same day home delivery';
  throw new CustomError(`Some cart items are not available for ${method}.`, {
    currentCartQuantity,
    newQuantity,
    availableQuantity,
    productId,
  });
}
