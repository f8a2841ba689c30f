import {
  actions,
  getAddressDeletionError,
  getAddresses,
  getAddressFetchingError,
  getAddressSavingError,
  getIsAddressLoading,
  getIsSavingAddress,
  getUserAddresses,
  getUserDefaultAddress,
  initialAddress,
} from './addresses';
import { createAppStateStore } from './createAppStateStore';
import type { AppAction, RootState } from './RootState';

const home = { ...initialAddress, addressId: '1' };
const payPal = { ...initialAddress, addressId: '2', isPayPalAddress: true, isDefaultUserAddress: true };
const saved = { addresses: [payPal], newAddressId: '2', isNew: true, removedAddressIds: ['1'] };
const { deleteAddress, fetchAddresses, replaceDefaultAddress, saveAddressIfNeeded } = actions;

let store: ReturnType<typeof createAppStateStore>;
beforeEach(() => {
  store = createAppStateStore();
  store.dispatch(fetchAddresses.success([home]));
});

const failure = new Error('no');
type Read<Value> = (state: RootState) => Value;

it.each<[string, AppAction, AppAction, AppAction, Read<boolean>, Read<string | undefined>, object[]]>([
  [
    'fetching',
    fetchAddresses.request(),
    fetchAddresses.failure(failure),
    fetchAddresses.success([payPal]),
    getIsAddressLoading,
    getAddressFetchingError,
    [payPal],
  ],
  // A deleted address stays until the list is fetched again.
  [
    'deleting',
    deleteAddress.request('1'),
    deleteAddress.failure(failure),
    deleteAddress.success('1'),
    getIsAddressLoading,
    getAddressDeletionError,
    [home],
  ],
  [
    'replacing',
    replaceDefaultAddress.request(home),
    replaceDefaultAddress.failure(failure),
    replaceDefaultAddress.success(saved),
    getIsSavingAddress,
    getAddressSavingError,
    [payPal],
  ],
  [
    'saving',
    saveAddressIfNeeded.request(home),
    saveAddressIfNeeded.failure(failure),
    saveAddressIfNeeded.success(saved),
    getIsSavingAddress,
    getAddressSavingError,
    [payPal],
  ],
])('follows %s through failure and success', (_, request, fail, succeed, getIsBusy, getError, addresses) => {
  const read = () => [getIsBusy(store.getState()), getError(store.getState())];
  store.dispatch(request);
  expect(read()).toEqual([true, undefined]);
  store.dispatch(fail);
  expect(read()).toEqual([false, 'no']);
  expect(getAddresses(store.getState())).toEqual([home]);
  store.dispatch(request);
  expect(read()).toEqual([true, undefined]);
  store.dispatch(succeed);
  expect(read()).toEqual([false, undefined]);
  expect(getAddresses(store.getState())).toEqual(addresses);
});

it('clears the error of a form', () => {
  store.dispatch(saveAddressIfNeeded.failure(failure));
  store.dispatch(actions.clearSaveAddressErrors());
  expect(getAddressSavingError(store.getState())).toBeUndefined();
});

it('leaves PayPal out of the address book, though it may have the default address', () => {
  expect(getUserDefaultAddress(store.getState())).toBeUndefined();
  store.dispatch(fetchAddresses.success([home, payPal]));
  expect(getUserDefaultAddress(store.getState())).toEqual(payPal);
  const addresses = getUserAddresses(store.getState());
  expect(addresses).toEqual([home]);
  store.dispatch(fetchAddresses.request());
  expect(getUserAddresses(store.getState())).toBe(addresses);
});
