import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { StackActions } from '@react-navigation/native';
import { fakeStore, fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { of } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { actions as garageActions } from '@/core/store/garage';
import { actions as storeActions } from '@/core/store/stores';
import { ProductDetailsTray } from '@/features/product/details/ProductDetailsTray';
import { startWithGarage } from '@/features/productList/refinement/searchFixture';
import { ProductTrays } from '@/features/productList/screen/ProductTrays';
import { StoresService } from '@/features/stores/search/StoresService';
import { exactFit, fakeOffer, lineOf, productNamed } from './oilStepsFixture';
import { SelectAddons } from './SelectAddons';
import { SelectOilBundleContainer } from './SelectOilBundleContainer';
import { SelectOilFilter } from './SelectOilFilter';

jest.mock('@/features/product/details/ProductDetailsTray', () => ({ ProductDetailsTray: () => null }));

const vehicle = fakeVehicle();
const other = fakeVehicle({ id: '2' });
const stores = [
  fakeStore({ id: 'own', address: '1 Own St' }),
  fakeStore({ id: 'near', address: '2 Near St' }),
];
const option = (id: string) => ({ id, key: id, value: id });
const selectedFilters = { weights: [option('5W30')], brands: [option('Pro')], types: [option('Blend')] };
const pickupAt = (storeId: string) => ({ mode: FulfillmentMode.StorePickup, options: { storeId } });
const choices = {
  vehicleId: '1',
  selectedFilters,
  oilBundle: fakeOffer(['oil']),
  oilProduct: lineOf(productNamed('oil')),
};
const openedFrom = [
  Routes.OilBundleBuilderSelectVehicle(),
  Routes.OilBundleBuilderSelectRefinement({ vehicleId: '1' }),
];
const failure = { status: 400, data: {} };

/** Opens a step. Both stores have every product, except that the default one lacks "rare". */
function open(step: ReactElement, route: RouteTarget, responses: Parameters<typeof serveApi>[0]) {
  const store = startWithGarage(vehicle);
  store.dispatch(storeActions.setDefaultStoreId.success('own'));
  const stockOf = (ids: string[]) => ({
    products: Object.fromEntries(ids.map((id) => [id, { status: 'InStock', quantity: 1 }])),
  });
  const common = ['oil', 'fits', 'gift', 'funnel'];
  const requests = serveApi({
    'GET /inventory': { data: { stores: { own: stockOf(common), near: stockOf([...common, 'rare']) } } },
    ...Object.fromEntries(stores.map((data) => [`GET /stores/${data.id}`, { data }])),
    ...responses,
  });
  jest
    .spyOn(StoresService, 'fetchNearestStoresWithDefaultValue')
    .mockImplementation((request) => of({ stores: request ? stores : [] }) as never);
  const listViews = jest.spyOn(AnalyticsService, 'trackViewItemList').mockClear().mockImplementation();
  const { navigation } = render(step, { store, route, openedFrom });
  return {
    listViews,
    navigation,
    store,
    /** The list is reported once everything has loaded. */
    ready: () => waitFor(() => expect(listViews).toHaveBeenCalled()),
    sent: (path: string) => requests.filter(({ url }) => url === path).map(({ params }) => params),
    route: () => navigation.getCurrentRoute(),
  };
}

const card = (id: string) => within(screen.getByTestId(`Product Card ${id}`));
const cardOrder = () =>
  screen.queryAllByTestId(/^Product Card /).map(({ props }) => props.testID.replace('Product Card ', ''));
const press = async (id: string, label: string) => fireEvent.press(await card(id).findByText(label));
const detailsTray = () => screen.UNSAFE_getByType(ProductDetailsTray).props;

describe('the oil step', () => {
  const offer = fakeOffer(['rare', 'oil'], { type: 'Blend' });
  const products = [productNamed('rare'), productNamed('oil', exactFit)];
  const openOils = (responses = {}) =>
    open(
      <SelectOilBundleContainer />,
      Routes.OilBundleBuilderSelectOilBundle({ vehicleId: '1', selectedFilters }),
      {
        'GET /bundles/oil': { data: { oilBundleOffers: [offer] } },
        'GET /products': { data: { products } },
        ...responses,
      },
    );

  test('lists exact fits first, at the bundle price, with the stock of one request', async () => {
    const { ready, listViews, sent } = openOils();
    await ready();
    expect(cardOrder()).toEqual(['oil', 'rare']);
    expect(card('oil').getByText(/Exact Fit/)).toBeOnTheScreen();
    expect(
      card('rare').getByText(/Add to Bundle at.*2 Near St/, { includeHiddenElements: true }),
    ).toBeTruthy();
    expect([sent('/products').length, sent('/inventory').length]).toEqual([1, 1]);
    expect(listViews.mock.calls).toMatchObject([
      [
        {
          listName: 'oil bundle builder',
          listId: 'select oil plp',
          listItems: [
            { productId: 'oil', productPrice: 34.99, availability: { ISPU: 'in stock' } },
            { productId: 'rare', productPrice: 34.99, availability: { ISPU: 'out of stock' } },
          ],
        },
      ],
    ]);
  });

  test.each([
    ['oil', vehicle],
    ['rare', undefined],
  ])('shows the details of "%s" with fitment only if it fits exactly', async (id, fitmentVehicle) => {
    const track = jest.spyOn(AnalyticsService, 'trackSelectItem').mockImplementation();
    await openOils().ready();
    fireEvent.press(card(id).getByTestId('Product Name'));
    expect(detailsTray()).toMatchObject({ item: { id }, fitmentVehicle });
    expect(track.mock.lastCall).toMatchObject([
      { listId: 'select oil plp', productId: id, productPrice: 34.99 },
    ]);
  });

  test('a cleared pill widens the search and goes back to the refinement, but not on to the filters', async () => {
    const { ready, sent, navigation, route } = openOils();
    await ready();
    expect(screen.queryByLabelText('Clear 5W30 Filter')).toBeNull();
    fireEvent.press(screen.getByLabelText('Clear Pro Filter'));
    await screen.findByText('Select Oil');
    expect(sent('/bundles/oil')).toMatchObject([{ brands: ['Pro'] }, { brands: [], types: ['Blend'] }]);

    await waitFor(() => expect(card('oil').getByLabelText('Add to Bundle')).toBeEnabled());
    await press('oil', 'Add to Bundle');
    expect(route()).toMatchObject({
      name: 'OilBundleBuilderSelectFilter',
      params: {
        selectedFilters,
        oilBundle: offer,
        oilProduct: { quantity: 1, fulfillment: pickupAt('own') },
      },
    });

    act(() => NavigationService.pop(1));
    fireEvent.press(screen.getByLabelText('5W30'));
    expect(route()?.name).toBe('OilBundleBuilderSelectRefinement');
    expect(route()?.params).toEqual({ vehicleId: '1', selectedFilters: { ...selectedFilters, brands: [] } });
    expect(navigation.getRootState()?.routes).toHaveLength(2);
  });

  test('the iOS swipe passes the shortened filters back to the refinement', async () => {
    const { ready, navigation, route } = openOils();
    await ready();
    fireEvent.press(screen.getByLabelText('Clear Blend Filter'));
    await screen.findByText('Select Oil');
    act(() => navigation.dispatch({ ...StackActions.pop(), source: route()?.key }));
    expect(route()?.name).toBe('OilBundleBuilderSelectRefinement');
    expect(route()?.params).toEqual({ vehicleId: '1', selectedFilters: { ...selectedFilters, types: [] } });
    expect(screen.queryByText('Select Oil', { includeHiddenElements: true })).not.toBeOnTheScreen();
  });

  test('lists an oil that two offers hold twice, at the price of the first', async () => {
    const oilBundleOffers = [offer, fakeOffer(['oil'], { price: '50' })];
    await openOils({ 'GET /bundles/oil': { data: { oilBundleOffers } } }).ready();
    expect(cardOrder()).toEqual(['oil', 'oil', 'rare']);
    expect(screen.getAllByText('$34.99')).toHaveLength(3);
  });

  test('takes over new prices in place; a failed reload keeps all as it was', async () => {
    const offersAt = (price: string) => ({ data: { oilBundleOffers: [{ ...offer, price }] } });
    const respond = jest
      .fn()
      .mockReturnValueOnce(offersAt('34.99'))
      .mockReturnValueOnce(failure)
      .mockReturnValueOnce(offersAt('39.99'))
      .mockReturnValueOnce(offersAt('41.99'));
    const { ready, sent } = openOils({ 'GET /bundles/oil': respond });
    await ready();

    act(announcePriceChange);
    await screen.findByText(/^Oops, something went wrong!/);
    expect(card('oil').getByText('$34.99')).toBeOnTheScreen();

    act(announcePriceChange);
    await card('oil').findByText('$39.99');
    expect(sent('/products')).toHaveLength(1);

    // A new search replaces the reloaded offers.
    fireEvent.press(screen.getByLabelText('Clear Pro Filter'));
    await screen.findAllByText('$41.99');
  });

  test('returns to the vehicles when the offers fail to load', async () => {
    const { navigation } = openOils({ 'GET /bundles/oil': failure });
    await screen.findByText(/There was an error loading the oil bundles\. Please try again\.$/);
    expect(navigation.getRootState()?.routes).toMatchObject([{ name: 'OilBundleBuilderSelectVehicle' }]);
  });

  test.each([
    [
      'its own has been edited',
      garageActions.updateVehicle.success({ oldVehicleId: '1', newVehicle: other }),
    ],
    ['its own has been removed', garageActions.removeVehicle.success('1')],
  ])('returns to the vehicles when %s in the garage', async (_, change) => {
    const { ready, store, navigation, route } = openOils();
    await ready();
    fireEvent.press(card('oil').getByText(/2014 Accord/));
    act(() => void store.dispatch(change));
    expect(route()?.name).toBe('VehicleGarage');
    act(() => NavigationService.pop());
    expect(navigation.getRootState()?.routes).toMatchObject([{ name: 'OilBundleBuilderSelectVehicle' }]);
  });

  test('stays after another session began, unless its garage lacks the vehicle', async () => {
    const { ready, store, route } = openOils();
    await ready();
    fireEvent.press(card('oil').getByText(/2014 Accord/));
    act(() => void store.dispatch(garageActions.cleanGarageState()));
    act(() => NavigationService.pop());
    expect(route()?.name).toBe('OilBundleBuilderSelectOilBundle');
    act(() => void store.dispatch(garageActions.getGarage.success({ vehicles: [] })));
    expect(route()?.name).toBe('OilBundleBuilderSelectVehicle');
  });

  test('is empty when the products fail to load, and says that it failed', async () => {
    openOils({ 'GET /products': failure });
    await screen.findByText('Sorry, there are no available oils for the selected criteria.');
    await screen.findByText(/^Oops, something went wrong!/);
  });
});

describe('the filter step', () => {
  const fittedFilters = [
    productNamed('partial', { isFitted: true, fitmentStatus: FitmentStatus.Partial }),
    productNamed('fits', exactFit),
    productNamed('unfitted', { ...exactFit, isFitted: false }),
  ];
  const openFilters = (params = {}, respond: object = { data: { fittedFilters } }) =>
    open(<SelectOilFilter />, Routes.OilBundleBuilderSelectFilter({ ...choices, ...params }), {
      'GET /bundles/oil/filters': respond,
    });

  test('offers only exact fits, and passes the chosen one on at no price', async () => {
    const { ready, listViews, route } = openFilters();
    await ready();
    expect(cardOrder()).toEqual(['fits']);
    expect(card('fits').getByText('Included')).toBeOnTheScreen();
    expect(screen.getByText('$34.99')).toBeOnTheScreen();
    expect(listViews.mock.calls).toMatchObject([
      [{ listId: 'select oil filter plp', listItems: [{ productPrice: 0 }] }],
    ]);

    fireEvent.press(card('fits').getByTestId('Product Name'));
    expect(detailsTray()).toMatchObject({ isIncludedInBundlePrice: true, fitmentVehicle: vehicle });

    await press('fits', 'Add to Bundle');
    const price = { id: 'price for oil filter fits', item: { unitPrice: 0, regularRetail: 0 } };
    expect(route()).toMatchObject({
      name: 'OilBundleBuilderAddons',
      params: {
        ...choices,
        filter: { product: { id: 'fits' }, quantity: 1, fulfillment: pickupAt('own'), price },
      },
    });
  });

  test('is empty for a vehicle that has left the garage, and totals an unreadable price as 0', async () => {
    const { sent, listViews } = openFilters({
      vehicleId: 'gone',
      oilBundle: fakeOffer([], { price: 'n/a' }),
    });
    await screen.findByText('Sorry, no compatible filters are available at this time.');
    await waitFor(() => expect(sent('/stores/own')).toHaveLength(1));
    expect(screen.getByText('$0.00')).toBeOnTheScreen();
    expect(sent('/bundles/oil/filters')).toEqual([]);
    expect(listViews).not.toHaveBeenCalled();
    expectLogged('warn', 'Expected a vehicle, but could not retrieve one.');
  });

  test('returns to the vehicles when the filters fail to load', async () => {
    const { route } = openFilters({}, failure);
    await screen.findByText(/There was an error loading the oil filters\. Please try again\.$/);
    expect(route()?.name).toBe('OilBundleBuilderSelectVehicle');
  });

  test('calls nobody back from the cart when a reload for the changed vehicle fails behind it', async () => {
    let response: object = { data: { fittedFilters } };
    const { ready, route, sent, store, navigation } = openFilters({}, () => response);
    await ready();
    act(() => NavigationService.navigate(Routes.CartCheckout()));
    response = failure;
    await act(
      async () => void store.dispatch(garageActions.updateACESProps({ vehicleId: '1', specLink: '/2' })),
    );
    await waitFor(() => expect(sent('/bundles/oil/filters')).toHaveLength(2));
    await act(async () => {});
    expect(route()?.name).toBe('CartCheckout');
    act(() => navigation.goBack());
    expect(route()?.name).toBe('OilBundleBuilderSelectVehicle');
  });
});

describe('the add-ons step', () => {
  const params = { ...choices, filter: lineOf(productNamed('fits')) };
  const gift = { ...productNamed('gift'), discountPercentage: 100 };
  const addons = [
    { ...productNamed('funnel'), discountPercentage: 99.5, overwriteWithLatestMarketPrices: true },
    gift,
  ];
  function openAddons(respond: object = { data: { addons } }) {
    const funnelPrice = { id: 'funnel', unitPrice: 7.5, regularRetail: 9 };
    const step = open(<SelectAddons />, Routes.OilBundleBuilderAddons(params), {
      'GET /bundles/oil/addons': respond,
      'GET /products/prices': () => ({ data: { prices: [{ ...funnelPrice }] } }),
    });
    const events = jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear().mockImplementation();
    return {
      ...step,
      funnelPrice,
      events: () => events.mock.calls.map(([{ action, label }]) => `${action}: ${label}`),
    };
  }

  test('shows gifts first, totals the paid add-ons and takes over what the review returns', async () => {
    const { ready, listViews, events, route, sent } = openAddons();
    await ready();
    expect(sent('/bundles/oil/addons')).toEqual([{ selectedBundle: { oilSku: 'oil', filterSku: 'fits' } }]);
    expect(cardOrder()).toEqual(['gift', 'funnel']);
    expect(listViews.mock.calls).toMatchObject([
      [
        {
          listId: 'select addons plp',
          listItems: [{ productId: 'funnel', productPrice: 7.5 }, { productId: 'gift' }],
        },
      ],
    ]);

    await press('funnel', 'Add to Bundle');
    await press('gift', 'Select Free Gift');
    expect(screen.getByText('$42.49')).toBeOnTheScreen();
    fireEvent.press(screen.getByText('Continue'));
    expect(route()).toMatchObject({
      name: 'OilBundleBuilderReview',
      params: { ...params, addons: [{ product: { id: 'funnel' } }, { product: { id: 'gift' } }] },
    });

    act(() =>
      NavigationService.navigate(Routes.OilBundleBuilderAddons({ ...params, addons: [lineOf(gift)] })),
    );
    expect(screen.getByText('$34.99')).toBeOnTheScreen();
    // The step's own crumb navigates without add-ons.
    act(() => NavigationService.navigate(Routes.OilBundleBuilderAddons(params)));
    await press('gift', 'Remove');
    fireEvent.press(screen.getByText('Skip This Step'));
    expect(route()?.params).toEqual({ ...params, addons: [] });
    expect(events()).toEqual([
      'complete project: continue',
      'complete project - remove: product sku gift',
      'complete project: skip this step',
    ]);
  });

  test('after a change of store, a chosen add-on keeps its store and can be removed; the next one asks about the store', async () => {
    await openAddons().ready();
    await press('gift', 'Select Free Gift');
    act(() => screen.UNSAFE_getByType(ProductTrays).props.onStoreChange(addons[0], 'near'));
    await card('funnel').findByText('2 Near St');
    expect(card('gift').getByText('1 Own St', { includeHiddenElements: true })).toBeTruthy();

    await press('gift', 'Remove');
    expect(screen.getByText('Skip This Step')).toBeOnTheScreen();
    expect(card('gift').getByText('2 Near St')).toBeOnTheScreen();
    expect(card('gift').getByRole('button', { name: 'Select Free Gift' })).toBeEnabled();

    await press('funnel', 'Add to Bundle');
    await screen.findByText('Would you like to make this your store?');
  });

  test('reloads the prices when they have changed, and keeps the selection', async () => {
    const { ready, funnelPrice } = openAddons();
    await ready();
    await press('funnel', 'Add to Bundle');
    funnelPrice.unitPrice = 5;
    act(announcePriceChange);
    await screen.findByText('$39.99');
    expect(card('funnel').getByText('Remove')).toBeOnTheScreen();
  });

  test('is empty and can be skipped when the request fails', async () => {
    const { route } = openAddons(failure);
    await screen.findByText('Sorry, no additional products are available at this time.');
    expectLogged('error', 'Error loading add-ons');
    fireEvent.press(screen.getByText('Skip This Step'));
    expect(route()?.name).toBe('OilBundleBuilderReview');
  });
});
