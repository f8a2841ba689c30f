import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type {
  DeliveryOrderItem,
  PickupOrderItem,
  SameDayDeliveryOrderItem,
} from '@client/contract/commerce/order';
import { getAllItems, type OrderInfo } from '@/features/orders/common/orderInfo';

type OrderLine = DeliveryOrderItem | SameDayDeliveryOrderItem | PickupOrderItem;
/** Lines that reach the shopper the same way and, if they are picked up, at the same store. */
export type ShipmentLines = [OrderLine, ...OrderLine[]];

export const getPickupStore = (line: OrderLine) =>
  line.fulfillmentMode === FulfillmentMode.StorePickup ? line.store : undefined;

/** Groups an order's lines: home shipping, same-day delivery, then the stores by number as text ("120" before "35"). */
export function groupShipments(orderInfo: OrderInfo): { key: string; items: ShipmentLines }[] {
  const groups = new Map<string, ShipmentLines>();
  for (const line of getAllItems(orderInfo)) {
    const key = line.fulfillmentMode + (getPickupStore(line)?.nickName ?? '');
    const group = groups.get(key);
    if (group) group.push(line);
    else groups.set(key, [line]);
  }
  return [...groups]
    .map(([key, items]) => ({ key, items }))
    .sort((first, second) => (first.key < second.key ? -1 : 1));
}
