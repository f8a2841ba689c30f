import type { DeliveryInfoRequestItem } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem, UpdateCartItemParams } from '@client/contract/commerce/cart';
import type { Fulfillment, OrderItemFulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { shallowEqual } from 'react-redux';
import { toSameDayFulfillment } from './fulfillmentUtils';

type Fulfilled = Pick<PartialOrderItem, 'fulfillment'>;

export const isStorePicked = (item: Fulfilled) => item.fulfillment.mode === FulfillmentMode.StorePickup;
export const isShipToHome = (item: Fulfilled) => item.fulfillment.mode === FulfillmentMode.HomeShipping;
export const isSameDayDelivery = (item: Fulfilled) =>
  item.fulfillment.mode === FulfillmentMode.SameDayDelivery;

/** The request that would give a line the fulfillment it holds; undefined for an incomplete delivery window. */
export function toCartItemFulfillment({ mode, options }: OrderItemFulfillment): Fulfillment | undefined {
  switch (mode) {
    case FulfillmentMode.StorePickup:
      return { mode, options: { storeId: options.storeId } };
    case FulfillmentMode.HomeShipping:
      return { mode };
    case FulfillmentMode.SameDayDelivery:
      return toSameDayFulfillment(options.storeId, options);
  }
}

export const toPartialOrderItems = (items: readonly PartialOrderItem[]): PartialOrderItem[] =>
  items.map(({ orderItemId, productId, quantity, fulfillment }) => ({
    orderItemId,
    productId,
    quantity,
    fulfillment,
  }));

/** Whether the cart is complete enough to be locked for checkout. */
export const getShouldLockCart = (
  hasItems: boolean,
  shippingAddress: object | undefined,
  hasShippedItems: boolean,
  mixesPickupAndSameDay: boolean,
): boolean => hasItems && (!hasShippedItems || !!shippingAddress) && !mixesPickupAndSameDay;

/** The update of a cart line, with only what changes. */
export function getUpdateOrderItemParams(
  item: PartialOrderItem,
  quantity: number,
  fulfillment: Fulfillment,
  preferredAddressId?: string,
): UpdateCartItemParams {
  const held = toCartItemFulfillment(item.fulfillment);
  // The address doesn't count as a change: a line that is already shipped keeps its own.
  const isUnchanged = held?.mode === fulfillment.mode && shallowEqual(held.options, fulfillment.options);
  const addressed =
    fulfillment.mode === FulfillmentMode.HomeShipping && preferredAddressId
      ? { mode: fulfillment.mode, options: { preferredAddressId } }
      : fulfillment;
  return {
    orderItemId: item.orderItemId,
    ...(quantity !== item.quantity && { quantity }),
    ...(!isUnchanged && { fulfillment: addressed }),
  };
}

/** Cart lines as the delivery requests take them. */
export const toDeliveryItems = (items: readonly PartialOrderItem[]): DeliveryInfoRequestItem[] =>
  items.map(({ productId, orderItemId, quantity }) => ({ sku: productId, orderItemId, quantity }));

/** The updates that give all these lines one fulfillment and leave their quantities alone. */
export const toFulfillmentUpdates = (
  items: readonly Pick<PartialOrderItem, 'orderItemId'>[],
  fulfillment: Fulfillment,
): UpdateCartItemParams[] => items.map(({ orderItemId }) => ({ orderItemId, fulfillment }));

export const toPickup = (storeId: string): Fulfillment => ({
  mode: FulfillmentMode.StorePickup,
  options: { storeId },
});
