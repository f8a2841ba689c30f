/*
 * Reports how many of each requested product each requested store has, with a status derived from
 * that number. The handler drops unknown products and stores, then builds a map from store to
 * product, calling availabilityOf for each pair.
 */
import {
  type ProductAvailability,
  ProductAvailabilityRequestSchema,
  type ProductsAvailability,
} from '@client/contract/catalog/availability';
import { ProductAvailabilityStatus } from '@client/contract/catalog/availabilityEnums';
import type { FastifyInstance } from 'fastify';
import { readInput } from '../hosts/readInput';
import { findProduct } from '../seed/products';
import { findStore } from '../seed/stores';
import type { World } from '../world/createWorld';
import { stockOf } from '../world/stock';

/** Routes for store inventory. */
export function inventoryArea(api: FastifyInstance) {
  api.get('/inventory', ({ query, world }): ProductsAvailability => {
    const { productIds, storeIds } = readInput(ProductAvailabilityRequestSchema, query, 'query');
    // Accepts an array or a comma-separated string: "1,2" becomes two ids. Ids that match no
    // product are left out of the reply instead of causing an error.
    const skus = (Array.isArray(productIds) ? productIds : productIds.split(',')).filter(findProduct);
    const shelvesOf = (storeId: string) =>
      Object.fromEntries(skus.map((sku) => [sku, availabilityOf(world, storeId, sku)]));
    // Unknown stores are left out as well, so the map may be empty.
    return {
      stores: Object.fromEntries(
        storeIds.filter(findStore).map((storeId) => [storeId, { products: shelvesOf(storeId) }]),
      ),
    };
  });
}

function availabilityOf(world: World, storeId: string, productId: string): ProductAvailability {
  const quantity = stockOf(world, storeId, productId);
  if (quantity > 0) return { quantity, status: ProductAvailabilityStatus.InStock };
  // Without stock, a product that can be picked up in stores is OutOfStock; any other is
  // NotAtStore.
  const isCarried = findProduct(productId)?.isStorePickable;
  return { quantity, status: ProductAvailabilityStatus[isCarried ? 'OutOfStock' : 'NotAtStore'] };
}
