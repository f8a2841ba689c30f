import type { FacetFilter, FilterOption } from '@client/contract/catalog/search';
import { logger } from '@/core/api/logger';
import type { FacetFilterOption } from '@/core/catalog/searchPreferences';

/** The facet of the review average. Its values are star counts. */
export const reviewAverageKey = 'unbxd_REVIEWAVG_uFilter';

/** Options by the id of their facet. A `Map`, because the order of the facets counts and an id may look like a number. */
export type OptionsByFacet = ReadonlyMap<string, FacetFilterOption[]>;

export const toOptionsByFacet = (facetFilters: FacetFilter[]): OptionsByFacet =>
  new Map(
    facetFilters.map(({ id: key, values }) => [
      key,
      values.map(({ value, count }) => ({ value, count, key, id: value })),
    ]),
  );

/** Turns a filter that the search engine added into an option, if the facets offer it. */
export function upgradeRawFilterOption(
  facets: FacetFilter[],
  rawFilterOption: FilterOption,
): FacetFilterOption | undefined {
  const { key, value } = rawFilterOption;
  const facet = facets.find(({ id }) => id === key);
  if (!facet) {
    logger.warn('Missing facet filter for raw filter option', { rawFilterOption });
    return undefined;
  }
  const offered = facet.values.find((candidate) => candidate.value === value);
  if (!offered) {
    logger.warn('Missing facet value for raw filter option', { rawFilterOption });
    return undefined;
  }
  return { id: value, key, value, count: offered.count };
}

/** The stars that an option of the review average stands for; 0 when its value is not a number. */
export const getStarCount = ({ value }: FacetFilterOption): number => Number(value) || 0;
