import { startStore } from '@test/startStore';
import { actions as garage } from '../store/garage';
import { actions as search } from '../store/search';
import { defaultSortingCriteria, RefinementPreferencesBuilder } from './RefinementPreferencesBuilder';
import type { RefinementPreferences } from './searchPreferences';

const option = (key: string, value: string) => ({ key, value, id: value });
const [fits, brand, rating] = [
  option('isFitted_uFilter', 'Exact Fit'),
  option('brand', 'Acme'),
  option('rating', '4'),
];
const brakes = { topId: '1', subId: '2' };

let store: ReturnType<typeof startStore>;
let preferences: RefinementPreferences;

beforeEach(() => {
  store = startStore();
  store.dispatch(garage.getGarage.success({ vehicles: [], defaultVehicleId: '7' }));
  preferences = {
    ...RefinementPreferencesBuilder.getDefaultRefinementPreferences(),
    activeFacetFilters: [fits, brand],
    promotedFacetFilters: [rating],
    activeCategoryFilters: [brakes],
  };
});

it('begins with the default vehicle, and with what the server may correct', () => {
  expect(new RefinementPreferencesBuilder().build()).toEqual({
    facetFilters: [],
    promotedFacetFilters: [],
    activeFacetFilters: [],
    activeCategoryFilters: [],
    activeVehicleIdFilter: '7',
    awaitsGarage: false,
    autoCorrectResults: { spellingSuggestion: true, vehicleSwitching: true, fitmentFilter: true },
    productSortingCriteria: defaultSortingCriteria,
  });
});

it.each<[string, (builder: RefinementPreferencesBuilder) => unknown, object]>([
  [
    'replaces filters',
    (b) => b.updateActiveFacetFilters([]),
    { activeFacetFilters: [], promotedFacetFilters: [] },
  ],
  [
    'removes a value, of the promoted ones too, and keeps the server from adding it again',
    (b) => b.removeActiveFacetFilter('4'),
    {
      activeFacetFilters: [fits, brand],
      promotedFacetFilters: [],
      autoCorrectResults: { spellingSuggestion: true, vehicleSwitching: true, fitmentFilter: false },
    },
  ],
  ['removes a category', (b) => b.removeActiveCategoryFilter(brakes), { activeCategoryFilters: [] }],
  [
    'clears what is selected',
    (b) => b.clearFilters(),
    {
      activeFacetFilters: [],
      promotedFacetFilters: [],
      activeCategoryFilters: [],
      activeVehicleIdFilter: '7',
    },
  ],
  [
    'takes the default vehicle for none',
    (b) => b.updateActiveVehicleIdFilter('8').updateActiveVehicleIdFilterWithFallback(undefined),
    { activeVehicleIdFilter: '7' },
  ],
])('%s', (_, change, expected) => {
  const before = structuredClone(preferences);
  const changed = new RefinementPreferencesBuilder(preferences).tap(change).build();
  expect(changed).toMatchObject(expected);
  expect(preferences).toEqual(before);
});

it('keeps the identity of lists that no call touches', () => {
  const changed = new RefinementPreferencesBuilder(preferences).clearFitmentFacetFilters().build();
  expect(changed.activeCategoryFilters).toBe(preferences.activeCategoryFilters);
  expect(changed.activeFacetFilters).not.toBe(preferences.activeFacetFilters);
});

it('leaves out the vehicle while searches are not limited to it', () => {
  store.dispatch(search.updateFilterByVehicle({ enabled: false }));
  const { activeVehicleIdFilter, activeFacetFilters, promotedFacetFilters } =
    new RefinementPreferencesBuilder({
      ...preferences,
      promotedFacetFilters: [fits],
    }).build();
  expect(activeVehicleIdFilter).toBeUndefined();
  expect([activeFacetFilters, promotedFacetFilters]).toEqual([[brand], [fits]]);
});
