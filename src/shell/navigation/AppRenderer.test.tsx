import { serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler, Modal } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { actions as appLifecycle } from '@/core/store/appLifecycle';
import { actions as config } from '@/core/store/config';
import { actions as identity } from '@/core/store/identity';
import * as phone from '@/platform/device/phone';
import { ScreenshotModule } from '@/platform/system/ScreenshotModule';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { ActiveModalProvider } from '@/ui/modals/ActiveModalProvider';
import { AppRenderer } from './AppRenderer';

// Any screen with params will do; its content is not the subject here.
jest.mock('@/features/stores/chunk', () => ({ StoreDetailsContainer: () => null }));
jest.mock('@/features/checkout/chunk', () => ({ GiftCardsBalanceCheck: () => null }));

const { setRemoteMaintenance, setServiceMaintenance, setIsVersionSupported } = config;
const online = { isConnected: true, isInternetReachable: true };
const offline = { isConnected: false, isInternetReachable: false };

beforeEach(() => {
  jest.spyOn(console, 'info').mockReturnValue();
  serveApi({
    'GET /user/defaultStoreId': { data: {} },
    'GET /user/vehicles': { data: { vehicles: [] } },
  });
});

async function open({ networkState = online, isInitialized = true, with: changes = [] as object[] } = {}) {
  const store = startStore();
  for (const change of changes) store.dispatch(change as never);
  const view = render(
    <Provider store={store}>
      <SafeAreaProvider
        initialMetrics={{
          frame: { x: 0, y: 0, width: 390, height: 844 },
          insets: { top: 0, left: 0, right: 0, bottom: 0 },
        }}
      >
        <ActiveModalProvider>
          <AppRenderer
            isInitialized={isInitialized}
            isRefreshingPricingState={false}
            networkState={networkState}
          />
        </ActiveModalProvider>
      </SafeAreaProvider>
    </Provider>,
  );
  await act(async () => {});
  return { ...view, store };
}

const everythingAtOnce = [
  setRemoteMaintenance(true),
  setServiceMaintenance(true),
  setIsVersionSupported(false),
];

it.each([
  ['remote maintenance first', { with: everythingAtOnce }, "We'll Be Right Back!"],
  ['then the update, also offline', { with: everythingAtOnce, networkState: offline }, 'Time to Update'],
  ['service maintenance', { with: [setServiceMaintenance(true)] }, 'Ugh, this is frustrating!'],
  [
    'the app while nobody can know of maintenance',
    { with: [setServiceMaintenance(true)], networkState: offline },
    'Search Orvane Auto Parts',
  ],
])('shows %s', async (_, state, expected) => {
  await open(state);
  expect(screen.getByText(expected)).toBeVisible();
});

it('shows nothing before the start-up has ended', async () => {
  await open({ isInitialized: false });
  expect(screen.queryByText('Search Orvane Auto Parts')).toBeNull();
});

it('lets the back key leave the app while it signs in again, which may take long', async () => {
  const exitApp = jest.spyOn(BackHandler, 'exitApp').mockReturnValue();
  await open({ with: [appLifecycle.hideSplash(), identity.setReauthenticationSpinner(true)] });
  expect(screen.getByText('Re-authenticating')).toBeVisible();
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(exitApp).toHaveBeenCalledTimes(1);
});

it('allows screenshots again once maintenance has closed a payment screen', async () => {
  const os = jest.replaceProperty(phone, 'phoneOS', 'android');
  const prevent = jest.spyOn(ScreenshotModule, 'preventScreenshots').mockResolvedValue();
  const allow = jest.spyOn(ScreenshotModule, 'allowScreenshots').mockResolvedValue();
  const { store } = await open();
  await act(async () => NavigationService.navigate(Routes.GiftCardsBalanceCheck()));
  for (const isOn of [true, false]) await act(async () => void store.dispatch(setServiceMaintenance(isOn)));
  expect([prevent, allow].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  os.restore();
});

it('reports each new screen', async () => {
  await open();
  recordedCalls.length = 0;
  const pages = () => recordedCalls.filter(({ call }) => call === 'newPage').map(({ values }) => values[0]);
  await act(async () => NavigationService.navigate(Routes.StoreDetails({ storeId: '1' })));
  await act(async () => NavigationService.navigate(Routes.StoreDetails({ storeId: '2' })));
  expect(pages()).toEqual(['StoreDetails']);
  await act(async () => NavigationService.navigate(Routes.Home()));
  expect(pages()).toEqual(['StoreDetails', 'Home']);
});
