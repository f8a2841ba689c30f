import type { ProductPriceWithDiscountInfo } from '@client/contract/catalog/price';

/** The loading state of a product's current price. */
export interface ProductPriceAsyncState {
  /** The product's id. */
  id: string;
  loading: boolean;
  error?: unknown;
  item?: ProductPriceWithDiscountInfo;
}
