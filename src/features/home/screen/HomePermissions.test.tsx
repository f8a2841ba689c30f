import { fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { act, renderHook, screen } from '@testing-library/react-native';
import { APIClient } from '@/core/api/APIClient';
import { usePriceChanges } from '@/core/api/usePriceChanges';
import { LocationContext } from '@/core/device/LocationProvider';
import { LocationService } from '@/core/device/LocationService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { actions as lifecycle } from '@/core/store/appLifecycle';
import { actions, getDefaultStoreId } from '@/core/store/stores';
import { setDefaultStoreId } from '@/core/thunks/storesActions';
import { permissions } from '@/platform/device/permissions';
import { HomePermissions } from './HomePermissions';
import { updatePricingStateLocation } from './homeLocation';

const coordinates = { latitude: 40, longitude: -83 };
const position = { coords: { ...coordinates, accuracy: 5 }, timestamp: 0 };

const pass = (milliseconds = 100) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

/** A member without a store, on a phone whose position requests resolve when the test says so. */
async function open({
  enabled = true,
  hasAnswered = true,
  nearby = [fakeStore({ id: '7' })],
  isSearchSlow = false,
} = {}) {
  const search = heldBack({ data: { stores: nearby } });
  if (!isSearchSlow) search.release();
  const requests = serveApi({
    'GET /stores': search.respond,
    'PUT /user/defaultStoreId': ({ data }) => ({
      data: { defaultStoreId: (data as { storeNumber: string }).storeNumber },
    }),
  });
  await signIn();
  jest.useFakeTimers();
  const ask = jest.spyOn(LocationService, 'askToEnableLocation').mockReturnValue(new Promise(() => {}));
  const waiting: ((found: typeof position | undefined) => void)[] = [];
  jest
    .spyOn(LocationService, 'getCurrentLocation')
    .mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
  const store = startStore();
  if (hasAnswered) store.dispatch(actions.getDefaultStoreId.success(undefined));
  const setActiveTray = jest.fn();
  render(
    <LocationContext value={{ enabled }}>
      <HomePermissions setActiveTray={setActiveTray} />
    </LocationContext>,
    { store },
  );
  await pass();
  const locate = async (found: typeof position | undefined) => {
    waiting.shift()?.(found);
    await pass();
  };
  return { store, requests, waiting, locate, setActiveTray, ask, endSearch: search.release };
}

async function leaveAndReturn() {
  act(() => NavigationService.navigate(Routes.Search({})));
  await pass();
  act(() => NavigationService.navigate(Routes.Home()));
  await pass();
}

afterEach(() => jest.restoreAllMocks());

describe('a shopper without a store', () => {
  test('gets the nearest one, in one run however often the screen regains focus', async () => {
    const { store, waiting, locate, setActiveTray } = await open();
    expect(setActiveTray).toHaveBeenCalledWith(undefined);
    await leaveAndReturn();
    expect(waiting).toHaveLength(1);
    await locate(position);
    expect(getDefaultStoreId(store.getState())).toBe('7');
    expect(screen.getByText('We assigned you a store near you.')).toBeOnTheScreen();
  });

  test.each([{ enabled: false }, { hasAnswered: false }])('is left alone with %o', async (options) => {
    expect((await open(options)).waiting).toEqual([]);
  });

  test('learns that there is none nearby, and only the next user is tried again', async () => {
    const { waiting, locate } = await open({ nearby: [] });
    await locate(position);
    expect(screen.getByText('Searching for stores nearby...')).toBeOnTheScreen();
    expect(screen.queryByText('No stores nearby.')).toBeNull();
    await pass(5000);
    await pass(500);
    expect(screen.getByText('No stores nearby.')).toBeOnTheScreen();

    await leaveAndReturn();
    expect(waiting).toEqual([]);
    await act(() => signIn({ userId: 'bob' }));
    await pass();
    expect(waiting).toHaveLength(1);
  });

  test('whose position came too late is tried again with the next visit', async () => {
    const { waiting, locate } = await open();
    await locate(undefined);
    expectLogged('warn', 'Could not retrieve user location');
    expect(waiting).toEqual([]);
    await leaveAndReturn();
    expect(waiting).toHaveLength(1);
  });

  test.each([
    ['has chosen', actions.setDefaultStoreId.success('3')],
    ['is choosing', actions.setDefaultStoreId.request('3')],
  ])('who %s one while the position was awaited keeps it', async (_case, choice) => {
    const { store, requests, locate } = await open();
    act(() => void store.dispatch(choice));
    await locate(position);
    expect(requests).toEqual([]);
    expect(screen.queryByText('Searching for stores nearby...')).toBeNull();
  });

  test('who chooses one during the search gets that one', async () => {
    const { store, locate, endSearch } = await open({ isSearchSlow: true });
    await locate(position);
    act(() => void store.dispatch(setDefaultStoreId('3')).subscribe());
    await pass();
    endSearch();
    await pass();
    expect(getDefaultStoreId(store.getState())).toBe('3');
  });

  test("who signs in during another user's run gets a run of their own", async () => {
    const { store, requests, locate } = await open();
    await act(() => signIn({ userId: 'bob' }));
    await locate(position);
    expect(requests).toEqual([]);
    await locate(position);
    expect(getDefaultStoreId(store.getState())).toBe('7');
  });
});

test('the push prompt waits until the question about the location is answered', async () => {
  setFlag(LaunchDarklyFlags.EnablePushNotificationsPermissions, true);
  jest.spyOn(permissions, 'check').mockResolvedValue('denied');
  const { store, ask } = await open({ enabled: false });
  act(() => void store.dispatch(lifecycle.hideSplash()));
  await pass(1000);
  expect(screen.queryByText('Enable Notifications')).toBeNull();
  act(() => void ask.mock.lastCall?.[0]?.callback?.());
  await pass(1000);
  expect(screen.getByText('Enable Notifications')).toBeOnTheScreen();
});

test.each([
  ['updated', position, 1],
  ['reused', position, 0],
  ['no-update-needed', undefined, 0],
] as const)('the prices follow the position: %s', async (status, found, reloads) => {
  jest.spyOn(LocationService, 'getCurrentLocation').mockResolvedValue(found);
  const update = jest.spyOn(APIClient.auth.pricingState, 'updateLocation').mockResolvedValue(status);
  const reloadPrices = jest.fn();
  renderHook(() => usePriceChanges(reloadPrices));
  expect(await updatePricingStateLocation()).toBe(status);
  expect(update.mock.calls).toEqual(found ? [[coordinates, { updateIfSourceIsMorePrecise: true }]] : []);
  expect(reloadPrices).toHaveBeenCalledTimes(reloads);
});
