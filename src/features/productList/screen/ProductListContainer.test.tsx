import type { ProductSearchResult } from '@client/contract/catalog/search';
import { ProductSearchType } from '@client/contract/catalog/searchEnums';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { AppState } from 'react-native';
import { firstValueFrom, NEVER, of, ReplaySubject, throwError } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { SearchService } from '@/core/catalog/SearchService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { actions as appLifecycleActions } from '@/core/store/appLifecycle';
import { actions as storeActions } from '@/core/store/stores';
import { GarageService } from '@/core/thunks/GarageService';
import { SimpleFulfillmentTray } from '@/features/fulfillment/addToCart/SimpleFulfillmentTray';
import { ProductCard, type ProductCardProps } from '@/features/product/card/ProductCard';
import { ProductDetailsTray } from '@/features/product/details/ProductDetailsTray';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import { StoresService } from '@/features/stores/search/StoresService';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { ProductListScreen } from '../categories/ProductListScreen';
import {
  accord,
  camry,
  fakeOption,
  fakeProducts,
  fakeRefinements,
  fakeResult,
  startWithGarage,
} from '../refinement/searchFixture';
import { ProductListContainer } from './ProductListContainer';
import type { ProductListContainerProps } from './ProductListContainerProps';

jest.mock('@/features/product/details/ProductDetailsTray', () => ({ ProductDetailsTray: () => null }));

const stores = [fakeStore({ id: 'own' }), fakeStore({ id: 'near' }), fakeStore({ id: 'far' })];
const stock = (quantity: number) => ({ products: { 0: { status: 'InStock', quantity } } });
const pickupAt = (storeId: string) => ({ mode: FulfillmentMode.StorePickup, options: { storeId } }) as const;

/**
 * Opens a list whose search waits for `respond`. Product 0 is in stock: 1 in the default store, 5 near, 9 far.
 */
async function open(
  props: Partial<ProductListContainerProps> = {},
  route?: RouteTarget,
  {
    nearby = of({ stores: stores.slice(0, 2) }),
    responses = {} as Record<string, object>,
    vehicles = [] as (typeof accord)[],
    element = undefined as ReactElement | undefined,
  } = {},
) {
  const store = startWithGarage(...vehicles);
  store.dispatch(storeActions.setDefaultStoreId.success('own'));
  const server: Record<string, object> = {
    'GET /user': { data: {} },
    'GET /user/vehicles': { data: { vehicles, defaultVehicleId: vehicles[0]?.id } },
    'GET /user/defaultStoreId': { data: { storeId: 'own' } },
    'GET /inventory': { data: { stores: { own: stock(1), near: stock(5), far: stock(9) } } },
    'GET /products/0/messages': { data: { buyable: true, messages: [] } },
    ...Object.fromEntries(stores.map((data) => [`GET /stores/${data.id}`, { data }])),
  };
  const respondTo = (operation: string) => () => responses[operation] ?? server[operation] ?? {};
  serveApi(Object.fromEntries(Object.keys(server).map((operation) => [operation, respondTo(operation)])));
  jest.spyOn(StoresService, 'fetchNearestStoresWithDefaultValue').mockReturnValue(nearby);
  jest.spyOn(RecommendationService, 'isEnabled').mockReturnValue(of(false));
  const result$ = new ReplaySubject<ProductSearchResult>(1);
  const search = jest.spyOn(SearchService, 'search').mockClear().mockReturnValue(result$);
  const params = { searchPreferences: { searchPhrase: 'pads' }, refinementPreferences: fakeRefinements() };
  const view = render(element ?? <ProductListContainer {...params} {...props} />, {
    store,
    route: route ?? Routes.Products(params),
  });
  await waitFor(() => expect(search).toHaveBeenCalled());
  const respond = async (fields: Partial<ProductSearchResult> = {}) => {
    await act(async () => result$.next(fakeResult(fields)));
    await act(async () => {});
  };
  return { ...view, respond, search, routeName: () => view.navigation.getCurrentRoute()?.name };
}

