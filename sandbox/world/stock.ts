import { findProduct, type SeedProduct } from '../seed/products';
import { vary } from '../seed/vary';
import type { World } from './createWorld';

/** Returns the units in stock at a store or, without a store id, at the warehouse. */
export function stockOf(world: World, storeId: string | undefined, productId: string): number {
  const product = findProduct(productId);
  const seeded = !product ? 0 : storeId ? shelfOf(storeId, product) : warehouseOf(product);
  return Math.max(0, seeded - (world.sold.get(keyOf(storeId, productId)) ?? 0));
}

/** Deducts ordered units from the stock. */
export function take(world: World, storeId: string | undefined, productId: string, quantity: number) {
  const key = keyOf(storeId, productId);
  world.sold.set(key, (world.sold.get(key) ?? 0) + quantity);
}

/** Restocks the units of a cancelled order. */
export const restock = (world: World, storeId: string | undefined, productId: string, quantity: number) =>
  take(world, storeId, productId, -quantity);

const keyOf = (storeId: string | undefined, productId: string) => `${storeId ?? 'warehouse'}/${productId}`;

const warehouseOf = ({ stock, isShippable }: SeedProduct) => (stock === 'gone' || !isShippable ? 0 : 99);

function shelfOf(storeId: string, { id, stock, isStorePickable }: SeedProduct) {
  const random = (size: number) => vary(`${storeId} ${id}`, size);
  if (!isStorePickable) return 0;
  switch (stock) {
    case 'many':
      return 6 + random(30);
    case 'few':
      return 1 + random(3);
    case 'somewhere':
      return random(2) * 4;
    default:
      return 0;
  }
}
