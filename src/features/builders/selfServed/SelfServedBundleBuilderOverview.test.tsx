import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { fakeStore, fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Subject, throwError } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import type { SelfServedBundle } from '@/core/navigation/routeParams';
import { actions as storeActions } from '@/core/store/stores';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { CartService } from '@/core/thunks/CartService';
import { fakeConfig, fakeItem, pickupAt } from './bundleFixture';
import { SelfServedBundleBuilderOverview } from './SelfServedBundleBuilderOverview';

const bundleConfig = fakeConfig([
  { stepTitle: 'Rotors', qtyToAdd: 2, skippable: false },
  { stepTitle: 'Fluids', multipleSelect: true },
]);

const accord = fakeVehicle({ id: '1' });

/** The default store has two of product "a", which doesn't fit the Accord. */
async function open(bundle?: SelfServedBundle, openedFrom: RouteTarget[] = [], vehicle?: typeof accord) {
  const store = startStore();
  store.dispatch(storeActions.setDefaultStoreId.success('own'));
  serveApi({
    'GET /stores/own': { data: fakeStore({ id: 'own' }) },
    'GET /products': {
      data: {
        products: [{ ...fakeItem('a').product, isFitted: true, fitmentStatus: FitmentStatus.DoesNotFit }],
      },
    },
    'GET /inventory': { data: { stores: { own: { products: { a: { status: 'InStock', quantity: 2 } } } } } },
  });
  const events = jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear().mockImplementation();
  const route = Routes.SelfServedBundleBuilderOverviewScreen({ bundleConfig, bundle, vehicle });
  const view = render(<SelfServedBundleBuilderOverview />, { store, route, openedFrom });
  await act(async () => {});
  return { ...view, events: () => events.mock.calls.map(([event]) => event) };
}

const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => act(async () => fireEvent.press(button(name)));
const category = 'ssb - brake kit - screen';

it('starts empty, marks the required step and opens a step', async () => {
  const { navigation, events } = await open();
  expect(screen.getByText('Rotors*')).toBeOnTheScreen();
  expect(screen.getByText('Fluids')).toBeOnTheScreen();
  expect(screen.getByText('* Required Step')).toBeOnTheScreen();
  expect(screen.getByText('$0.00')).toBeOnTheScreen();
  expect(button('Add Job to Cart')).toBeDisabled();

  await press('Select From List, Fluids');
  expect(navigation.getCurrentRoute()).toMatchObject(
    Routes.SelfServedBundleBuilderStep({ bundle: [[], []], bundleStepIndex: 1, bundleConfig }),
  );
  expect(events()).toEqual([{ category, action: 'select from list', label: 'fluids' }]);
});

it('goes back to the only step of a builder', async () => {
  const onlyStep = fakeConfig([{ stepTitle: 'Rotors' }]);
  const { navigation } = render(<SelfServedBundleBuilderOverview />, {
    route: Routes.SelfServedBundleBuilderOverviewScreen({ bundleConfig: onlyStep }),
    openedFrom: [
      Routes.SelfServedBundleBuilderStep({ bundle: [[]], bundleStepIndex: 0, bundleConfig: onlyStep }),
    ],
  });
  await press('Select From List, Rotors');
  expect(navigation.getRootState()?.routes).toMatchObject([{ name: 'SelfServedBundleBuilderStep' }]);
});

it('changes a quantity, and offers the list again after a deletion', async () => {
  const { events } = await open([[fakeItem('a', 3)], []]);
  expect(screen.queryByLabelText('Select From List, Rotors')).toBeNull();
  await press('Decrease quantity');
  expect(screen.getByText('$16.00')).toBeOnTheScreen();
  expect(button('Add Job to Cart')).toBeEnabled();

  await press('Delete');
  expect(button('Select From List, Rotors')).toBeOnTheScreen();
  expect(button('Add Job to Cart')).toBeDisabled();
  expect(events()).toEqual([{ category, action: 'delete from bundle', label: 'a' }]);
});

