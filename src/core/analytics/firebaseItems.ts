import type { PromoCode } from '@client/contract/commerce/cart';
import type { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fulfillmentLocationLabels } from './trackingNames';

/** The fields of a cart line that events use. */
export interface TrackedOrderItem {
  orderItemId: string;
  productId: string;
  productName: string;
  manufacturerName: string;
  category?: string;
  factoryDirectOrder: boolean;
  fulfillment: { mode: FulfillmentMode };
  quantity: number;
  /** Per unit, like the other prices. */
  salePrice: number;
  coreCharge: number;
  promoCodes: Pick<PromoCode, 'code'>[];
}

/** The category paths of a product: each has the names from the top level down. */
export type CategoryPathsNames = string[][];

/** By product id. */
export type CategoryPathsByProduct = Partial<Record<string, CategoryPathsNames>>;

/** The server may leave out a product's name or brand. */
interface ProductDescription {
  id: string;
  name?: string;
  brand?: string;
  category?: string;
  categoryPathsNames?: CategoryPathsNames;
}

type StockText = 'in stock' | 'out of stock' | 'not applicable' | 'unknown';

/** Whether a product can be picked up, delivered the same day, shipped home, and ordered from the factory. */
export type TrackedAvailability = Record<'ISPU' | 'SDHD' | 'STH' | 'FDO', StockText>;

/** The fields that all items of Firebase events begin with. */
export function describeProduct({ id, name, brand, category, categoryPathsNames }: ProductDescription) {
  return {
    item_id: id.toLowerCase(),
    item_name: name?.toLowerCase(),
    item_brand: brand?.toLowerCase(),
    item_category: category?.toLowerCase(),
    ...describeCategoryLevels(category, categoryPathsNames),
  };
}

/** Returns `item_category2` to `item_category5`, from the longest path of the product's category. */
function describeCategoryLevels(category: string | undefined, paths: CategoryPathsNames = []) {
  const longest = paths
    .map((path) => [...new Set(path)])
    .filter(([top]) => top === category)
    .reduce((best, path) => (path.length > best.length ? path : best), []);
  const levels = longest.slice(1, 5);
  return Object.fromEntries(levels.map((name, index) => [`item_category${index + 2}`, name.toLowerCase()]));
}

export function transformOrderItemsForTracking(
  orderItems: TrackedOrderItem[],
  categoryPathsNames?: CategoryPathsByProduct,
) {
  return orderItems.map((item) => ({
    ...describeProduct({
      id: item.productId,
      name: item.productName,
      brand: item.manufacturerName,
      category: item.category,
      categoryPathsNames: categoryPathsNames?.[item.productId],
    }),
    location_id: getLocationLabel(item),
    price: item.salePrice,
    quantity: item.quantity,
  }));
}

export const getLocationLabel = (item: {
  factoryDirectOrder?: boolean;
  fulfillment: { mode: FulfillmentMode };
}): string => fulfillmentLocationLabels[item.factoryDirectOrder ? 'FDO' : item.fulfillment.mode];

export const constructItemVariant = (availability: TrackedAvailability | undefined): string | undefined =>
  availability &&
  `bopis - ${availability.ISPU} | sdhd - ${availability.SDHD} | sth - ${availability.STH} | fdo - ${availability.FDO}`;
