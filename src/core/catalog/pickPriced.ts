import type { ProductPriceWithDiscountInfo } from '@client/contract/catalog/price';
import type { CurrentPrice } from '@client/services/catalog/ProductPricingService';

/** Leaves out the prices without an amount. A product that has only a sale price isn't on sale. */
export const pickPriced = (prices: readonly CurrentPrice[]): ProductPriceWithDiscountInfo[] =>
  prices.flatMap(({ unitPrice, regularRetail, ...price }) =>
    typeof unitPrice === 'number' ? [{ ...price, unitPrice, regularRetail: regularRetail ?? unitPrice }] : [],
  );
