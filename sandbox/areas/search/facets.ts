/*
 * Turns found products into the filters a shopper can choose from, and applies the chosen ones. A
 * facet is defined by a function that reads a product's values; the same function serves both for
 * filtering and for counting, so an offered value always selects the products it was counted for.
 * Categories take a separate path, because their values are encoded paths that are compared by
 * their lowest ID only.
 */
import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { CategoryFilter, FacetFilter, FilterOption } from '@client/contract/catalog/search';
import { brandNameOf, type SeedProduct } from '../../seed/products';
import { categoryPathOf, ratingOf } from '../../seed/products/productRecord';

export interface FoundProduct {
  product: SeedProduct;
  relevance: number;
  fitmentStatus?: FitmentStatus;
}

/**
 * Selects the products that fit exactly. Its key is also the ID of the fitment facet, which is how
 * applyFilters finds the right values.
 */
export const fitmentFilter: FilterOption = { key: 'isFitted_uFilter', value: FitmentStatus.Exact };
const categoryField = 'variant_categoryPath';

interface Facet {
  id: string;
  displayName: string;
  description?: string;
  /**
   * A product counts once under each value returned. An empty array keeps it out of the facet, and
   * any filter on the facet then removes it.
   */
  valuesOf: (found: FoundProduct) => string[];
  /** The display order of the values. By default, those with the most products come first. */
  order?: string[];
}

/**
 * Prices are in cents and the bounds are exclusive. The first match wins, so the ranges must stay
 * in ascending order: 2499 is "Under $25", 2500 is "$25 to $50".
 */
const priceRanges: [name: string, below: number][] = [
  ['Under $25', 25_00],
  ['$25 to $50', 50_00],
  ['$50 to $100', 100_00],
  ['$100 and Over', Number.POSITIVE_INFINITY],
];

const generalFacets: Facet[] = [
  {
    id: fitmentFilter.key,
    displayName: 'Vehicle Fitment',
    valuesOf: ({ fitmentStatus }) => (fitmentStatus === FitmentStatus.Exact ? [fitmentStatus] : []),
  },
  {
    id: 'unbxd_DeliveryMethod_uFilter',
    displayName: 'Shipping or Pickup',
    description: 'Select Your Delivery Method',
    valuesOf: ({ product }) => [
      ...(product.isStorePickable ? ['Free In-Store Pickup'] : []),
      ...(product.isShippable ? ['Ship to Home'] : []),
    ],
  },
  { id: 'MFR_uFilter', displayName: 'Brand', valuesOf: ({ product }) => [brandNameOf(product)] },
  {
    id: 'unbxd_REVIEWAVG_uFilter',
    displayName: 'Rating',
    // Rounds down, so an average of 4.7 counts as "4". A product without a score, or with a score
    // of 0, has no value.
    valuesOf: ({ product }) => {
      const { reviewAverageScore } = ratingOf(product);
      return reviewAverageScore ? [String(Math.floor(reviewAverageScore))] : [];
    },
    order: ['1', '2', '3', '4', '5'],
  },
  {
    id: 'unbxd_PRICE_uFilter',
    displayName: 'Price',
    valuesOf: ({ product }) => [priceRanges.find(([, below]) => product.salePrice < below)?.[0] ?? ''],
    order: priceRanges.map(([name]) => name),
  },
  {
    id: 'unbxd_SALE_uFilter',
    displayName: 'Offers',
    valuesOf: ({ product }) => (product.salePrice < product.regularPrice ? ['On Sale'] : []),
  },
];

/**
 * Each run of other characters becomes one underscore: "Pad Material" gives
 * "Pad_Material_uFilter".
 */
const specificationKey = (name: string) => `${name.replace(/\W+/g, '_')}_uFilter`;

/** Builds a facet from one of the products' specifications. */
const specificationFacet = (id: string, displayName = id): Facet => ({
  id,
  displayName,
  // The name can't be recovered from the key, so each name is converted and compared instead.
  valuesOf: ({ product }) =>
    product.specifications.filter(({ name }) => specificationKey(name) === id).map(({ value }) => value),
});

/**
 * A key that isn't a general facet is taken for a specification. If no product has it, the filter
 * leaves nothing.
 */
const findFacet = (key: string) => generalFacets.find(({ id }) => id === key) ?? specificationFacet(key);

/** The specifications that most of the products have are facets too. */
function facetsFor(found: FoundProduct[]): Facet[] {
  const names = count(found.flatMap(({ product }) => product.specifications.map(({ name }) => name)));
  // Strictly more than half: of 10 products, 6 must have the specification.
  const common = names.filter(([, products]) => products > found.length / 2);
  return [...generalFacets, ...common.map(([name]) => specificationFacet(specificationKey(name), name))];
}

