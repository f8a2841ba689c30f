import type { Product } from '@client/contract/catalog/product';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import type { Fulfillment, OrderItemFulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { isOrderItem } from '@/core/orders/cartLines';
import { clockInZone } from '@/core/time/clockInZone';
import type { FulfillmentOption } from './FulfillmentOption';

export const defaultShipToHomeLabel = 'Standard Delivery';
export const defaultFdoLabel = 'Factory Direct Shipping';

type Offer = Pick<Product, 'storePickable' | 'shippable' | 'delivery'>;
type CartLine = Pick<PartialOrderItem, 'orderItemId' | 'fulfillment'>;
type SddAvailability = { quantity?: number };

/** The first mode that a product supports, without a store. */
export function getDefaultProductFulfillmentOption(product: Offer): FulfillmentOption {
  if (product.storePickable) return { mode: FulfillmentMode.StorePickup };
  if (product.shippable) return { mode: FulfillmentMode.HomeShipping };
  return { mode: product.delivery?.method.SDD && FulfillmentMode.SameDayDelivery };
}

export const getStoreId = (fulfillment: Fulfillment | OrderItemFulfillment): string | undefined =>
  fulfillment.mode === FulfillmentMode.HomeShipping ? undefined : fulfillment.options.storeId;

/** The choice that a cart line holds. */
const getDefaultOrderItemFulfillmentOption = (
  { fulfillment }: CartLine,
  sddAvailability?: SddAvailability,
): FulfillmentOption => ({
  mode: fulfillment.mode,
  storeId: getStoreId(fulfillment),
  deliveryOptions:
    fulfillment.mode === FulfillmentMode.SameDayDelivery
      ? { availableQuantity: sddAvailability?.quantity ?? 0, ...fulfillment.options }
      : undefined,
});

export const getDefaultFulfillmentOption = (
  item: CartLine | Offer,
  sddAvailability?: SddAvailability,
): FulfillmentOption =>
  isOrderItem(item)
    ? getDefaultOrderItemFulfillmentOption(item, sddAvailability)
    : getDefaultProductFulfillmentOption(item);

export const filterByMethod = <Option extends FulfillmentOption>(
  options: readonly Option[],
  mode: FulfillmentMode,
): Option[] => options.filter((option) => option.mode === mode);

/** The fulfillment that the cart takes for a choice; undefined while the choice is incomplete. */
export function toCartItemFulfillment({
  mode,
  storeId,
  deliveryOptions,
}: FulfillmentOption): Fulfillment | undefined {
  if (mode === FulfillmentMode.HomeShipping) return { mode };
  if (!mode || !storeId) return undefined;
  if (mode === FulfillmentMode.StorePickup) return { mode, options: { storeId } };
  return deliveryOptions && toSameDayFulfillment(storeId, deliveryOptions);
}

/** The request for a same-day delivery; undefined unless the delivery window is fully known. */
export function toSameDayFulfillment(
  storeId: string,
  delivery: Omit<NonNullable<FulfillmentOption['deliveryOptions']>, 'availableQuantity'>,
): Fulfillment | undefined {
  const { totalShippingCost = 0, vendor, windowId, expires, isWindowExpired, zip } = delivery;
  if (!vendor || !windowId || !expires || isWindowExpired === undefined) return undefined;
  return {
    mode: FulfillmentMode.SameDayDelivery,
    options: { storeId, totalShippingCost, vendor, windowId, expires, isWindowExpired, zip },
  };
}

/** "3 pm" or "3:30 pm" on the store's clock. */
export function formatCutOffTime(time?: string, timeZone?: string): string | undefined {
  const clock = clockInZone(time, timeZone);
  return clock?.format(clock.minute === 0 ? 'h a' : 'h:mm a');
}

export const getQuantityErrorText = (availableQuantity?: number): string =>
  availableQuantity !== undefined && availableQuantity <= 0
    ? 'Currently Out of Stock'
    : 'Quantity Unavailable';
