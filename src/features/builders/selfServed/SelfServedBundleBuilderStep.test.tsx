import { StackActions } from '@react-navigation/native';
import { fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { NEVER, of } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { SearchService } from '@/core/catalog/SearchService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { BundleItem } from '@/core/navigation/routeParams';
import { actions as storeActions } from '@/core/store/stores';
import { resolveUrl } from '@/core/texts/urlUtils';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import { accord, fakeResult, startWithGarage } from '@/features/productList/refinement/searchFixture';
import { ProductListContainer } from '@/features/productList/screen/ProductListContainer';
import { StoresService } from '@/features/stores/search/StoresService';
import { palette } from '@/ui/base/palette';
import { fakeConfig, fakeItem, pickupAt } from './bundleFixture';
import { SelfServedBundleBuilderStep } from './SelfServedBundleBuilderStep';
import type { BundleStep } from './selfServedBundleBuilderRules';

const stores = [fakeStore({ id: 'own' }), fakeStore({ id: 'far' })];
const stock = { products: { 0: { status: 'InStock', quantity: 3 }, 1: { status: 'InStock', quantity: 3 } } };
const fluids = { stepTitle: 'Fluids', multipleSelect: true, qtyToAdd: 3 };
const storePrompt = 'Would you like to make this your store?';

const found$: ReturnType<typeof SearchService.search> = of(fakeResult({ usedVehicle: accord }));

/** Opens the second step of a builder above its overview. It lists products 0 and 1; each store has three of both. */
async function open(
  step: Partial<BundleStep>,
  items: BundleItem[] = [],
  { vehicle = undefined as typeof accord | undefined, result$ = found$ } = {},
) {
  const store = startWithGarage(accord);
  store.dispatch(storeActions.setDefaultStoreId.success('own'));
  serveApi({
    'GET /user/vehicles': { data: { vehicles: [accord], defaultVehicleId: accord.id } },
    'GET /inventory': { data: { stores: { own: stock, far: stock } } },
    ...Object.fromEntries(stores.map((data) => [`GET /stores/${data.id}`, { data }])),
  });
  jest
    .spyOn(StoresService, 'fetchNearestStoresWithDefaultValue')
    .mockReturnValue(of({ stores: stores.slice(0, 1) }) as never);
  jest.spyOn(RecommendationService, 'isEnabled').mockReturnValue(of(false));
  jest.spyOn(SearchService, 'search').mockReturnValue(result$);
  const events = jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear().mockImplementation();

  const bundleConfig = fakeConfig([{}, step]);
  const bundle = [[], items];
  const { navigation } = render(<SelfServedBundleBuilderStep />, {
    store,
    openedFrom: [
      Routes.Home(),
      Routes.SelfServedBundleBuilderOverviewScreen({ bundle, bundleConfig, vehicle }),
    ],
    route: Routes.SelfServedBundleBuilderStep({ bundle, bundleStepIndex: 1, bundleConfig, vehicle }),
  });
  await act(async () => {});
  return {
    navigation,
    events: () => events.mock.calls.map(([event]) => event),
    expectOverviewWith: (params: object) =>
      waitFor(() =>
        expect(navigation.getRootState()?.routes).toMatchObject([
          { name: 'Home' },
          { name: 'SelfServedBundleBuilderOverviewScreen', params },
        ]),
      ),
  };
}

const card = (id: number) => screen.getByTestId(`Product Card P${id}`);
const button = (name: string, id?: number) =>
  (id === undefined ? screen : within(card(id))).getByRole('button', { name });
async function press(name: string, id?: number) {
  await waitFor(() => expect(button(name, id)).toBeEnabled());
  await act(async () => fireEvent.press(button(name, id)));
}

it.each([
  ['/web/SearchResults?searchTerm=12%20OR%2034', { productIds: ['12', '34'] }],
  ['/web/PartSearchCmd?searchTerm=12', { searchPhrase: '12' }],
  ['/c3/rotors/16?filterValue=Position:Front', { searchCategory: { name: 'rotors', groupId: '16' } }],
])('searches for what %s names', async (action, searchPreferences) => {
  await open({ action });
  expect(screen.UNSAFE_getByType(ProductListContainer).props).toMatchObject({
    searchPreferences,
    refinementPreferences: {
      activeVehicleIdFilter: accord.id,
      activeFacetFilters: action.includes('Front') ? [{ key: 'Position', value: 'Front' }] : [],
    },
  });
});

it.each([
  ['/o/sale', 'Unhandleable action URL'],
  ['/web/SearchResults', 'Missing search criteria in URL'],
])('goes home from the misconfigured step %s', async (action, reason) => {
  // The step leaves as it mounts, before this test's navigation container is connected.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockClear();
  await open({ action });
  expectLogged('error', `Misconfigured SSB step: ${reason}`, {
    info: { bundleId: 'brakes', stepIndex: 1, stepUrl: resolveUrl(action) },
  });
  expect(navigate).toHaveBeenCalledWith(Routes.Home());
});

it('starts over when another flow of the builder reuses the screen', async () => {
  await open({});
  const bundleConfig = fakeConfig([{}, { action: '/web/SearchResults?searchTerm=rotors' }]);
  await act(async () =>
    NavigationService.navigate(
      Routes.SelfServedBundleBuilderStep({ bundle: [[], []], bundleStepIndex: 1, bundleConfig }),
    ),
  );
  expect(screen.UNSAFE_getByType(ProductListContainer).props.searchPreferences).toEqual({
    searchPhrase: 'rotors',
  });
});

it('returns a single choice at once, with the required quantity', async () => {
  const { events, expectOverviewWith } = await open({ stepTitle: 'Rotors', qtyToAdd: 2 });
  expect(screen.getByText('Rotors (QTY 2)')).toBeOnTheScreen();
  await press('Add to Job', 1);
  await expectOverviewWith({
    bundle: [[], [{ product: { id: '1' }, quantity: 2, fulfillment: pickupAt('own') }]],
    vehicle: accord,
  });
  expect(events()).toEqual([
    { category: 'ssb - brake kit - rotors', action: 'add to bundle - brake kit', label: '1' },
  ]);
});

it('collects several products until their quantities add up', async () => {
  const { events, expectOverviewWith } = await open(fluids, [fakeItem('1')]);
  await press('Delete', 1);
  await press('Increase quantity', 0);
  await press('Increase quantity', 0);
  expect(card(0)).toHaveStyle({ borderColor: palette.orvaneYellow });
  expect(card(1)).toHaveStyle({ borderColor: palette.transparent });
  expect(button('Done')).toBeDisabled();
  expect(button('Add to Job')).toBeDisabled();

  await press('Increase quantity', 0);
  await press('Add to Job');
  await expectOverviewWith({ bundle: [[], [{ product: { id: '0' }, quantity: 3 }]] });
  expect(events()).toEqual([
    { category: 'ssb - brake kit - fluids', action: 'delete from bundle', label: '1' },
    { category: 'ssb - brake kit - fluids', action: 'add to bundle - brake kit', label: '0' },
  ]);
});

it('holds the footer back while a pickup exceeds the stock', async () => {
  await open(fluids, [fakeItem('0', 3, pickupAt('own'))]);
  await press('Increase quantity', 0);
  expect(card(0)).toHaveStyle({ borderColor: palette.darkRed });
  expect(button('Increase quantity', 0)).toBeDisabled();
  expect(button('Add to Job')).toBeDisabled();
  expect(button('Done')).toBeEnabled();

  await press('Decrease quantity', 0);
  expect(card(0)).toHaveStyle({ borderColor: palette.orvaneYellow });
  expect(button('Add to Job')).toBeEnabled();
});

it('asks about the store only when no item comes from the default one', async () => {
  await open(fluids, [fakeItem('0', 3, pickupAt('far'))]);
  await press('Add to Job');
  await screen.findByText(storePrompt);

  screen.unmount();
  const { expectOverviewWith } = await open(fluids, [
    fakeItem('0', 1, pickupAt('own')),
    fakeItem('1', 2, pickupAt('far')),
  ]);
  await press('Add to Job');
  await expectOverviewWith({ bundle: [[], [{ quantity: 1 }, { quantity: 2 }]] });
});

it.each(['Go back', 'the swipe'])('drops the changes on %s, but remembers the vehicle', async (way) => {
  const { navigation, expectOverviewWith } = await open(fluids, [fakeItem('0')]);
  await press('Increase quantity', 0);
  const source = navigation.getCurrentRoute()?.key;
  if (way === 'the swipe') act(() => navigation.dispatch({ ...StackActions.pop(), source }));
  else await press(way);
  await expectOverviewWith({ bundle: [[], [{ quantity: 1 }]], vehicle: accord });
});

it.each(['Go back', 'Done'])(
  'leaves the overview its vehicle on "%s" while the products load',
  async (way) => {
    const { expectOverviewWith } = await open({}, [], { vehicle: accord, result$: NEVER });
    await press(way);
    await expectOverviewWith({ vehicle: accord });
  },
);
