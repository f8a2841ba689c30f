import { fakeVehicle } from '@test/fakes';
import { loggedMessages } from '@test/log';
import { persistStore } from 'redux-persist';
import { actions as addresses } from './addresses';
import { actions as appLifecycle, getFontSizePercentage, getIsFirstLaunch } from './appLifecycle';
import { actions as cart } from './cart';
import { actions as checkout } from './checkout';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { createAppStateStore } from './createAppStateStore';
import { actions as garage, getDefaultVehicleId, getVehicles } from './garage';
import { actions as identity } from './identity';
import type { AppAction, RootState } from './RootState';
import { actions as savedForLater } from './savedForLater';
import { actions as search } from './search';
import { fillingActions } from './storeFixture';
import { getDefaultStoreId, actions as stores } from './stores';
import { actions as velmora } from './velmora';

const vehicle = fakeVehicle({ id: '7' });

class MemoryStorage {
  /** What was written, in the order of arrival. */
  writes: string[] = [];
  constructor(readonly texts: Record<string, string> = {}) {}
  getItem = async (key: string) => this.texts[key] ?? null;
  setItem = async (key: string, text: string) => {
    this.writes.push(key);
    this.texts[key] = text;
  };
  removeItem = async (key: string) => {
    delete this.texts[key];
  };
}

const mapValues = <From, To>(fields: Record<string, From>, change: (value: From) => To) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, change(value)]));

/** A slice in its stored form: a JSON object whose values are JSON strings. */
const write = (version: number, state: object) =>
  JSON.stringify(
    mapValues({ ...state, _persist: { version, rehydrated: true } }, (value) => JSON.stringify(value)),
  );

function read(text: string | undefined) {
  const { _persist, ...state } = mapValues<string, unknown>(JSON.parse(text ?? '{}'), JSON.parse as never);
  return { version: (_persist as { version: number }).version, state };
}

