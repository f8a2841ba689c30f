import type { OrderItemFulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { CartLine, CartView } from '../common/cartView';

type PickupFulfillment = Extract<OrderItemFulfillment, { mode: FulfillmentMode.StorePickup }>;

export interface CartSection {
  key: string;
  data: CartLine[];
  /** Set for a pickup section. */
  pickup?: PickupFulfillment;
  /** The last pickup section ends with the person who collects the order. */
  endsWithPickupPerson?: boolean;
}

type Groups = Pick<CartView, 'storePickupItems' | 'sameDayDeliveryItems' | 'shipToHomeItems'>;

/** The lines by how they reach the shopper: one section for each store, then same-day, shipped and factory direct. */
export function getCartSections(cart: Groups, separatesFactoryDirect: boolean): CartSection[] {
  const isFactoryDirect = (line: CartLine) => separatesFactoryDirect && line.factoryDirectOrder;
  return [
    ...getPickupGroups(cart.storePickupItems),
    { key: 'same-day-delivery', data: cart.sameDayDeliveryItems },
    { key: 'ship-to-home', data: cart.shipToHomeItems.filter((line) => !isFactoryDirect(line)) },
    { key: 'fdo', data: cart.shipToHomeItems.filter(isFactoryDirect) },
  ].filter(({ data }) => data.length > 0);
}

function getPickupGroups(lines: CartLine[]): CartSection[] {
  const byStore = new Map<string, CartSection>();
  for (const line of lines) {
    if (line.fulfillment.mode !== FulfillmentMode.StorePickup) continue;
    const { storeId } = line.fulfillment.options;
    const group = byStore.get(storeId) ?? {
      key: `store-pickup-${storeId}`,
      data: [],
      pickup: line.fulfillment,
    };
    group.data.push(line);
    byStore.set(storeId, group);
  }
  return [...byStore]
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([, group], index) => ({ ...group, endsWithPickupPerson: index === byStore.size - 1 }));
}

/** The store to offer for lines that move to pickup: one that the shopper visits anyway, their own if possible. */
export const getSuggestedStoreFulfillment = (sections: CartSection[], defaultStoreId?: string | null) =>
  (sections.find(({ pickup }) => pickup && pickup.options.storeId === defaultStoreId) ?? sections[0])?.pickup;
