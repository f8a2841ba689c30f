import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import {
  BadRequestError,
  ItemNotBuyableError,
  ItemNotShippableError,
  MissingProductError,
} from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { findProduct, type SeedProduct } from '../seed/products';
import { findStore } from '../seed/stores';

/** Returns the product. Throws if it is not for sale, or not with this fulfillment. */
export function getForSale(productId: string, fulfillment: Fulfillment): SeedProduct {
  const product = findProduct(productId);
  if (!product) throw new ApiError(MissingProductError, `There is no product ${productId}.`, { productId });
  const { partNumber, productName, isBuyable, isShippable, isStorePickable } = product;
  if (!isBuyable)
    throw new ApiError(ItemNotBuyableError, `${productName} is not sold online.`, { partNumber });
  if (fulfillment.mode === FulfillmentMode.HomeShipping) {
    if (isShippable) return product;
    throw new ApiError(ItemNotShippableError, `${productName} cannot be shipped.`, { partNumber });
  }
  if (!isStorePickable) throw new ApiError(BadRequestError, `No store has ${productName}.`);
  if (!findStore(fulfillment.options.storeId)) {
    throw new ApiError(BadRequestError, `There is no store ${fulfillment.options.storeId}.`);
  }
  return product;
}
