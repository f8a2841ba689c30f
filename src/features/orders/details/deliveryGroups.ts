import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { ShipmentTracking } from '@client/contract/commerce/order';
import type { OrderInfo } from '../common/orderInfo';
import { toHomeDeliveryGroupItem, toStoreDeliveryGroupItem } from './deliveryGroupItems';

export type DeliveryGroupItem = ReturnType<typeof toStoreDeliveryGroupItem> & {
  shipmentTracking?: ShipmentTracking[];
};

export type DeliveryGroup = {
  fulfillmentMode: FulfillmentMode;
  items: DeliveryGroupItem[];
  store?: { storeId: string; address: string; city: string };
};

export const trackedList = { listName: 'order items list', listId: 'order details items list' };

/** One group for each pickup store, then same-day delivery, then shipping. */
export function getDeliveryGroups({
  ispuItems = [],
  sddItems = [],
  sthItems = [],
}: OrderInfo): DeliveryGroup[] {
  // An object lists whole-number keys in ascending order and the others as they came, which is the order of the stores.
  const byStore: Record<string, DeliveryGroup> = {};
  for (const item of ispuItems) {
    const { nickName: storeId, address1: address, city } = item.store;
    byStore[storeId] ??= {
      fulfillmentMode: FulfillmentMode.StorePickup,
      items: [],
      store: { storeId, address, city },
    };
    byStore[storeId].items.push(toStoreDeliveryGroupItem(item));
  }
  return [
    ...Object.values(byStore),
    { fulfillmentMode: FulfillmentMode.SameDayDelivery, items: sddItems.map(toHomeDeliveryGroupItem) },
    { fulfillmentMode: FulfillmentMode.HomeShipping, items: sthItems.map(toHomeDeliveryGroupItem) },
  ].filter(({ items }) => items.length > 0);
}

/** The parcels that have a tracking page, each once. */
export const getTrackedShipments = (items: DeliveryGroupItem[]) =>
  items
    .flatMap((item) => item.shipmentTracking ?? [])
    .filter((shipment) => shipment?.url)
    .filter(({ code }, index, all) => all.findIndex((other) => other.code === code) === index);
