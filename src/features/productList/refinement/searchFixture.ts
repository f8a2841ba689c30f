import type { CategoryFilter, FacetFilter, ProductSearchResult } from '@client/contract/catalog/search';
import { ProductSearchType } from '@client/contract/catalog/searchEnums';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { fakeProduct, fakeVehicle } from '@test/fakes';
import { startStore } from '@test/startStore';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import type { RefinementPreferences } from '@/core/catalog/searchPreferences';
import { actions } from '@/core/store/garage';

export const accord = fakeVehicle({ id: 'accord' });
export const camry = fakeVehicle({ id: 'camry', year: '2015', make: 'Toyota', model: 'Camry' });

/** Starts a store with these vehicles, the first as the default one. */
export function startWithGarage(...vehicles: UserVehicle[]) {
  const store = startStore();
  store.dispatch(actions.getGarage.success({ vehicles, defaultVehicleId: vehicles[0]?.id }));
  return store;
}

export const fakeFacet = (id: string, displayName: string, values: string[], position = 0): FacetFilter => ({
  id,
  filterField: id,
  facetName: id,
  displayName,
  position,
  values: values.map((value) => ({ value, count: 1 })),
});

export const fakeOption = (key: string, value: string) => ({ key, value, id: value, count: 1 });

export const brakeCategories: CategoryFilter = {
  id: 'variant_categoryPath',
  filterField: 'variant_categoryPath',
  facetName: 'Category',
  displayName: 'Categories',
  position: 2,
  filters: [
    {
      id: '20',
      label: 'Brakes',
      count: 3,
      values: [{ id: '30', label: 'Pads', value: '20|Brakes>30|Pads', count: 3 }],
    },
  ],
};

export const fakeRefinements = (fields: Partial<RefinementPreferences> = {}): RefinementPreferences => ({
  ...new RefinementPreferencesBuilder().build(),
  ...fields,
});

/** "Part 0", "Part 1" and so on, numbered from `first`. */
export const fakeProducts = (count: number, first = 0) =>
  Array.from({ length: count }, (_, index) =>
    fakeProduct({
      id: `${first + index}`,
      partNumber: `P${first + index}`,
      productName: `Part ${first + index}`,
    }),
  );

export const fakeResult = ({
  products = fakeProducts(2),
  ...fields
}: Partial<ProductSearchResult> = {}): ProductSearchResult => ({
  products,
  numberOfProducts: products.length,
  filters: { facets: [] },
  addedFilters: [],
  usedVehicle: {},
  usedEntities: {},
  searchType: ProductSearchType.Regular,
  ...fields,
});
