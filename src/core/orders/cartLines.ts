// Much of the app takes a cart line or a product. These tell them apart by the fields that a record has, not by their
// values.

interface WithOrderItemId {
  orderItemId: string;
}

/** Whether the item is a cart or order line rather than a product. */
export const isOrderItem = <Item extends object>(item: Item): item is Extract<Item, WithOrderItemId> =>
  'orderItemId' in item;

type ItemOrProduct = (WithOrderItemId & { productId: string }) | { id: string };

export const getProductId = (item: ItemOrProduct): string => (isOrderItem(item) ? item.productId : item.id);

export const getOrderItemId = (item: ItemOrProduct): string | undefined =>
  isOrderItem(item) ? item.orderItemId : undefined;

/** Whether the record has the full product details. */
export const isExtendedProduct = <Item extends object>(
  product: Item,
): product is Extract<Item, { factoryDirectOrder: boolean }> => 'factoryDirectOrder' in product;