it('totals the prices that were chosen, until the app returns with new ones, even to an open step', async () => {
  const { navigation } = await open([[fakeItem('a', 2)], []]);
  expect(screen.getByText('$16.00')).toBeOnTheScreen();
  await press('Select From List, Fluids');
  await act(async () => announcePriceChange());
  act(() => navigation.goBack());
  await screen.findByText('$20.00');
});

it('keeps the chosen price of a product that has lost its own', async () => {
  const item = fakeItem('a', 2);
  const unpriced = { ...item.product, regularPrice: undefined, salePrice: undefined };
  await open([[{ ...item, product: unpriced }], []]);
  await act(async () => announcePriceChange());
  expect(screen.getByText('$16.00')).toBeOnTheScreen();
});

it('judges an item that was found for another vehicle for the one that it names', async () => {
  const { product, ...item } = fakeItem('a', 2);
  const found = { ...product, isFitted: true, fitmentStatus: FitmentStatus.Exact };
  await open([[{ ...item, product: found }], []], [], accord);
  await screen.findByLabelText(/^Does Not Fit/);
  expect(screen.queryByLabelText(/^Exact Fit/)).toBeNull();
});

it('holds the bundle while it is being added', async () => {
  const addition$ = new Subject<{ orderId: string }>();
  jest.spyOn(CartService, 'addItemsToCart').mockReturnValue(addition$);
  const { navigation } = await open([[fakeItem('a', 2)], []]);
  await press('Add Job to Cart');
  expect(screen.queryAllByLabelText('Loading')).not.toHaveLength(0);
  act(() => addition$.next({ orderId: '1' }));
  expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout');
});

it('reports a product that is in two steps twice, as it is in the first', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackViewItemList').mockClear().mockImplementation();
  await open([[fakeItem('a', 2, pickupAt('own'))], [fakeItem('a', 9), fakeItem('b')]]);
  const listed = (productId: string, ISPU: string) => ({
    productId,
    productPrice: 10,
    availability: { ISPU },
  });
  const listItems = [listed('a', 'in stock'), listed('a', 'in stock'), listed('b', 'out of stock')];
  await waitFor(() =>
    expect(track.mock.calls).toMatchObject([
      [{ listName: 'self serve builder', listId: 'Brake Kit', listItems }],
    ]),
  );
});

it('says nothing of a failed add to the cart, and allows another try', async () => {
  const error = new Error('offline');
  const add = jest.spyOn(CartService, 'addItemsToCart').mockReturnValue(throwError(() => error));
  const [rotors, fluid] = [fakeItem('a', 2), fakeItem('b')];
  const { events } = await open([[rotors], [fluid]]);
  await press('Add Job to Cart');

  const trackingInformation = {
    page: 'self_served_bundle_builder_page/overview',
    listName: 'self serve builder',
    listId: 'Brake Kit',
  };
  expect(add).toHaveBeenCalledWith(
    [rotors, fluid].map((addToCartParams) => ({ addToCartParams, trackingInformation })),
  );
  expect(events()).toEqual([{ category, action: 'add_to_cart', label: 'job' }]);
  expect(screen.queryByText(defaultErrorMessage)).toBeNull();
  expectLogged('warn', 'An error occurred while adding/updating items to cart', { error });
  expect(button('Add Job to Cart')).toBeEnabled();
});

it('leaves the whole builder on "Cancel", also from above its only step', async () => {
  const onlyStep = fakeConfig([{ stepTitle: 'Rotors' }]);
  const { navigation } = render(<SelfServedBundleBuilderOverview />, {
    route: Routes.SelfServedBundleBuilderOverviewScreen({ bundleConfig: onlyStep }),
    openedFrom: [
      Routes.Home(),
      Routes.Search(),
      Routes.SelfServedBundleBuilderStep({ bundle: [[]], bundleStepIndex: 0, bundleConfig: onlyStep }),
    ],
  });
  await press('Cancel');
  expect(navigation.getRootState()?.routes).toMatchObject([{ name: 'Home' }, { name: 'Search' }]);
});
