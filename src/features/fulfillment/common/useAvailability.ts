import { ProductAvailabilityStatus } from '@client/contract/catalog/availabilityEnums';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { getProductId, isOrderItem } from '@/core/orders/cartLines';
import { getPartialOrderItems, getStoreShippedItemQuantities } from '@/core/store/cart';
import { useQuery } from '@/core/streams/useQuery';
import { getStoreId } from './fulfillmentUtils';

/** A product or a cart line. */
export type StockedItem =
  { id: string } | Pick<PartialOrderItem, 'orderItemId' | 'productId' | 'fulfillment'>;

/** With `countCart`, the store must also cover what the cart already holds for pickup there. */
export type IsProductAvailable = (
  item: StockedItem,
  storeId: string,
  quantity: number,
  countCart?: boolean,
) => boolean;

type Ids = string | readonly string[];

const logFailure = (error: Error): void => logger.warn('useAvailability: Cannot load the stock', error);

/**
 * The stock of products at stores. Until it has been loaded, nothing counts as available. Lists are compared by content, so
 * they need no memoizing.
 */
export function useAvailability(productIds: Ids, storeIds: Ids = [], onError = logFailure) {
  const { data: stock, loading: isLoading } = useQuery(
    (query) => APIClient.product.getProductsAvailability(query),
    { productIds: [productIds].flat(), storeIds: [storeIds].flat() },
    onError,
  );
  const pickupQuantities = useSelector(getStoreShippedItemQuantities);
  const cartLines = useSelector(getPartialOrderItems);

  const isProductAvailable = useCallback<IsProductAvailable>(
    (item, storeId, quantity, countCart = false) => {
      const productId = getProductId(item);
      const entry = stock?.stores[storeId]?.products[productId];
      const inStock = entry?.status === ProductAvailabilityStatus.InStock ? entry.quantity : 0;
      if (!countCart) return quantity <= inStock;
      const inCart = pickupQuantities[storeId]?.[productId] ?? 0;
      return inCart - getOwnQuantity(item, storeId, cartLines) + quantity <= inStock;
    },
    [stock, pickupQuantities, cartLines],
  );
  return { isLoading, isProductAvailable };
}

/** The store stock that a cart line itself uses: the requested quantity replaces it. */
function getOwnQuantity(item: StockedItem, storeId: string, cartLines: PartialOrderItem[]): number {
  if (!isOrderItem(item) || getStoreId(item.fulfillment) !== storeId) return 0;
  const { orderItemId } = item;
  const line = cartLines.find((candidate) => candidate.orderItemId === orderItemId);
  if (!line) logger.warn('useAvailability: Cannot find partial order item by id', { orderItemId });
  return line?.quantity ?? 0;
}