/** Products that have one of the chosen values of each facet. */
export function applyFilters(found: FoundProduct[], filters: FilterOption[]): FoundProduct[] {
  // Each distinct key narrows the list once. Values of one key are alternatives, while different
  // keys must all match: two brands and "On Sale" give the reduced products of either brand.
  const keys = [...new Set(filters.map(({ key }) => key))];
  return keys.reduce((left, key) => {
    const values = filters.filter((filter) => filter.key === key).map(({ value }) => value);
    if (key === categoryField) {
      const wanted = values.map(lowestIdOf);
      return left.filter(({ product }) => wanted.includes(lowestIdOf(categoryValueOf(product))));
    }
    const { valuesOf } = findFacet(key);
    return left.filter((entry) => valuesOf(entry).some((value) => values.includes(value)));
  }, found);
}

/**
 * Builds a result's facets. Each counts the products that pass the other facets' filters, so that more of its
 * own values can be selected. With `selectedOnly`, a facet with a selection lists only the selected values.
 */
export function offerFacets(
  found: FoundProduct[],
  filters: FilterOption[],
  { selectedOnly }: { selectedOnly: boolean },
): FacetFilter[] {
  return facetsFor(found).flatMap(({ valuesOf, order, ...facet }, index): FacetFilter[] => {
    const isSelected = (value: string) =>
      filters.some((filter) => filter.key === facet.id && filter.value === value);
    const left = applyFilters(
      found,
      filters.filter(({ key }) => key !== facet.id),
    );
    const values = count(left.flatMap(valuesOf))
      .map(([value, count]) => ({ value, count }))
      .filter(
        ({ value }) => !selectedOnly || isSelected(value) || !filters.some(({ key }) => key === facet.id),
      );
    // Replaces the order by frequency, so that ratings and prices appear as a scale.
    if (order) values.sort((one, other) => order.indexOf(one.value) - order.indexOf(other.value));
    // A value that all products share is useless as a filter.
    const isIdle =
      index >= generalFacets.length && values.length < 2 && !values.some(({ value }) => isSelected(value));
    // General facets stay even with a single value, such as "On Sale". Dropped facets still use up
    // their index, so positions can have gaps.
    if (values.length === 0 || isIdle) return [];
    return [
      {
        ...facet,
        filterField: facet.id,
        facetName: facet.id.replace(/_uFilter$/, ''),
        position: index + 1,
        values,
      },
    ];
  });
}

/**
 * Groups the lowest categories under their top category. The category filter itself is left out of
 * the count, so that the other categories remain on offer.
 */
export function offerCategories(found: FoundProduct[], filters: FilterOption[]): CategoryFilter {
  const left = applyFilters(
    found,
    filters.filter(({ key }) => key !== categoryField),
  );
  const top = new Map<string, CategoryFilter['filters'][number]>();
  for (const [value, count] of countValues(left)) {
    // Reads the first and third steps and skips the middle one: the ID "C15680" with "Brakes",
    // then "15694-brake-pads" with "Brake Pads".
    const [, [topId = '', topLabel = ''] = [], [id = '', label = ''] = []] = value
      .split('>')
      .map((step) => step.split('|'));
    // Top categories appear in the order in which they are first met, so the one with the most
    // frequent lowest category leads, even if another has a higher sum.
    const category = top.get(topId) ?? { id: topId, label: topLabel, count: 0, values: [] };
    category.count += count;
    category.values.push({ id, label, value, count });
    top.set(topId, category);
  }
  return {
    id: categoryField,
    filterField: categoryField,
    facetName: 'categoryPath',
    displayName: 'Category',
    description: 'Select Category',
    position: 0,
    filters: [...top.values()],
  };
}

const countValues = (found: FoundProduct[]) => count(found.map(({ product }) => categoryValueOf(product)));

/** "C15680|Brakes>C15694|Brake Pads & Shoes>15694-brake-pads|Brake Pads": the highest and the two lowest categories. */
function categoryValueOf(product: SeedProduct) {
  // A path of two categories repeats its first one, which keeps the three steps that lowestIdOf
  // and offerCategories rely on.
  const path = categoryPathOf(product);
  return [path[0], ...path.slice(-2)].map((category) => `${category?.id}|${category?.name}`).join('>');
}

const lowestIdOf = (categoryValue: string) => categoryValue.split('>')[2]?.split('|')[0];

/** How often each text occurs, the most frequent first. */
function count(texts: string[]): [text: string, count: number][] {
  const counts = new Map<string, number>();
  for (const text of texts) counts.set(text, (counts.get(text) ?? 0) + 1);
  // Texts with equal counts stay in the order in which they first occurred.
  return [...counts].sort(([, one], [, other]) => other - one);
}
