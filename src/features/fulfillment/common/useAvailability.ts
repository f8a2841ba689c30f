import type { ProductsAvailability } from '@client/contract/catalog/availability';
import { ProductAvailabilityStatus } from '@client/contract/catalog/availabilityEnums';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { useCallback, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { catchError, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { getProductId, isOrderItem } from '@/core/orders/cartLines';
import { getPartialOrderItems, getStoreShippedItemQuantities } from '@/core/store/cart';
import { getStoreId } from './fulfillmentUtils';
import { retryOnStorePick } from './storePicks';

/** A product or a cart line. */
export type StockedItem =
  { id: string } | Pick<PartialOrderItem, 'orderItemId' | 'productId' | 'fulfillment'>;

/**
 * Undefined when the stock could not be loaded. With `countCart`, the store must also cover what the cart already holds
 * for pickup there.
 */
export type IsProductAvailable = (
  item: StockedItem,
  storeId: string,
  quantity: number,
  countCart?: boolean,
) => boolean | undefined;

type Ids = string | readonly string[] | undefined;

const logFailure = (error: Error): void => logger.warn('useAvailability: Cannot load the stock', error);

/** The stock of products at stores. Lists are compared by content, so they need no memoizing. */
export function useAvailability(productIds: Ids, storeIds: Ids, onError = logFailure) {
  const { stock, isLoading, hasFailed } = useStock(productIds, storeIds, onError);
  const pickupQuantities = useSelector(getStoreShippedItemQuantities);
  const cartLines = useSelector(getPartialOrderItems);

  const isProductAvailable = useCallback<IsProductAvailable>(
    (item, storeId, quantity, countCart = false) => {
      if (hasFailed) return undefined;
      const productId = getProductId(item);
      const entry = stock?.stores[storeId]?.products[productId];
      const inStock = entry?.status === ProductAvailabilityStatus.InStock ? entry.quantity : 0;
      if (!countCart) return quantity <= inStock;
      const inCart = pickupQuantities[storeId]?.[productId] ?? 0;
      return inCart - getOwnQuantity(item, storeId, cartLines) + quantity <= inStock;
    },
    [stock, hasFailed, pickupQuantities, cartLines],
  );
  return { isLoading, isProductAvailable };
}

/** Without `stock` the request has failed. */
type StockResponse = { products: string; stores: string; stock?: ProductsAvailability };

const joinIds = (ids: Ids) => (typeof ids === 'string' ? ids : (ids ?? []).join());

/** The last response stays in use while the next one loads. */
function useStock(productIds: Ids, storeIds: Ids, onError: (error: Error) => void) {
  const [products, stores] = [joinIds(productIds), joinIds(storeIds)];
  // A response carries its query, so that the render that changes the ids is already loading.
  const [response, setResponse] = useState<StockResponse | undefined>(undefined);

  useEffect(() => {
    if (!products || !stores) return undefined;
    const subscription = APIClient.product
      .getProductsAvailability({ productIds: products.split(','), storeIds: stores.split(',') })
      .pipe(
        catchError((error, load$) => {
          onError(error);
          const retry$ = load$.pipe(tap({ subscribe: () => setResponse(undefined) }));
          return retryOnStorePick(retry$, undefined);
        }),
      )
      .subscribe((stock) => setResponse({ products, stores, stock }));
    return () => subscription.unsubscribe();
  }, [products, stores, onError]);

  // Undefined products are still to come; an empty list has nothing to wait for.
  if (!products || !stores) return { isLoading: !!stores && productIds === undefined };
  return {
    stock: response?.stock,
    hasFailed: !!response && !response.stock,
    isLoading: response?.products !== products || response.stores !== stores,
  };
}

/** The store stock that a cart line itself uses: the requested quantity replaces it. */
function getOwnQuantity(item: StockedItem, storeId: string, cartLines: PartialOrderItem[]): number {
  if (!isOrderItem(item) || getStoreId(item.fulfillment) !== storeId) return 0;
  const { orderItemId } = item;
  const line = cartLines.find((candidate) => candidate.orderItemId === orderItemId);
  if (!line) logger.warn('useAvailability: Cannot find partial order item by id', { orderItemId });
  return line?.quantity ?? 0;
}
