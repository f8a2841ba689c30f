import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { render } from '@test/render';
import { setFlag } from '@test/setFlag';
import { act, render as renderAlone } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { firstValueFrom, of, Subject, tap, throwError } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { PermissionService } from '@/core/device/PermissionService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { AppStore } from '@/core/store/RootState';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { setRemoteMaintenance, setServiceMaintenance } from '@/core/thunks/configActions';
import { startApp } from '@/core/thunks/thunkFixture';
import { deviceFacts } from '@/platform/device/deviceFacts';
import { NetworkStateSourceImpl } from '@/platform/device/NetworkStateSourceImpl';
import { permissions } from '@/platform/device/permissions';
import { linking } from '@/platform/system/linking';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { FullScreenModal } from '@/ui/modals/FullScreenModal';
import { AppInitializer } from './AppInitializer';
import { requestTrackingPermissionIfNecessary } from './requestTrackingPermissionIfNecessary';

// The phone's reports reach whoever listens at the time. Some have done so since their module was loaded.
jest.mock('@/platform/system/linking', () => {
  const listeners = new Set();
  const addUrlListener = (listener: unknown) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  return { listeners, linking: { getInitialUrl: jest.fn(), addUrlListener } };
});
jest.mock('expo-network', () => {
  const listeners = new Set();
  const addNetworkStateListener = (listener: unknown) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  };
  return { listeners, addNetworkStateListener };
});
const report = (module: string, value: unknown) => {
  const { listeners } = jest.requireMock<{ listeners: Set<(value: unknown) => void> }>(module);
  for (const listener of listeners) listener(value);
};

const followLink = async (url: string) => {
  act(() => report('@/platform/system/linking', url));
  await pass(0);
};

let app: Awaited<ReturnType<typeof startApp>>;
let isInitialized: boolean;
let trackAppLaunch: jest.SpyInstance;

function Root() {
  const [isReady, setIsReady] = useState(false);
  isInitialized = isReady;
  return (
    <Provider store={StateStoreHolder.store as AppStore}>
      <AppInitializer isInitialized={isReady} setIsInitialized={setIsReady} />
    </Provider>
  );
}

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

async function start() {
  renderAlone(<Root />);
  await pass(0);
}

const getMaintenance = () => {
  const { isInRemoteMaintenance, isInServiceMaintenance } = app.getState().config;
  return { isInRemoteMaintenance, isInServiceMaintenance };
};
const isSplashHidden = () => app.getState().appLifecycle.isSplashHidden;
const setNetwork = (isInternetReachable: boolean) => {
  const state = { isConnected: isInternetReachable, isInternetReachable };
  jest.spyOn(NetworkStateSourceImpl, 'fetch').mockReturnValue(of(state));
  APIClient.networkStateService.updateCurrentNetworkState(state);
};

beforeEach(async () => {
  jest.useFakeTimers();
  setFlag(LaunchDarklyFlags.EnableMaintenanceMode, false);
  app = await startApp();
  await firstValueFrom(UserStateRepositoryImpl.clear());
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  jest.spyOn(linking, 'getInitialUrl').mockResolvedValue(null);
  setNetwork(true);
  trackAppLaunch = jest.spyOn(AnalyticsService, 'trackAppLaunch').mockReturnValue();
  trackAppLaunch.mockClear();
  recordedCalls.length = 0;
});

it('signs a new user in as a guest, and loads the rest once the first screen is there', async () => {
  await start();
  expect(isInitialized).toBe(true);
  expect(app.sent()).toEqual(['POST /auth']);
  expect(isSplashHidden()).toBe(false);
  await pass(350);
  expect(isSplashHidden()).toBe(true);
  expect(trackAppLaunch.mock.calls).toEqual([[null]]);

  await pass(700);
  expect(app.sent().slice(1).sort()).toEqual([
    'GET /cart/freeShippingThreshold',
    'GET /config/native_app/sourceUrl',
    'GET /products/brands',
  ]);
});

it('shows the maintenance page of a first failure no longer than until the server is well', async () => {
  app.server.refuseNext('POST /auth', ErrorNames.BAD_REQUEST);
  const checked = new Subject<{ status: number }>();
  jest.spyOn(APIClient.serverStatus, 'getServerStatus').mockReturnValue(checked);
  await start();
  expect(app.sent()).toEqual(['POST /auth', 'POST /auth']);
  expect([isInitialized, getMaintenance().isInServiceMaintenance]).toEqual([true, true]);
  act(() => checked.next({ status: 200 }));
  expect(getMaintenance().isInServiceMaintenance).toBe(false);
});

