import { setFlag } from '@test/setFlag';
import { setReachable } from '@test/setReachable';
import { act, render as renderAlone, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { Provider } from 'react-redux';
import { firstValueFrom, of, throwError } from 'rxjs';
import { KochavaService } from '@/core/analytics/KochavaService';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { usePriceChanges } from '@/core/api/usePriceChanges';
import { LocationService } from '@/core/device/LocationService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { AppStore } from '@/core/store/RootState';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { setRemoteMaintenance, setServiceMaintenance } from '@/core/thunks/configActions';
import { startApp } from '@/core/thunks/thunkFixture';
import { AppLifecycleManager } from './AppLifecycleManager';

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

let app: Awaited<ReturnType<typeof startApp>>;
let listeners: ((state: AppStateStatus) => void)[];
const spinner = jest.fn();
const refresh = jest.spyOn(NavigationService, 'refresh');

const openScreen = (...names: string[]) =>
  NavigationInspectorService.setRootNavigationState({ routes: names.map((name) => ({ name })) });

const enter = async (state: AppStateStatus) => {
  for (const listener of listeners) listener(state);
  await pass(0);
};

beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(LocationService, 'checkEnabled').mockResolvedValue(false);
  spinner.mockClear();
  refresh.mockReset();
  openScreen('Home');
  listeners = [];
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove() {} } as never;
  });
  app = await startApp();
  renderAlone(
    <Provider store={StateStoreHolder.store as AppStore}>
      <AppLifecycleManager setIsRefreshingPricingState={spinner} />
    </Provider>,
  );
  await pass(0);
});

it('follows the flags while the app runs', async () => {
  const { config } = app.getState();
  expect([config.isVersionSupported, config.isInRemoteMaintenance]).toEqual([true, false]);
  const track = jest.spyOn(KochavaService, 'configureOrShutdown');
  await act(async () => {
    setFlag(LaunchDarklyFlags.MinVersion, '999.0.0');
    setFlag(LaunchDarklyFlags.EnableMaintenanceMode, true);
    setFlag(LaunchDarklyFlags.EnableKochavaEventDataCollection, false);
  });
  expect(app.getState().config).toMatchObject({ isVersionSupported: false, isInRemoteMaintenance: true });
  expect(track.mock.calls).toEqual([[false, 'guest-1', undefined]]);
  await act(async () => setFlag(LaunchDarklyFlags.EnableMaintenanceMode, false));
  expect(app.getState().config.isInRemoteMaintenance).toBe(false);
});

it('reloads what has failed offline once the network is back', async () => {
  const reloadPrices = jest.fn();
  renderHook(() => usePriceChanges(reloadPrices));
  const onReturn = jest.fn();
  const watch = networkIsBack$.subscribe(onReturn);
  setReachable(false);
  setReachable(true);
  expect(onReturn).not.toHaveBeenCalled();

  setReachable(false);
  app.server.travelTime = () => {
    throw new Error('No network');
  };
  for (const _ of [1, 2]) await expect(firstValueFrom(APIClient.vehicle.getTypes())).rejects.toBeDefined();
  expect(onReturn).not.toHaveBeenCalled();
  setReachable(true);
  for (const reload of [onReturn, reloadPrices]) expect(reload).toHaveBeenCalledTimes(1);
  watch.unsubscribe();
});

