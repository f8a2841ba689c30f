import type { CategoryFilter } from '@client/contract/catalog/search';
import { firstValueFrom } from 'rxjs';
import { actions as garage } from '../store/garage';
import { actions } from '../store/search';
import { startApp } from '../thunks/thunkFixture';
import { RefinementPreferencesBuilder } from './RefinementPreferencesBuilder';
import { RefinementService } from './RefinementService';
import { SearchService } from './SearchService';

const vehicle = { id: '7', type: '3', year: '2017', make: 'HONDA', model: 'ACCORD', engine: 'L4' };
const sub = (id: string, label: string) => ({ id, label, value: `path-${id}`, count: 3 });
const categoryFilter = {
  id: 'variant_categoryPath',
  filterField: 'categories_uFilter',
  filters: [
    { id: '2', label: 'brakes', count: 3, values: [sub('22', 'pads'), sub('21', 'Discs')] },
    { id: '1', label: 'Air', count: 3, values: [] },
  ],
} as unknown as CategoryFilter;

it('searches with the filters that still count, for the vehicle of the garage', async () => {
  const app = await startApp();
  app.dispatch(garage.getGarage.success({ vehicles: [vehicle], defaultVehicleId: '7' }));
  const preferences = new RefinementPreferencesBuilder()
    .updateActiveFacetFilters([{ key: 'brand', value: 'Acme', id: 'Acme' }])
    .updateActiveCategoryFilters([
      { topId: '2', subId: '22', value: 'path-of-the-link' },
      { topId: '9', subId: '99', value: 'path-99' },
      { topId: '8', subId: '88' },
    ])
    .build();
  app.respond({ 'GET /search': { products: [], usedVehicle: {} } });
  await firstValueFrom(
    SearchService.search({ searchPhrase: 'pads', upc: '1' }, { ...preferences, categoryFilter }, 10),
  );
  const [request] = app.server.requests.filter(({ url }) => url === '/search');
  expect(request?.params).toMatchObject({
    term: 'pads',
    offset: 10,
    order: 'BEST_MATCH',
    zipCode: '11111',
    vehicle,
    autoCorrectResults: { fitmentFilter: true },
    filters: [
      { key: 'brand', value: 'Acme' },
      { key: 'categories_uFilter', value: 'path-22' },
      { key: 'variant_categoryPath', value: 'path-99' },
    ],
  });
});

it('limits searches to the vehicle again a day after the user has switched that off', async () => {
  const tenOClock = new Date(2026, 0, 10, 10).getTime();
  jest.useFakeTimers({ now: tenOClock });
  const app = await startApp();
  const isOn = () => app.getState().search.filterByVehicle.enabled;
  app.dispatch(actions.updateFilterByVehicle({ enabled: false }));
  const stop = SearchService.initialize();
  jest.setSystemTime(new Date(2026, 0, 11, 10));
  jest.advanceTimersByTime(0);
  expect(isOn()).toBe(false);
  jest.advanceTimersByTime(5 * 60 * 1000);
  expect(isOn()).toBe(true);
  stop();
  expect(jest.getTimerCount()).toBe(0);
});

it('sorts categories by their labels, whatever their case', () => {
  const labels = RefinementService.sortCategories(categoryFilter.filters).map(({ label, values }) => [
    label,
    ...values.map((each) => each.label),
  ]);
  expect(labels).toEqual([['Air'], ['brakes', 'Discs', 'pads']]);
});
