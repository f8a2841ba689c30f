import type { OilBundleRefinementOptionsResponse } from '@client/contract/catalog/oilBundle';
import type { OilBundleFilters, OilFilterOption, OilUrlFilters } from '@/core/navigation/routeParams';
import { constructUri } from '@/core/texts/urlUtils';

type Offered = Pick<OilBundleRefinementOptionsResponse, 'viscosities' | 'brands' | 'types'>;

export const noFilters: OilBundleFilters = { weights: [], brands: [], types: [] };

const toOption = (value: string, id: string): OilFilterOption => ({ value, id, key: id });

const transformWeightToFilter = (viscosities: Offered['viscosities'] = []) =>
  viscosities.map((viscosity) => toOption(viscosity, viscosity));

const transformBrandToFilter = (brands: Offered['brands'] = []) =>
  brands.map(({ brandName, brandRegex, brandImage }) => ({
    ...toOption(brandName, brandRegex),
    imageUrl: constructUri(brandImage),
  }));

const transformTypeToFilter = (types: Offered['types'] = []) =>
  types.map(({ typeName, typeRegex }) => toOption(typeName, typeRegex));

/** All digits read as one number, which orders weights from thin to thick: 0W20, 5W20, 5W30, 10W30. */
const rankOf = ({ value }: OilFilterOption) => Number(value.replace(/\D/g, ''));

/** What the shopper can choose from, in the order shown. */
export const toFilterOptions = ({ viscosities, brands, types }: Offered): OilBundleFilters => ({
  weights: transformWeightToFilter(viscosities).sort((one, other) => rankOf(one) - rankOf(other)),
  brands: transformBrandToFilter(brands),
  types: transformTypeToFilter(types),
});

/** The choice that the refinement starts from: an earlier one, else the options that a link names. */
export function getInitialChoice(
  options: OilBundleFilters,
  selectedFilters: OilBundleFilters | undefined,
  urlSelectedFilters: OilUrlFilters | undefined,
): OilBundleFilters {
  const earlier = { ...noFilters, ...selectedFilters };
  if (Object.values(earlier).some((list) => list.length > 0)) return earlier;
  const linked = (facet: keyof OilBundleFilters) =>
    options[facet].filter(({ key }) => urlSelectedFilters?.[facet].includes(key.toLowerCase()));
  return { weights: linked('weights'), brands: linked('brands'), types: linked('types') };
}