describe('when the user comes back', () => {
  const comeBack = async () => {
    await enter('background');
    await enter('active');
  };

  it.each([
    // Pricing state, server response, and the spinner's states immediately and after a second.
    ['still valid', 'no-update-needed', false, [false], []],
    ['still valid', 'updated', true, [true], [false]],
    ['expired', 'created', true, [true, false], []],
    ['expired', 'no-update-needed', false, [true, false], []],
  ] as const)('with prices that are %s and then "%s", reloads the screen: %s', async (...row) => {
    const [prices, status, isRefreshed, atOnce, later] = row;
    const { pricingState } = APIClient.auth;
    jest.spyOn(pricingState, 'stateIsInvalidOrExpired').mockResolvedValue(prices === 'expired');
    jest
      .spyOn(pricingState, 'ensureUserHasPricingState')
      .mockResolvedValue({ status, token: 'any' } as never);
    await comeBack();
    expect(refresh).toHaveBeenCalledTimes(isRefreshed ? 1 : 0);
    expect(spinner.mock.calls.flat()).toEqual(atOnce);
    await pass(1000);
    expect(spinner.mock.calls.flat().slice(atOnce.length)).toEqual(later);
  });

  it.each([
    ['VehicleSearchByLicensePlate', 'expired', 'created', 1],
    ['PasswordResetEnterCode', 'still valid', 'updated', 1],
    ['CartCheckout', 'expired', 'updated', 1],
    ['OilBundleBuilderReview', 'expired', 'no-update-needed', 0],
    ['Products', 'expired', 'created', 1],
    ['UserOrders', 'still valid', 'updated', 1],
  ])('leaves %s alone with prices that are %s and then "%s"', async (name, prices, status, reloads) => {
    const { pricingState } = APIClient.auth;
    jest.spyOn(pricingState, 'stateIsInvalidOrExpired').mockResolvedValue(prices === 'expired');
    jest.spyOn(pricingState, 'ensureUserHasPricingState').mockResolvedValue({ status } as never);
    const reload = jest.fn();
    renderHook(() => usePriceChanges(reload));
    openScreen(name);
    await comeBack();
    expect(refresh).not.toHaveBeenCalled();
    expect(spinner).not.toHaveBeenCalledWith(true);
    expect(reload).toHaveBeenCalledTimes(reloads);
  });

  it('before any screen is open, does as on Home, which will be the first', async () => {
    const { pricingState } = APIClient.auth;
    jest.spyOn(pricingState, 'stateIsInvalidOrExpired').mockResolvedValue(true);
    jest.spyOn(pricingState, 'ensureUserHasPricingState').mockResolvedValue({ status: 'created' } as never);
    openScreen();
    await comeBack();
    expect(refresh).toHaveBeenCalledTimes(1);
    expect(spinner.mock.calls.flat()).toEqual([true, false]);
  });

  it('leaves a form alone that was opened while the prices were renewed', async () => {
    const { pricingState } = APIClient.auth;
    jest.spyOn(pricingState, 'stateIsInvalidOrExpired').mockResolvedValue(true);
    jest.spyOn(pricingState, 'ensureUserHasPricingState').mockImplementation(async () => {
      openScreen('Login');
      return { status: 'created' } as never;
    });
    await comeBack();
    expect(refresh).not.toHaveBeenCalled();
    expect(spinner.mock.calls.flat()).toEqual([true, false]);
  });

  it('shows the old screen again while new prices are long in coming', async () => {
    const { pricingState } = APIClient.auth;
    jest.spyOn(pricingState, 'stateIsInvalidOrExpired').mockResolvedValue(true);
    jest.spyOn(pricingState, 'ensureUserHasPricingState').mockReturnValue(new Promise(() => {}));
    await comeBack();
    await pass(7000);
    expect(spinner.mock.calls.flat()).toEqual([true]);
    await pass(1000);
    expect(spinner.mock.calls.flat()).toEqual([true, false]);
  });

  it('lifts the spinner when there are no new prices to be had', async () => {
    const { pricingState } = APIClient.auth;
    jest.spyOn(pricingState, 'stateIsInvalidOrExpired').mockResolvedValue(true);
    jest.spyOn(pricingState, 'ensureUserHasPricingState').mockRejectedValue(new Error('no'));
    await comeBack();
    expect(spinner.mock.calls.flat()).toEqual([true, false]);
    expect(refresh).not.toHaveBeenCalled();
  });

  it('asks whether the maintenance is over', async () => {
    const getServerStatus = jest.spyOn(APIClient.serverStatus, 'getServerStatus');
    app.dispatch(setServiceMaintenance(true));
    app.dispatch(setRemoteMaintenance(true));

    getServerStatus.mockReturnValue(throwError(() => new Error('no')));
    await comeBack();
    expect(app.getState().config).toMatchObject({
      isInServiceMaintenance: true,
      isInRemoteMaintenance: false,
    });
    getServerStatus.mockReturnValue(of({ status: 200 }));
    await comeBack();
    expect(app.getState().config.isInServiceMaintenance).toBe(false);
  });

  it('counts it as a new opening of the app', async () => {
    const { appLifecycleId } = app.getState().appLifecycle;
    await enter('inactive');
    expect(app.getState().appLifecycle.appLifecycleId).toBe(appLifecycleId);
    await enter('active');
    expect(app.getState().appLifecycle.appLifecycleId).not.toBe(appLifecycleId);
  });
});

it("sends the log and the flag service's events when the user leaves", async () => {
  const flushes = [jest.spyOn(logger, 'flush'), jest.spyOn(LaunchDarklyService, 'flush')];
  for (const flush of flushes) flush.mockClear();
  await enter('inactive');
  await enter('background');
  for (const flush of flushes) expect(flush).toHaveBeenCalledTimes(1);
});
