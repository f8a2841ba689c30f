import { ProductAvailabilityStatus } from '@client/contract/catalog/availabilityEnums';
import type { ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import { DeliveryMethod, VendorKey } from '@client/contract/catalog/sameDayDeliveryEnums';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import type { OrderItemFulfillment, SameDayDeliveryInformation } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { startStore } from '@test/startStore';
import { actions as cartActions } from '@/core/store/cart';
import { actions as storesActions } from '@/core/store/stores';

// For tests. Everything is about product "1", store 8968 and the ZIP code 27601.

export const storeTimeZone = 'America/New_York';
export const threePm = '2025-06-02T19:00:00.000Z';

export const sddMethod = (availableQuantity: number) => ({
  SDD: { availableQuantity, status: ProductAvailabilityStatus.InStock, state: 'OK' },
});

export const deliverable: ProductDeliveryInfo = { zip: '27601', method: sddMethod(5), storeTimeZone };
export const overForToday: ProductDeliveryInfo = { ...deliverable, method: {}, cutOffTime: threePm };

export const openWindow = { windowId: 'w1', expires: threePm, isExpired: false };

export const fakeEstimate = (fields: Partial<DeliveryEstimate> = {}): DeliveryEstimate => ({
  items: [{ sku: '1', zip: '27601', quantity: 1, method: sddMethod(5) }],
  deliveryMethod: DeliveryMethod.SDD,
  deliveryWindows: [openWindow],
  vendor: VendorKey.Roadie,
  orvLocationId: '8968',
  storeTimeZone,
  ...fields,
});

/** What `fakeEstimate` offers, without the store. */
export const delivery = {
  totalShippingCost: 0,
  vendor: VendorKey.Roadie,
  windowId: 'w1',
  expires: threePm,
  isWindowExpired: false,
  zip: '27601',
};

const place = { address: '1 Main St', city: 'Raleigh' };

export const heldShipping: OrderItemFulfillment = { mode: FulfillmentMode.HomeShipping };
export const heldPickup = (storeId = '8968'): OrderItemFulfillment => ({
  mode: FulfillmentMode.StorePickup,
  options: { ...place, storeId },
});
export const heldSameDay = (fields: Partial<SameDayDeliveryInformation> = {}): OrderItemFulfillment => ({
  mode: FulfillmentMode.SameDayDelivery,
  options: { ...place, ...delivery, storeId: '8968', ...fields },
});

export const cartLine = (orderItemId: string, quantity: number, fulfillment: OrderItemFulfillment) => ({
  orderItemId,
  productId: '1',
  quantity,
  fulfillment,
});

/** The app's state with these lines in the cart, a default store, and free shipping from $49.50. */
export function storeWithCart(partialOrderItems: PartialOrderItem[] = []) {
  const store = startStore();
  const freeShippingThreshold = { amount: 49.5, currency: 'USD' };
  store.dispatch(cartActions.updateCartState({ partialOrderItems, freeShippingThreshold }));
  store.dispatch(storesActions.getDefaultStoreId.success('8968'));
  return store;
}
