import type { ProductPriceWithDiscountInfo } from '@client/contract/catalog/price';

/** What a screen knows so far of a product's current price. */
export interface ProductPriceAsyncState {
  /** The product's id. */
  id: string;
  loading: boolean;
  error?: unknown;
  item?: ProductPriceWithDiscountInfo;
}
