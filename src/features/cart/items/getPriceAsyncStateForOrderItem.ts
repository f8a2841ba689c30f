import type { OrderItem } from '@client/contract/commerce/cart';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';

/** Returns a cart line's price in the form that product price components take. */
export const getPriceAsyncStateForOrderItem = ({
  orderItemId,
  salePrice,
  coreCharge,
  regularPrice,
}: Pick<OrderItem, 'orderItemId' | 'salePrice' | 'coreCharge' | 'regularPrice'>): ProductPriceAsyncState => ({
  id: orderItemId,
  error: undefined,
  loading: false,
  item: { id: orderItemId, unitPrice: salePrice, corePrice: coreCharge, regularRetail: regularPrice },
});
