/** The sort choices of a product list, in the order they are offered; the first is the default. */
export const sortingCriteriaOptions = [
  { label: 'Best Match', key: 'BEST_MATCH' },
  { label: 'Most Popular', key: 'MOST_POPULAR' },
  { label: 'Top Rated', key: 'TOP_RATED' },
  { label: 'Price (Low to High)', key: 'PRICE_LOW_HIGH' },
  { label: 'Price (High to Low)', key: 'PRICE_HIGH_LOW' },
  { label: 'Brand (A-Z)', key: 'NAME_A_Z' },
  { label: 'Brand (Z-A)', key: 'NAME_Z_A' },
] as const;