it('gives up after some time, and starts when the maintenance ends', async () => {
  jest.spyOn(APIClient.serverStatus, 'getServerStatus').mockReturnValue(of({ status: 200 }));
  const tries = jest.spyOn(APIClient.auth, 'initIdentity').mockReturnValue(throwError(() => new Error('no')));
  await start();
  await pass(350);
  expect([isInitialized, isSplashHidden(), getMaintenance().isInServiceMaintenance]).toEqual([
    false,
    true,
    true,
  ]);
  const count = tries.mock.calls.length;
  expect(count).toBeGreaterThan(5);
  await pass(60_000);
  expect(tries).toHaveBeenCalledTimes(count);

  tries.mockRestore();
  act(() => void app.dispatch(setServiceMaintenance(false)));
  expect(isSplashHidden()).toBe(false);
  await pass(350);
  expect([isInitialized, isSplashHidden()]).toEqual([true, true]);
});

it('waits for the internet behind the splash', async () => {
  setNetwork(false);
  const ask = jest.spyOn(APIClient.serverStatus, 'getServerStatus').mockReturnValue(of({ status: 200 }));
  for (let time = 0; time < 2; time += 1) app.server.respondNext('POST /auth', { status: 0 });
  await start();
  await pass(60_000);
  expect([isInitialized, isSplashHidden()]).toEqual([false, false]);
  // Long enough for a check of the server's status to cut in.
  app.server.travelTime = () => 800;
  setNetwork(true);
  await pass(2000);
  expect([isInitialized, isSplashHidden()]).toEqual([true, true]);
  expect(getMaintenance()).toEqual({ isInRemoteMaintenance: false, isInServiceMaintenance: false });
  await pass(1000);
  expect(ask).toHaveBeenCalledTimes(1);
});

it.each([
  ['runs', () => undefined],
  [
    'could not start',
    () => jest.spyOn(APIClient.auth, 'initIdentity').mockReturnValue(throwError(() => new Error('no'))),
  ],
])(
  'asks how the server is when the network is back and an app that %s is in maintenance',
  async (_, fail) => {
    const ask = jest.spyOn(APIClient.serverStatus, 'getServerStatus').mockReturnValue(of({ status: 200 }));
    const failure = fail();
    await start();
    await pass(350);
    act(() => void app.dispatch(setServiceMaintenance(true)));
    failure?.mockRestore();
    for (const _time of ['in maintenance', 'without']) {
      for (const isReachable of [false, true]) act(() => setNetwork(isReachable));
      await pass(1000);
      expect(ask).toHaveBeenCalledTimes(1);
      expect([isInitialized, getMaintenance().isInServiceMaintenance]).toEqual([true, false]);
    }
  },
);

it('stays out of a shop in announced maintenance until that is over', async () => {
  setFlag(LaunchDarklyFlags.EnableMaintenanceMode, true);
  await start();
  await pass(350);
  expect(app.sent()).toEqual([]);
  expect([isInitialized, isSplashHidden()]).toEqual([false, true]);
  expect(getMaintenance()).toEqual({ isInRemoteMaintenance: true, isInServiceMaintenance: false });

  setFlag(LaunchDarklyFlags.EnableMaintenanceMode, false);
  act(() => void app.dispatch(setRemoteMaintenance(false)));
  await pass(0);
  expect(isInitialized).toBe(true);
});

it('follows the link that opened the app once there is a screen to open', async () => {
  jest.spyOn(linking, 'getInitialUrl').mockResolvedValue('/web/StoreLocatorView');
  const follow = jest.spyOn(AppActionService, 'createAndExecute').mockReturnValue(of(undefined));
  await start();
  expect([isInitialized, follow.mock.calls.length]).toEqual([true, 0]);
  act(() => NavigationService.setDispatch(() => {}));
  expect(follow.mock.calls).toEqual([['/web/StoreLocatorView', true]]);
  NavigationService.destroy();
  await pass(350);
  expect(trackAppLaunch.mock.calls).toEqual([['/web/StoreLocatorView']]);
});

