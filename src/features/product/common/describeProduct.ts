import type { BasicProductInfoWithOldPrice } from '@client/contract/catalog/product';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';

/** Describes a product for the events that report a viewed list or a selected item. */
export const describeProduct = (
  product: BasicProductInfoWithOldPrice,
  getPrice?: (productId: string) => ProductPriceAsyncState,
) => ({
  productId: product.id,
  productName: product.productName,
  productBrand: product.manufacturerName,
  productCategory: product.category,
  categoryPathsNames: product.categoryPathsNames,
  productPrice: getPrice?.(product.id).item?.unitPrice,
});