/** Starts the app with what these storages hold. */
async function start(plain = new MemoryStorage(), secure = new MemoryStorage()) {
  const store = createAppStateStore({ plain, secure });
  const persistor = persistStore(store);
  await jest.advanceTimersByTimeAsync(100);
  expect(persistor.getState().bootstrapped).toBe(true);
  return { store, persistor, plain, secure };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

describe('persistence', () => {
  it('brings back what the last run has left', async () => {
    // Only older versions have filled a wishlist.
    const wishlist = { productIdsPerUser: { ann: ['7'] } };
    const first = await start(new MemoryStorage({ 'persist:wishlist': write(1, wishlist) }));
    for (const action of fillingActions) first.store.dispatch(action);
    first.store.dispatch(search.updateFilterByVehicle({ enabled: false }));
    await jest.advanceTimersByTimeAsync(100);
    const { plain, secure } = first;
    expect(new Set(Object.keys(secure.texts))).toEqual(new Set(['persist:identity', 'persist:velmora']));
    plain.writes = [];
    secure.writes = [];

    const { store } = await start(plain, secure);
    const before = first.store.getState();
    const fresh = createAppStateStore().getState();
    expect(store.getState()).toMatchObject({
      ...fresh,
      addresses: { ...fresh.addresses, addresses: before.addresses.addresses },
      appLifecycle: { ...fresh.appLifecycle, isFirstLaunch: false, fontSizePercentage: 120 },
      cart: { ...fresh.cart, partialOrderItems: before.cart.partialOrderItems },
      checkout: { ...fresh.checkout, defaultPaymentMethod: before.checkout.defaultPaymentMethod },
      garage: { ...before.garage, isLoaded: false },
      recommendations: before.recommendations,
      search: before.search,
      statusTracking: before.statusTracking,
      stores: before.stores,
      velmora: before.velmora,
      wishlist,
    });
    expect([...plain.writes, ...secure.writes]).toEqual([]);
  });

  it('waits for slow storage instead of overwriting it', async () => {
    const texts = {
      'persist:garage': write(1, { vehicles: [vehicle], defaultVehicleId: '7' }),
      'persist:app-lifecycle': write(5, { isFirstLaunch: false }),
    };
    const plain = new MemoryStorage({ ...texts });
    const { getItem } = plain;
    plain.getItem = (key) => new Promise((resolve) => setTimeout(() => resolve(getItem(key)), 60_000));
    const store = createAppStateStore({ plain, secure: new MemoryStorage() });
    const persistor = persistStore(store);

    await jest.advanceTimersByTimeAsync(59_000);
    expect(persistor.getState().bootstrapped).toBe(false);
    expect(plain.texts).toEqual(texts);

    await jest.advanceTimersByTimeAsync(2000);
    expect(getVehicles(store.getState())).toEqual([vehicle]);
    expect(store.getState().appLifecycle.isFirstLaunch).toBe(false);
  });

  it('writes once for a change', async () => {
    const { store, plain, secure } = await start();
    plain.writes = [];
    secure.writes = [];
    store.dispatch(garage.getGarage.success({ vehicles: [vehicle], defaultVehicleId: '7' }));
    store.dispatch(garage.getGarage.success({ vehicles: [{ ...vehicle }], defaultVehicleId: '7' }));
    store.dispatch(cart.getPartialOrderItems.request());
    await jest.advanceTimersByTimeAsync(100);
    expect([...plain.writes, ...secure.writes]).toEqual(['persist:garage']);
    expect(read(plain.texts['persist:garage'])).toEqual({
      version: 1,
      state: { defaultVehicleId: '7', vehicles: [vehicle] },
    });
  });

  it('stores a change that leads back to what the start has read', async () => {
    const stored = write(1, { defaultVehicleId: '7', vehicles: [vehicle] });
    const { store, plain } = await start(new MemoryStorage({ 'persist:garage': stored }));
    for (const action of [garage.removeVehicle.success('7'), garage.addVehicle.success(vehicle)]) {
      store.dispatch(action);
      await jest.advanceTimersByTimeAsync(100);
    }
    expect(read(plain.texts['persist:garage'])).toEqual(read(stored));
  });

  it('migrates older states and stores them again', async () => {
    const texts = { 'persist:app-lifecycle': write(4, { isFirstLaunch: false, fontSizePercentage: 90 }) };
    const secrets = { 'persist:identity': write(3, { userProfile: { userId: '1' } }) };
    const { store, plain, secure } = await start(new MemoryStorage(texts), new MemoryStorage(secrets));
    expect(getFontSizePercentage(store.getState())).toBe(100);
    expect(read(plain.texts['persist:app-lifecycle'])).toEqual({
      version: 5,
      state: { isFirstLaunch: false, fontSizePercentage: 100 },
    });
    expect(read(secure.texts['persist:identity'])).toEqual({ version: 3, state: {} });
  });

  it('resets a slice that cannot be restored, and only that one', async () => {
    const consoleError = jest.spyOn(console, 'error').mockReturnValue();
    const { store, plain } = await start(
      new MemoryStorage({
        'persist:stores': write(3, { defaultStoreId: '8968' }),
        'persist:cart': 'no JSON',
        'persist:garage': write(1, { vehicles: [vehicle], defaultVehicleId: '7' }),
      }),
    );
    expect(getDefaultStoreId(store.getState())).toBeUndefined();
    expect(store.getState().cart.partialOrderItems).toEqual([]);
    expect(getVehicles(store.getState())).toEqual([vehicle]);
    expect(read(plain.texts['persist:stores'])).toEqual({ version: 2, state: {} });
    expect(loggedMessages('error')).toEqual([
      `The stored state of "cart" can't be read`,
      'Store persistence (stores): Downgrading version is not supported',
    ]);
    expect(consoleError).toHaveBeenCalledTimes(1);
  });

  it('keeps what cannot be read at the moment until the slice changes', async () => {
    const stored = {
      'persist:garage': write(1, { vehicles: [vehicle], defaultVehicleId: '7' }),
      'persist:app-lifecycle': write(5, { isFirstLaunch: false, fontSizePercentage: 120 }),
    };
    const storage = new MemoryStorage({ ...stored });
    storage.getItem = () => Promise.reject(new Error('Disk I/O error'));
    const { store, plain } = await start(storage);
    expect(getVehicles(store.getState())).toEqual([]);
    expect(getIsFirstLaunch(store.getState())).toBe(false);
    expect(plain.texts).toEqual(stored);

    store.dispatch(garage.addVehicle.success({ ...vehicle, id: '8' }));
    await jest.advanceTimersByTimeAsync(100);
    expect(read(plain.texts['persist:garage']).state).toMatchObject({ defaultVehicleId: '8' });
    expect(plain.writes).toEqual(['persist:garage']);
  });

  it('forgets everything when purged', async () => {
    const { store, persistor, plain, secure } = await start();
    for (const action of fillingActions) store.dispatch(action);
    await persistor.purge();
    expect([plain.texts, secure.texts]).toEqual([{}, {}]);
  });
});

describe('when the user leaves', () => {
  const filled = createAppStateStore();
  for (const action of fillingActions) filled.dispatch(action);
  const before = filled.getState();
  const initial = createAppStateStore().getState();

  const reset = (...slices: (keyof RootState)[]): Partial<RootState> =>
    Object.fromEntries(slices.map((slice) => [slice, initial[slice]]));
  const cleanCart = { cart: { ...initial.cart, freeShippingThreshold: before.cart.freeShippingThreshold } };
  const cleanCheckout = {
    checkout: { ...initial.checkout, defaultPaymentMethod: before.checkout.defaultPaymentMethod },
  };

  it.each<[AppAction, Partial<RootState>]>([
    [
      cleanUserLocalStorage(),
      {
        ...reset('addresses', 'wallet', 'garage', 'identity', 'velmora', 'stores', 'savedForLater'),
        ...cleanCart,
        ...cleanCheckout,
      },
    ],
    [addresses.cleanAddressesState(), reset('addresses')],
    [cart.cleanCartState(), cleanCart],
    [checkout.clearCheckoutState(), cleanCheckout],
    [garage.cleanGarageState(), reset('garage')],
    [identity.clearIdentityState(), reset('identity')],
    [velmora.cleanVelmoraInfo(), reset('velmora')],
    [stores.cleanStoresState(), reset('stores')],
  ])("%j resets the user's own state", (action, changes) => {
    const store = createAppStateStore();
    for (const filling of fillingActions) store.dispatch(filling);
    const filledState = store.getState();
    store.dispatch(action);
    expect(store.getState()).toEqual({ ...filledState, ...changes });
  });
});

it('keeps what screens load again and again if the server sends nothing new', () => {
  const store = createAppStateStore();
  for (const action of fillingActions) store.dispatch(action);
  const before = store.getState();
  const copy = structuredClone(before);
  store.dispatch(cart.getPartialOrderItems.success(copy.cart));
  store.dispatch(cart.fetchFreeShippingThreshold.success(copy.cart.freeShippingThreshold));
  store.dispatch(savedForLater.getSavedForLaterItems.success(copy.savedForLater));
  store.dispatch(velmora.fetchMemberProfile.success(copy.velmora.profile));
  expect(store.getState()).toBe(before);
});

it('keeps every slice as it is for an action that changes nothing in it', () => {
  const store = createAppStateStore();
  for (const action of fillingActions) store.dispatch(action);
  const before = store.getState();
  store.dispatch(appLifecycle.registerFirstLaunch());
  store.dispatch(addresses.deleteAddress.success('another'));
  store.dispatch(velmora.verify.failure(new Error()));
  expect(store.getState()).toBe(before);
  expect(getDefaultVehicleId(before)).toBe('7');
});