it("follows links and the network after Android has replaced the app's activity", async () => {
  const follow = jest.spyOn(AppActionService, 'createAndExecute').mockClear().mockReturnValue(of(undefined));
  const { unmount } = renderAlone(<Root />);
  await pass(0);
  unmount();
  await start();
  act(() => NavigationService.setDispatch(() => {}));
  await followLink('/web/StoreLocatorView');
  act(() => report('expo-network', { isConnected: false, isInternetReachable: false }));
  expect(follow.mock.calls).toEqual([['/web/StoreLocatorView', true]]);
  expect(APIClient.networkStateService.currentNetworkState$.value.isInternetReachable).toBe(false);
  NavigationService.destroy();
});

it('opens a link above what the shopper is typing, once a form that covers the screens has closed', async () => {
  jest.spyOn(AppActionService, 'createAndExecute').mockRestore();
  const screens = (isFormOpen: boolean) => (
    <>
      <AppInitializer isInitialized setIsInitialized={() => {}} />
      <FullScreenModal isVisible={isFormOpen}>{null}</FullScreenModal>
    </>
  );
  const { navigation, rerender } = render(screens(true), {
    route: Routes.AddressForm({}),
    openedFrom: [Routes.ProductDetails({ productId: '1' }), Routes.StoreLocator()],
  });
  const typing = ['ProductDetails', 'StoreLocator', 'AddressForm'];
  const opened = () => navigation.getRootState()?.routes.map(({ name }) => name);
  await pass(1000);
  await followLink('/web/StoreLocatorView');
  expect(opened()).toEqual(typing);

  rerender(screens(false));
  await pass(1000);
  expect(opened()).toEqual([...typing, 'StoreLocator']);

  for (const link of ['/web/StoreLocatorView', '/p/pads/12345-P']) await followLink(link);
  expect(opened()).toEqual([...typing, 'StoreLocator', 'ProductDetails']);
});

it('reveals the app while a request of the opening link hangs, and still follows the link', async () => {
  jest.spyOn(linking, 'getInitialUrl').mockResolvedValue('/brands/acme');
  const brands = new Subject<[]>();
  const opened = jest.fn();
  jest.spyOn(AppActionService, 'createAndExecute').mockReturnValue(brands.pipe(tap({ complete: opened })));
  act(() => NavigationService.setDispatch(() => {}));
  await start();
  await pass(2900);
  expect(isSplashHidden()).toBe(false);
  await pass(100 + 350);
  expect(isSplashHidden()).toBe(true);
  act(() => brands.complete());
  expect(opened).toHaveBeenCalledTimes(1);
  NavigationService.destroy();
});

it('keeps the opening link while there is no screen to open, and follows it once', async () => {
  jest.spyOn(linking, 'getInitialUrl').mockResolvedValue('/web/StoreLocatorView');
  const follow = jest.spyOn(AppActionService, 'createAndExecute').mockClear().mockReturnValue(of(undefined));
  jest.spyOn(APIClient.serverStatus, 'getServerStatus').mockReturnValue(new Subject());
  app.server.refuseNext('POST /auth', ErrorNames.BAD_REQUEST);
  await start();
  await pass(1500 + 350);
  expect([isSplashHidden(), follow.mock.calls]).toEqual([true, []]);

  for (const _ of ['after the maintenance page', 'after another one']) {
    act(() => NavigationService.setDispatch(() => {}));
    NavigationService.destroy();
  }
  expect(follow.mock.calls).toEqual([['/web/StoreLocatorView', true]]);
});

it.each([
  ['14.4', 'denied', false],
  ['14.5', 'denied', true],
  ['17.2.1', 'denied', true],
  ['17.2.1', 'blocked', false],
] as const)(
  'on iOS %s with the status "%s", asks whether the user may be tracked: %s',
  async (version, status, isAsked) => {
    jest.replaceProperty(deviceFacts, 'systemVersion', version);
    jest.spyOn(permissions, 'check').mockResolvedValue(status);
    const request = jest.spyOn(PermissionService, 'request').mockClear().mockResolvedValue('granted');
    await requestTrackingPermissionIfNecessary();
    // It may have been asked, and not shown, a moment ago.
    expect(request.mock.calls).toEqual(isAsked ? [['tracking', { forceAskForPermission: true }]] : []);
    expect(recordedCalls.map(({ call, values }) => [call, ...values])).toEqual(
      isAsked ? [['setAdvertisingTrackingAllowed', true]] : [],
    );
  },
);
