import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, screen } from '@testing-library/react-native';
import { lastValueFrom, type Observable } from 'rxjs';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { CartService } from '@/core/thunks/CartService';
import { cartLine, fakeEstimate, heldPickup, storeWithCart } from '../common/deliveryFixture';
import { getUpdateItemsParams } from './getUpdateItemsParams';
import { useStoreChange } from './useStoreChange';

const { StorePickup, HomeShipping, SameDayDelivery } = FulfillmentMode;
const unusable = fakeEstimate({ deliveryMethod: undefined });
const toast = /an error occured while trying to update your fulfillment store/;

type GetUpdates = Parameters<typeof useStoreChange>[0];
type StoreChange = ReturnType<typeof useStoreChange>;

function Probe({ getUpdates, results }: { getUpdates: GetUpdates; results: StoreChange[] }) {
  results.push(useStoreChange(getUpdates, '8968'));
  return null;
}

/** Chooses store 7 in the store tray or in the locator, and returns what came of it. */
async function chooseStore(path: 'tray' | 'locator', method: FulfillmentMode, estimate?: typeof unusable) {
  const requests = serveApi({
    'PUT /user/defaultStoreId': { data: { defaultStoreId: '7' } },
    'PATCH /cart/items': { data: { orderId: '1' } },
  });
  const refresh = jest.spyOn(CartService, 'refresh').mockClear();
  const lines = [cartLine('a', 1, heldPickup())];
  const getUpdates: GetUpdates = (pickup) => getUpdateItemsParams(method, lines, pickup, estimate, 'home');
  const results: StoreChange[] = [];
  const { navigation, store } = render(<Probe getUpdates={getUpdates} results={results} />, {
    route: 'CartCheckout',
    store: storeWithCart(),
  });

  const change = results.at(-1);
  let select: ((storeId: string) => Observable<unknown>) | undefined = change?.selectStore;
  if (path === 'locator') {
    act(() => change?.goToStoreLocator());
    const options = (navigation.getCurrentRoute()?.params as RouteParams['StoreLocator'])
      ?.storeDetailsOptions;
    expect(options?.preselectedStoreId).toBe('8968');
    select = options?.setPreselectedStoreId;
  }
  const hasFailed = await act(
    async () =>
      select &&
      lastValueFrom(select('7')).then(
        () => false,
        () => true,
      ),
  );
  return {
    hasFailed,
    defaultStoreId: getDefaultStoreId(store.getState()),
    updates: requests.filter(({ url }) => url === '/cart/items').map(({ data }) => data),
    refreshes: refresh.mock.calls,
    screen: navigation.getCurrentRoute()?.name,
  };
}

describe.each(['tray', 'locator'] as const)('a store chosen in the %s', (path) => {
  test.each([
    [StorePickup, { storeId: '7' }],
    [HomeShipping, { preferredAddressId: 'home' }],
  ])('becomes the default one, and the lines go by %s', async (mode, options) => {
    expect(await chooseStore(path, mode)).toEqual({
      hasFailed: false,
      defaultStoreId: '7',
      updates: [{ items: [{ orderItemId: 'a', fulfillment: { mode, options } }] }],
      refreshes: [[{ forceLock: true }]],
      screen: 'CartCheckout',
    });
  });

  test('changes nothing when the estimate offers no same-day delivery', async () => {
    const outcome = await chooseStore(path, SameDayDelivery, unusable);
    expect(outcome).toMatchObject({ hasFailed: true, defaultStoreId: '8968', updates: [] });
    // The locator has a message of its own.
    expect(!!screen.queryByText(toast)).toBe(path === 'tray');
  });
});

test.each([
  ['tray', { defaultStoreId: '8968', screen: 'StoreLocator' }],
  ['locator', { defaultStoreId: '7', screen: 'CartCheckout' }],
] as const)('same-day without an estimate sends no cart update from the %s', async (path, expected) => {
  expect(await chooseStore(path, SameDayDelivery)).toMatchObject({
    hasFailed: false,
    updates: [],
    ...expected,
  });
});

test('the later of two quick choices wins, the tray is locked meanwhile, and nobody is called back who has gone on', async () => {
  const responses: Record<string, () => void> = {};
  const requests = serveApi({
    'PUT /user/defaultStoreId': ({ data }) => {
      const defaultStoreId = (data as { storeNumber: string }).storeNumber;
      return new Promise((resolve) => {
        responses[defaultStoreId] = () => resolve({ data: { defaultStoreId } });
      });
    },
    'PATCH /cart/items': { data: { orderId: '1' } },
  });
  const getUpdates: GetUpdates = (pickup) =>
    getUpdateItemsParams(StorePickup, [cartLine('a', 1, heldPickup())], pickup, undefined, undefined);
  const results: StoreChange[] = [];
  const { navigation } = render(<Probe getUpdates={getUpdates} results={results} />, {
    route: 'CartCheckout',
    store: storeWithCart(),
  });
  act(() => results.at(-1)?.goToStoreLocator());
  const params = navigation.getCurrentRoute()?.params as RouteParams['StoreLocator'];
  const choose = (storeId: string) =>
    act(async () => params?.storeDetailsOptions?.setPreselectedStoreId?.(storeId).subscribe());
  const respond = (storeId: string) => act(async () => responses[storeId]?.());

  const slowChoice = await choose('7');
  act(() => slowChoice?.unsubscribe());
  expect(results.at(-1)?.isChangingStore).toBe(true);
  await choose('9');
  act(() => NavigationService.navigate(Routes.StoreDetails({ storeId: '5' })));
  // The later one is sent last, so there is nothing to respond to at first.
  for (const storeId of ['9', '7', '9']) await respond(storeId);
  expect(requests.filter(({ url }) => url === '/cart/items').map(({ data }) => data)).toEqual(
    ['7', '9'].map((storeId) => ({
      items: [{ orderItemId: 'a', fulfillment: { mode: StorePickup, options: { storeId } } }],
    })),
  );
  expect(results.at(-1)?.isChangingStore).toBe(false);
  expect(navigation.getCurrentRoute()?.name).toBe('StoreDetails');
});
