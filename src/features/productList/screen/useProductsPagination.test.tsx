import type { ProductSearchResult } from '@client/contract/catalog/search';
import { UserType } from '@client/contract/customer/userEnums';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { Garage } from '@client/contract/vehicles/garage';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { startStore } from '@test/startStore';
import { act, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { asapScheduler, firstValueFrom, type Observable, observeOn, of, Subject, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { SearchService } from '@/core/catalog/SearchService';
import type { RefinementPreferences, SearchPreferences } from '@/core/catalog/searchPreferences';
import { actions as garageActions } from '@/core/store/garage';
import { actions as storeActions } from '@/core/store/stores';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { GarageService } from '@/core/thunks/GarageService';
import { getGarage } from '@/core/thunks/garageActions';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import {
  accord,
  camry,
  fakeFacet,
  fakeOption,
  fakeProducts,
  fakeRefinements,
  fakeResult,
  startWithGarage,
} from '../refinement/searchFixture';
import { type PaginationOptions, useProductsPagination } from './useProductsPagination';

type SearchResponse = Partial<ProductSearchResult> | Observable<ProductSearchResult>;

const topRated = { label: 'Top Rated', key: 'TOP_RATED' } as const;
const ace = fakeOption('brand', 'Ace');
const vehicles = [accord, camry];

type Options = PaginationOptions & { refinementPreferences?: RefinementPreferences };

function useScreen(options: Options) {
  const [opened] = useState(() => ({
    searchPreferences: { searchPhrase: 'pads' },
    refinementPreferences: fakeRefinements(),
  }));
  return useProductsPagination({ ...opened, ...options });
}

function Probe({ options, renders }: { options: Options; renders: ReturnType<typeof useScreen>[] }) {
  renders.push(useScreen(options));
  return null;
}

/**
 * Opens a list. As the server does, a result names the vehicle that was sent, unless the response has
 * another.
 */
async function open(
  respond: (search: SearchPreferences, offset: number) => SearchResponse = () => ({}),
  {
    garage = of({ vehicles, defaultVehicleId: accord.id }),
    knownVehicles = vehicles,
    ...options
  }: Options & { garage?: Observable<Garage>; knownVehicles?: typeof vehicles } = {},
) {
  const store = startWithGarage(...knownVehicles);
  if (knownVehicles.length === 0) store.dispatch(garageActions.cleanGarageState());
  jest.spyOn(APIClient.garage, 'getGarage').mockReturnValue(garage);
  const searches: string[] = [];
  jest.spyOn(SearchService, 'search').mockImplementation((search, refinements, offset = 0) => {
    const { activeVehicleIdFilter: vehicleId, productSortingCriteria } = refinements;
    const sorting = productSortingCriteria === topRated ? ' top' : '';
    searches.push(`${search.searchPhrase ?? search.searchCategory?.name} ${vehicleId} ${offset}${sorting}`);
    const given = respond(search, offset);
    const usedVehicle = vehicles.find(({ id }) => id === vehicleId) ?? {};
    return 'subscribe' in given ? given : of(fakeResult({ usedVehicle, ...given }));
  });
  const renders: ReturnType<typeof useScreen>[] = [];
  const { navigation, rerender } = render(<Probe options={options} renders={renders} />, { store });
  await act(async () => {});
  const now = () => renders.at(-1) as ReturnType<typeof useScreen>;
  const refine = (fields: Partial<RefinementPreferences>) =>
    act(async () => now().setRefinementPreferences((current) => ({ ...current, ...fields })));
  const openAnew = (refinementPreferences: RefinementPreferences) =>
    rerender(<Probe options={{ ...options, refinementPreferences }} renders={renders} />);
  return { now, refine, renders, searches, store, navigation, openAnew };
}

const track = jest.fn(() => of([]));
beforeEach(() => {
  track.mockClear();
  jest.spyOn(RecommendationService, 'trackEvent').mockImplementation(track);
});

it('pages to the end, by at least ten at a time', async () => {
  const sizes: Record<number, number> = { 0: 7, 10: 12, 22: 3 };
  const { now, searches } = await open((_, offset) => ({
    products: fakeProducts(sizes[offset] ?? 0, offset),
    numberOfProducts: 25,
  }));
  expect(now()).toMatchObject({ isLoading: false, totalProductsCount: 25 });
  for (const _ of [1, 2, 3]) await act(async () => now().loadMore());
  expect(searches).toEqual(['pads accord 0', 'pads accord 10', 'pads accord 22']);
  expect(now()).toMatchObject({ productsPerPage: [7, 12, 3], totalProductsCount: 22 });
  expect(track.mock.calls).toEqual([
    [{ screen: 'APPSEARCH', vehicleId: accord.id, searchPreferences: { searchPhrase: 'pads' } }],
  ]);
});

it('lists a product once that has moved to the next page meanwhile', async () => {
  const { now, searches } = await open((_, offset) => ({
    products: fakeProducts(10, offset && offset - 1),
    numberOfProducts: 20,
  }));
  await act(async () => now().loadMore());
  expect(now().products).toEqual(fakeProducts(19));
  expect(now().totalProductsCount).toBe(19);
  await act(async () => now().loadMore());
  expect(searches).toHaveLength(2);
});

it('writes back what the first page offers without searching again', async () => {
  const facets = [fakeFacet('size', 'Size', ['L'], 2), fakeFacet('brand', 'Brand', ['Ace'], 1)];
  const { now, searches } = await open(() => ({
    filters: { facets },
    addedFilters: [ace, { key: 'colour', value: 'Red' }],
  }));
  expect(now().refinementPreferences).toMatchObject({
    facetFilters: [{ id: 'brand' }, { id: 'size' }],
    promotedFacetFilters: [ace],
  });
  expect(searches).toHaveLength(1);
});

it.each([
  {
    when: 'the phrase names another garage vehicle',
    respond: { usedVehicle: camry },
    garage: undefined,
    expected: ['accord', 'camry'],
  },
  {
    when: 'another device changed the default',
    respond: {},
    garage: of({ vehicles, defaultVehicleId: camry.id }),
    expected: ['camry'],
  },
  {
    when: 'the garage fails',
    respond: {},
    garage: throwError(() => new Error('offline')),
    expected: [undefined],
  },
])('settles on a vehicle when $when', async ({ respond, garage, expected }) => {
  const { now, searches } = await open(() => respond, { garage });
  expect(searches).toEqual(expected.map((id) => `pads ${id} 0`));
  expect(now().refinementPreferences.activeVehicleIdFilter).toBe(expected.at(-1));
});

it.each([
  { named: accord, count: 1 },
  { named: camry, count: 2 },
])('comes to rest while the garage fails and the phrase names $named.id', async ({ named, count }) => {
  let searches = 0;
  const { now } = await open(
    () => (++searches > 5 ? new Subject<ProductSearchResult>() : { usedVehicle: named }),
    { garage: throwError(() => new Error('offline')) },
  );
  expect(searches).toBe(count);
  expect(now()).toMatchObject({
    isLoading: false,
    products: fakeProducts(2),
    refinementPreferences: { activeVehicleIdFilter: named.id },
  });
});

it('searches once and keeps its filters when it is the first to load the garage', async () => {
  const garage = new Subject<Garage>();
  const { now, searches } = await open(undefined, { garage, knownVehicles: [] });
  const { activeFacetFilters } = now().refinementPreferences;
  await act(async () => garage.next({ vehicles, defaultVehicleId: accord.id }));
  expect(searches).toEqual(['pads accord 0']);
  expect(now()).toMatchObject({
    isLoading: false,
    refinementPreferences: { activeVehicleIdFilter: accord.id },
  });
  expect(now().refinementPreferences.activeFacetFilters).toBe(activeFacetFilters);
});

it("finds the vehicle of a garage that has loaded after the list's link was followed", async () => {
  startStore();
  const refinementPreferences = fakeRefinements();
  const { searches } = await open(undefined, { refinementPreferences });
  expect(searches).toEqual(['pads accord 0']);
});

describe('while a load runs', () => {
  async function openSlowly() {
    const slow$ = new Subject<ProductSearchResult>();
    const responses: SearchResponse[] = [slow$, { products: fakeProducts(1, 50) }];
    const list = await open(() => responses.shift() ?? {});
    const respondLate = (fields: Partial<ProductSearchResult>) =>
      act(async () => slow$.next(fakeResult(fields)));
    return { ...list, respondLate };
  }

  it('keeps the choices made, and never shows the outdated page', async () => {
    const { now, refine, renders, searches, respondLate } = await openSlowly();
    await refine({
      productSortingCriteria: topRated,
      activeVehicleIdFilter: camry.id,
      activeFacetFilters: [ace],
    });
    await respondLate({ usedVehicle: accord });
    expect(searches).toEqual(['pads accord 0', 'pads camry 0 top']);
    expect(now().refinementPreferences.activeFacetFilters).toEqual([ace]);
    expect(new Set(renders.flatMap(({ products }) => products.map(({ id }) => id)))).toEqual(new Set(['50']));
  });

  it('lets no redirect replace a newer search', async () => {
    const { now, searches, respondLate } = await openSlowly();
    await act(async () => now().setSearchPreferences({ searchPhrase: 'oil' }));
    await respondLate({ actionUrl: '/c3/wipers/9' });
    expect(searches).toEqual(['pads accord 0', 'oil accord 0']);
    expect(now().searchPreferences).toEqual({ searchPhrase: 'oil' });
  });
});

it('drops a later page for a new sorting', async () => {
  const { now, refine, searches } = await open((_, offset) =>
    offset > 0 ? new Subject<ProductSearchResult>() : { products: fakeProducts(10), numberOfProducts: 20 },
  );
  await act(async () => now().loadMore());
  await refine({ productSortingCriteria: topRated });
  expect(searches).toEqual(['pads accord 0', 'pads accord 10', 'pads accord 0 top']);
  expect(now()).toMatchObject({ isLoading: false, productsPerPage: [10] });
});

describe('a result with an action', () => {
  const actionUrl = '/c3/wipers/9?filterValue=brand:Ace';

  it('leads to its category once, with its filters, the default sorting and the same vehicle', async () => {
    let respond = {};
    const { now, refine, searches } = await open(() => respond);
    respond = { actionUrl };
    await refine({ productSortingCriteria: topRated });
    expect(searches.slice(1)).toEqual(['pads accord 0 top', 'wipers accord 0']);
    expect(now()).toMatchObject({
      isLoading: false,
      searchPreferences: { searchCategory: { name: 'wipers', groupId: '9' } },
      refinementPreferences: { activeFacetFilters: [{ key: 'brand', value: 'Ace' }] },
    });
  });

  it.each([
    [actionUrl, false],
    ['/p/pads/1', true],
    ['https://elsewhere.example/c3/wipers/9', true],
  ])('stays as it is for %s, redirects allowed: %s', async (url, allowRedirects) => {
    const { searches } = await open(() => ({ actionUrl: url }), { allowRedirects });
    expect(searches).toEqual(['pads accord 0']);
  });
});

const named = { year: ['2015'], make: ['Honda'] };
const completed = { ...named, type: ['3'] };
it.each([
  { usedEntities: named, completion$: of(completed), expected: completed },
  { usedEntities: { model: ['Accord'] }, completion$: of(completed), expected: { model: ['Accord'] } },
  { usedEntities: named, completion$: throwError(() => new Error('offline')), expected: named },
])('completes the vehicle words if it can (%#)', async ({ usedEntities, completion$, expected }) => {
  jest.spyOn(APIClient.vehicle, 'autocompleteEntities').mockReturnValue(completion$);
  const { now } = await open(() => ({ usedVehicle: { make: 'Honda' }, usedEntities }));
  expect(now().searchResultExtraData?.usedEntities).toEqual(expected);
  expect(now().products).toHaveLength(2);
});

it('completes the vehicle words also if the garage has loaded only with the search', async () => {
  jest.spyOn(APIClient.vehicle, 'autocompleteEntities').mockReturnValue(of(completed));
  const { now, searches } = await open(() => ({ usedVehicle: { make: 'Honda' }, usedEntities: named }), {
    knownVehicles: [],
  });
  expect(searches).toEqual(['pads accord 0']);
  expect(now().searchResultExtraData?.usedEntities).toEqual(completed);
});

it.each([
  { offset: 0, error: new Error('offline'), toasts: 1, left: 0 },
  { offset: 0, error: new NotFoundError({ message: 'No such category' }), toasts: 0, left: 0 },
  { offset: 10, error: new Error('offline'), toasts: 0, left: 10 },
])('shows $toasts toasts for $error at offset $offset', async ({ offset: failing, error, toasts, left }) => {
  const { now } = await open((_, offset) =>
    offset === failing ? throwError(() => error) : { products: fakeProducts(10), numberOfProducts: 20 },
  );
  if (failing > 0) await act(async () => now().loadMore());
  expect(now().products).toHaveLength(left);
  expect(now().isLoading).toBe(false);
  expect(screen.queryAllByText(/Oops, something went wrong/)).toHaveLength(toasts);
  expectLogged('error', 'Error while loading paginated data');
});

it('asks again for a failed first page, but for no other, when the shopper or the network is back', async () => {
  let requests = 0;
  const { now, searches } = await open(() =>
    ++requests === 1 ? throwError(() => new Error('offline')) : { numberOfProducts: 20 },
  );
  for (const _ of [1, 2]) await act(async () => networkIsBack$.next());
  expect(searches).toEqual(['pads accord 0', 'pads accord 0']);
  expect(now().products).toHaveLength(2);
  expectLogged('error', 'Error while loading paginated data');
});

it.each([
  [true, 2],
  [false, 1],
])(
  'reloads for a new default store, not for learning it: %s',
  async (shouldReloadWhenDefaultStoreIdChanges, count) => {
    const { store, searches } = await open(undefined, { shouldReloadWhenDefaultStoreIdChanges });
    await act(async () => store.dispatch(storeActions.getDefaultStoreId.success(undefined)));
    expect(searches).toHaveLength(1);
    await act(async () => store.dispatch(storeActions.setDefaultStoreId.success('1201')));
    expect(searches).toHaveLength(count);
  },
);

const chooseVehicle = (id: string) => {
  jest.spyOn(APIClient.garage, 'setDefaultVehicleId').mockReturnValue(of(id));
  return act(() => firstValueFrom(GarageService.setDefaultVehicleId({ vehicleId: id })));
};

it.each([
  [false, []],
  [true, [ace]],
])(
  'follows the default vehicle, keeping the filters: %s',
  async (skipDefaultVehicleChangeCleanup, filters) => {
    const { now, refine, searches } = await open(undefined, { skipDefaultVehicleChangeCleanup });
    await refine({ activeFacetFilters: [ace] });
    await chooseVehicle(camry.id);
    expect(searches.at(-1)).toBe('pads camry 0');
    expect(now().refinementPreferences.activeFacetFilters).toEqual(filters);
  },
);

it('does not search again when its own vehicle becomes the default one', async () => {
  const { refine, searches } = await open();
  await refine({ activeVehicleIdFilter: camry.id });
  await chooseVehicle(camry.id);
  expect(searches).toEqual(['pads accord 0', 'pads camry 0']);
});

it('searches once for all that has changed while it was covered, when the shopper is back', async () => {
  const used = [accord, camry];
  const { searches, store, navigation } = await open(() =>
    of(fakeResult({ usedVehicle: used.shift() })).pipe(observeOn(asapScheduler)),
  );
  act(() => navigation.navigate('VehicleGarage'));
  for (const { id } of [camry, accord, camry]) {
    await chooseVehicle(id);
    await act(async () => store.dispatch(storeActions.setDefaultStoreId.success(`store of ${id}`)));
  }
  expect(searches).toEqual(['pads accord 0']);
  await act(async () => navigation.goBack());
  expect(searches.slice(1)).toEqual(['pads camry 0']);
});

it('keeps the filters that it is opened with again after the vehicle has changed', async () => {
  const { now, navigation, openAnew } = await open();
  act(() => navigation.navigate('ProductDetails', { productId: '1' }));
  act(() => navigation.navigate('Search', {}));
  await chooseVehicle(camry.id);
  openAnew(fakeRefinements({ activeVehicleIdFilter: camry.id, activeFacetFilters: [ace] }));
  await act(async () => navigation.goBack());
  expect(now().refinementPreferences.activeFacetFilters).toEqual([ace]);
});

it("judges the products anew when the new user's vehicle is the one before", async () => {
  const { now, searches, store, navigation } = await open();
  act(() => navigation.navigate('Login', {}));
  await act(async () => {
    const identify = (userId: string, userType: UserType) =>
      APIClient.auth.setIdentityChangeInfo({ userId, userType, isReAuthentication: false });
    identify('guest-1', UserType.GUEST);
    store.dispatch(garageActions.cleanGarageState());
    identify('ann', UserType.REGISTERED);
    await firstValueFrom(store.dispatch(getGarage()));
  });
  expect(searches).toHaveLength(1);
  expect(now().products).toEqual(fakeProducts(2));
  await act(async () => navigation.goBack());
  expect(searches.slice(1)).toEqual(['pads accord 0']);
  expect(now().searchResultExtraData?.usedVehicle).toEqual(accord);
});

const remove = (id: string) => {
  jest.spyOn(APIClient.garage, 'removeVehicle').mockReturnValue(of(id));
  return firstValueFrom(GarageService.removeVehicle(id));
};
it('keeps the products, judged against no vehicle, when theirs is removed, and starts over at the next page', async () => {
  const { now, searches, store } = await open(() => ({ products: fakeProducts(10), numberOfProducts: 20 }));
  await act(async () => void (await remove(accord.id)));
  expect(now()).toMatchObject({ products: fakeProducts(10), searchResultExtraData: { usedVehicle: {} } });
  expect(searches).toHaveLength(1);
  const garage = { vehicles: [camry] };
  jest.mocked(APIClient.garage.getGarage).mockReturnValue(of(garage));
  await act(async () => store.dispatch(garageActions.getGarage.success(garage)));
  await act(async () => now().loadMore());
  expect(searches.slice(1)).toEqual(['pads undefined 0']);
});

it('keeps the products and their vehicle when another one is removed', async () => {
  const { now } = await open();
  await act(async () => void (await remove(camry.id)));
  expect(now().searchResultExtraData?.usedVehicle).toEqual(accord);
  expect(now().products).toHaveLength(2);
});

it.each([
  ['asks for more', false],
  ['starts over', true],
])('searches once, without a fitment filter, when a new user without a vehicle %s', async (_, reset) => {
  const { now, refine, searches, store } = await open(() => ({
    products: fakeProducts(10),
    numberOfProducts: 20,
  }));
  await refine({ activeFacetFilters: [fakeOption('isFitted_uFilter', 'Exact Fit'), ace] });
  jest.spyOn(APIClient.garage, 'getGarage').mockReturnValue(of({ vehicles: [] }));
  store.dispatch(garageActions.cleanGarageState());
  await act(async () => now().loadMore(reset));
  expect(searches.slice(2)).toEqual(['pads undefined 0']);
  expect(now().refinementPreferences.activeFacetFilters).toEqual([ace]);
});
