/*
 * Orders found products by one of the contract's sort keys. `sortProducts` looks up a comparison
 * in `orders`, and these share small building blocks, with the descending price and name orders
 * made by swapping the arguments. Ties keep their incoming order, as `sort` is stable.
 */
import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { ProductOrderKey } from '@client/contract/catalog/product';
import { brandNameOf } from '../../seed/products';
import { ratingOf } from '../../seed/products/productRecord';
import type { FoundProduct } from './facets';

type Compare = (one: FoundProduct, other: FoundProduct) => number;

/** Ranks exact fits first, and products that don't fit last. */
const fitmentRank = ({ fitmentStatus }: FoundProduct) =>
  [FitmentStatus.Exact, undefined, FitmentStatus.Partial, FitmentStatus.DoesNotFit].indexOf(fitmentStatus);

const byPopularity: Compare = (one, other) => other.product.popularity - one.product.popularity;
const byPrice: Compare = (one, other) => one.product.salePrice - other.product.salePrice;
const byBrand: Compare = (one, other) => brandNameOf(one.product).localeCompare(brandNameOf(other.product));
const byRating: Compare = (one, other) => {
  const [first, second] = [ratingOf(one.product), ratingOf(other.product)];
  return second.reviewAverageScore - first.reviewAverageScore || second.reviewsCount - first.reviewsCount;
};

const orders: Record<ProductOrderKey, Compare> = {
  // A zero from one step hands over to the next: relevance, then fitment, then popularity. Unknown
  // fitment ranks between exact and partial.
  BEST_MATCH: (one, other) =>
    other.relevance - one.relevance || fitmentRank(one) - fitmentRank(other) || byPopularity(one, other),
  MOST_POPULAR: byPopularity,
  TOP_RATED: byRating,
  PRICE_LOW_HIGH: byPrice,
  PRICE_HIGH_LOW: (one, other) => byPrice(other, one),
  NAME_A_Z: byBrand,
  NAME_Z_A: (one, other) => byBrand(other, one),
};

/**
 * The copy protects the caller's list, which `sort` would reorder in place.
 */
export const sortProducts = (found: FoundProduct[], order: ProductOrderKey) => [...found].sort(orders[order]);
