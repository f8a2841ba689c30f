/*
 * Looks up a product and checks that it can be bought with the requested fulfillment. The checks
 * go from the product's existence to its online sale to the conditions of the chosen mode, and the
 * first one that fails throws an ApiError.
 */
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import {
  BadRequestError,
  InvalidAddressError,
  ItemNotBuyableError,
  ItemNotShippableError,
  MissingProductError,
} from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { findProduct, type SeedProduct } from '../seed/products';
import { findStore } from '../seed/stores';
import { findAddress } from './addressBook';
import type { User } from './User';

/** Returns the product. Throws if the user can't buy it, or not with this fulfillment. */
export function getForSale({ addressBook }: User, productId: string, fulfillment: Fulfillment): SeedProduct {
  const product = findProduct(productId);
  if (!product) throw new ApiError(MissingProductError, `There is no product ${productId}.`, { productId });
  const { partNumber, productName, isBuyable, isShippable, isStorePickable } = product;
  if (!isBuyable)
    throw new ApiError(ItemNotBuyableError, `${productName} is not sold online.`, { partNumber });
  if (fulfillment.mode === FulfillmentMode.HomeShipping) {
    if (!isShippable)
      throw new ApiError(ItemNotShippableError, `${productName} cannot be shipped.`, { partNumber });
    // Both the options and the address id may be absent for home shipping. Only an id that is
    // given but not in the address book is refused.
    const addressId = fulfillment.options?.preferredAddressId;
    if (addressId && !findAddress(addressBook, addressId))
      throw new ApiError(InvalidAddressError, `There is no address ${addressId}.`);
    return product;
  }
  // Store pickup and same-day delivery both get here, so a same-day item must be store pickable
  // too, and its storeId must be known.
  if (!isStorePickable) throw new ApiError(BadRequestError, `No store has ${productName}.`);
  if (!findStore(fulfillment.options.storeId)) {
    throw new ApiError(BadRequestError, `There is no store ${fulfillment.options.storeId}.`);
  }
  return product;
}