const firstCard = () =>
  screen.UNSAFE_getAllByType((ProductCard as unknown as { type: never }).type)[0]?.props as ProductCardProps;

async function pickStore(storeId: string) {
  const { openTray, product } = firstCard();
  await act(async () => openTray?.(product, 1));
  await act(async () =>
    screen.UNSAFE_getByType(SimpleFulfillmentTray).props.onFulfillmentOptionChange({ storeId }),
  );
}

it.each([
  [1, '1 Result'],
  [0, '0 Results'],
])('shows the strip with the first page of %i', async (count, text) => {
  const { respond } = await open();
  expect(screen.getByLabelText('Loading products')).toBeOnTheScreen();
  expect(screen.queryByText('Sort & Filter')).toBeNull();
  await respond({ products: fakeProducts(count) });
  expect(screen.getByTestId('Search Results')).toHaveTextContent(text);
  expect(screen.queryAllByText(/^Sorry, we didn't find/)).toHaveLength(1 - count);
});

it('lists interchangeable parts in place of no results', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackViewItemList').mockImplementation();
  const { respond } = await open();
  await respond({ products: [], interchangeableParts: fakeProducts(1) });
  expect(screen.getByText('No results for "pads"')).toBeOnTheScreen();
  expect(screen.getByText(/our interchangeable product below\.$/)).toBeOnTheScreen();
  expect(screen.getByText('0 Results')).toBeOnTheScreen();
  await waitFor(() =>
    expect(track.mock.calls).toMatchObject([
      [
        {
          listId: 'parts interchange plp',
          listItems: [{ productPrice: 10, availability: { ISPU: 'in stock' } }],
        },
      ],
    ]),
  );
});

it.each([
  { route: undefined, reports: 1 },
  { route: Routes.Home(), reports: 0 },
])('reports its view to marketing only on its own route (%#)', async ({ route, reports }) => {
  const track = jest.spyOn(wunderkind, 'trackViewSearchEvent').mockClear();
  const { respond } = await open({}, route);
  await respond();
  expect(track.mock.calls).toEqual(
    Array(reports).fill([['0', '1'], expect.stringContaining('searchTerm=pads'), 'pads']),
  );
});

it('keeps the products, but judges them by no vehicle, when another user signs in', async () => {
  const { respond, search } = await open({}, undefined, { vehicles: [accord] });
  await respond({ usedVehicle: accord });
  expect(firstCard().fitmentVehicle).toEqual(accord);
  const credentials = { email: 'ann@example.com', password: 'secret' };
  await act(() => firstValueFrom(APIClient.auth.loginRegisteredUser(credentials)));
  expect(firstCard().fitmentVehicle).toBeUndefined();
  expect(search).toHaveBeenCalledTimes(1);
});

it('judges by the vehicle that a phrase names, though the garage lacks it', async () => {
  const { respond } = await open();
  await respond({ usedVehicle: accord });
  expect(firstCard().fitmentVehicle).toEqual(accord);
});

it('reports the refined results after a return from the refinement, and not those before', async () => {
  const toMarketing = jest.spyOn(wunderkind, 'trackViewSearchEvent').mockClear();
  const lists = jest.spyOn(AnalyticsService, 'trackViewItemList').mockClear().mockImplementation();
  const { respond, search } = await open({}, undefined, { element: <ProductListScreen /> });
  await respond();
  await waitFor(() => expect(lists).toHaveBeenCalledTimes(1));

  act(() => NavigationService.navigate(Routes.VehicleGarage()));
  search.mockReturnValue(of(fakeResult({ products: fakeProducts(1, 7) })));
  const params = {
    searchPreferences: { searchPhrase: 'pads' },
    refinementPreferences: fakeRefinements({ activeFacetFilters: [fakeOption('brand', 'Ace')] }),
  };
  await act(async () => NavigationService.navigate(Routes.Products(params)));
  await waitFor(() => expect(lists).toHaveBeenCalledTimes(2));
  expect(lists).toHaveBeenLastCalledWith(
    expect.objectContaining({ listItems: [expect.objectContaining({ productId: '7' })] }),
  );
  expect(toMarketing.mock.calls.slice(1)).toEqual([[['7'], expect.stringContaining('brand:Ace'), 'pads']]);
});

it('reports nothing that it listed for the old vehicle when the shopper comes back with another', async () => {
  const reports = [
    jest.spyOn(wunderkind, 'trackViewSearchEvent'),
    jest.spyOn(AnalyticsService, 'trackViewItemList').mockImplementation(),
    jest.spyOn(AnalyticsService, 'trackView').mockImplementation(),
  ];
  const { respond, search, store, navigation } = await open({}, undefined, { vehicles: [accord, camry] });
  AppState.currentState = 'active';
  act(() => void store.dispatch(appLifecycleActions.hideSplash()));
  await respond({ usedVehicle: accord });
  for (const report of reports) await waitFor(() => expect(report).toHaveBeenCalled());
  for (const report of reports) report.mockClear();

  act(() => navigation.navigate('VehicleGarage'));
  const result$ = new ReplaySubject<ProductSearchResult>(1);
  search.mockReturnValue(result$);
  jest.spyOn(APIClient.garage, 'setDefaultVehicleId').mockReturnValue(of(camry.id));
  act(() => void GarageService.setDefaultVehicleId({ vehicleId: camry.id }).subscribe());
  await act(async () => navigation.goBack());
  for (const report of reports) expect(report).not.toHaveBeenCalled();
  await act(async () => result$.next(fakeResult({ usedVehicle: camry })));
  for (const report of reports) await waitFor(() => expect(report).toHaveBeenCalledTimes(1));
});

describe('a part number', () => {
  const found = (count: number) => ({
    searchType: ProductSearchType.PartNumber,
    products: fakeProducts(count),
  });

  it.each([
    { count: 1, props: {}, route: 'ProductDetails' },
    { count: 2, props: {}, route: 'Products' },
    { count: 1, props: { preventPartNumberSearchRedirect: true }, route: 'Products' },
  ])('with $count products and $props ends on $route', async ({ count, props, route }) => {
    const { respond, routeName } = await open(props);
    await respond(found(count));
    expect(routeName()).toBe(route);
  });

  it('that is found beneath another screen opens nothing, then or on return', async () => {
    const { respond, routeName } = await open();
    act(() => NavigationService.navigate(Routes.VehicleGarage()));
    await respond(found(1));
    expect(routeName()).toBe('VehicleGarage');
    await act(async () => NavigationService.pop());
    expect(routeName()).toBe('Products');
  });
});

it('offers to add a vehicle that the garage lacks', async () => {
  const { respond, navigation } = await open();
  const [vehicle, usedEntities] = [{ make: 'Honda' }, { make: ['Honda'] }];
  await respond({ usedVehicle: vehicle, usedEntities });
  fireEvent.press(await screen.findByText('Add a Vehicle'));
  await waitFor(() =>
    expect(navigation.getCurrentRoute()).toMatchObject({
      name: 'VehicleWizard',
      params: { vehicle, usedEntities },
    }),
  );
});

it('opens a product in the tray, if asked to', async () => {
  const { respond, routeName } = await open({ useProductDetailsTray: true });
  await respond();
  await act(async () => fireEvent.press(screen.getByText(/Part 0/)));
  expect(screen.UNSAFE_getByType(ProductDetailsTray).props).toMatchObject({
    isVisible: true,
    item: { id: '0' },
  });
  expect(routeName()).toBe('Products');
});

describe('with more wanted than the chosen store has', () => {
  it.each([
    ['has not ended', NEVER, { isLoadingAvailability: true }],
    [
      'has failed',
      throwError(() => new Error('offline')),
      { isLoadingAvailability: false, availableInStore: undefined },
    ],
  ])('a card denies no stock nearby when the search there %s', async (_, nearby, expected) => {
    const { respond } = await open({ defaultQuantity: 3 }, undefined, { nearby });
    await respond();
    await waitFor(() => expect(firstCard()).toMatchObject(expected));
    await act(async () => {});
    expect(firstCard()).toMatchObject(expected);
  });
});

it('asks for a failed page again each time the shopper scrolls on at the end', async () => {
  const { respond, search } = await open();
  search.mockReturnValue(throwError(() => new Error('offline')));
  await respond({ products: fakeProducts(10), numberOfProducts: 20 });
  search.mockClear();
  const drag = (y: number) =>
    act(async () =>
      fireEvent(screen.getByLabelText('Products List'), 'scrollEndDrag', {
        nativeEvent: {
          contentOffset: { y },
          layoutMeasurement: { height: 700 },
          contentSize: { height: 2000 },
        },
      }),
    );
  for (const offset of [500, 1300, 1300]) await drag(offset);
  expect(search.mock.calls.map(([, , offset]) => offset)).toEqual([10, 10]);
  expectLogged('error', 'Error while loading paginated data');
});

it.each(['GET /stores/own', 'GET /inventory'])(
  'loads what had failed for a store when that store is picked again: %s',
  async (operation) => {
    const failure = { status: 400, data: { name: 'BadRequestError' } };
    const responses: Record<string, object> = { [operation]: failure };
    const { respond } = await open({}, undefined, { responses });
    await respond();
    const isSettled = { isLoadingStore: false, isLoadingAvailability: false };
    await waitFor(() => expect(firstCard()).toMatchObject(isSettled));
    expect(firstCard().fulfillmentStore && firstCard().availableInStore).toBeUndefined();

    delete responses[operation];
    await pickStore('own');
    await waitFor(() =>
      expect(firstCard()).toMatchObject({ fulfillmentStore: { id: 'own' }, availableInStore: true }),
    );
  },
);

describe('as a collection', () => {
  const [product] = fakeProducts(1) as [ReturnType<typeof fakeProducts>[number]];
  async function collect(storeId: string, quantity: number) {
    const saveToCollection = jest.fn(() => of(undefined));
    const itemsInCollection = [{ product, quantity, fulfillment: pickupAt(storeId) }];
    const { respond } = await open({ saveToCollection, itemsInCollection });
    await respond({ products: [product] });
    await waitFor(() =>
      expect(firstCard()).toMatchObject({ isLoadingAvailability: false, isLoadingStore: false }),
    );
    return saveToCollection;
  }

  it.each([
    { at: 'far', shown: 'far', availableInStore: true, maxAvailability: 9 },
    { at: 'near', shown: 'own', availableInStore: false, maxAvailability: 5 },
  ])('shows $shown for an item collected at $at', async ({ at, shown, ...stockThere }) => {
    await collect(at, 3);
    expect(firstCard()).toMatchObject({
      ...stockThere,
      itemSaved: true,
      defaultQuantity: 3,
      fulfillmentStore: { id: shown },
      nearestStoreWithAvailability: { id: 'near' },
    });
  });

  it('keeps the store of an item that is switched to shipping', async () => {
    const save = await collect('near', 3);
    const item = {
      product,
      quantity: 3,
      fulfillment: { mode: FulfillmentMode.HomeShipping },
      price: { id: '0', loading: false },
    } as const;
    await act(async () => firstCard().saveItem?.(item));
    expect(save.mock.calls).toEqual([[item]]);
    await waitFor(() => expect(firstCard().fulfillmentStore?.id).toBe('near'));
  });

  it('moves the item and the list to a store picked in the tray', async () => {
    const save = await collect('own', 1);
    await pickStore('far');
    expect(save).toHaveBeenNthCalledWith(
      1,
      expect.objectContaining({ product, quantity: 1, fulfillment: pickupAt('far') }),
    );
    await waitFor(() => expect(firstCard().fulfillmentStore?.id).toBe('far'));
  });
});
