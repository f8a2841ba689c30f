import type { ShipMode } from '@client/contract/commerce/cart';
import { actions as addressesActions, initialAddress } from './addresses';
import {
  actions,
  getDefaultPaymentMethod,
  getIsShippingAddressUnknown,
  getSelectedShipMode,
  getShippingAddress,
  getShippingModes,
} from './checkout';
import { createAppStateStore } from './createAppStateStore';

const address = { ...initialAddress, addressId: '1' };
const edited = { ...address, addressId: '2' };
const savedAs = (newAddressId: string, removedAddressIds: string[]) => ({
  addresses: [edited],
  newAddressId,
  isNew: true,
  removedAddressIds,
});
const [standard, express] = [{ modeId: '1' }, { modeId: '2' }] as [ShipMode, ShipMode];

it('holds how and where to ship, and how to pay', () => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(
    actions.fetchShippingModes.success({ shipModes: [standard, express], selectedShipMode: standard }),
  );
  dispatch(actions.updateShippingMode.success(express));
  expect(getShippingModes(getState())).toEqual([standard, express]);
  expect(getSelectedShipMode(getState())).toEqual(express);
  dispatch(actions.setDefaultPaymentMethod({ type: 'paypal' }));
  expect(getDefaultPaymentMethod(getState())).toEqual({ type: 'paypal' });
  dispatch(actions.setDefaultPaymentMethod(undefined));
  expect(getDefaultPaymentMethod(getState())).toBeUndefined();
});

it('does not know the address after a failure, until it is loaded or set', () => {
  const { dispatch, getState } = createAppStateStore();
  for (const success of [
    actions.fetchShippingAddress.success(undefined),
    actions.setShippingAddress.success(address),
  ]) {
    dispatch(actions.fetchShippingAddress.failure(new Error()));
    expect(getIsShippingAddressUnknown(getState())).toBe(true);
    dispatch(success);
    expect(getIsShippingAddressUnknown(getState())).toBe(false);
  }
});

it.each([
  ['knows the address', 'holds', [edited, address], address],
  ['does not know the address', 'lacks', [edited], undefined],
])('%s when the address book %s it', (_known, _holds, addresses, expected) => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(actions.setShippingAddress.success(address));
  dispatch(addressesActions.fetchAddresses.success(addresses));
  expect(getShippingAddress(getState())).toEqual(expected);
  expect(getIsShippingAddressUnknown(getState())).toBe(!expected);
});

it('has no unknown address where the cart has none', () => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(addressesActions.fetchAddresses.success([edited]));
  expect(getIsShippingAddressUnknown(getState())).toBe(false);
});

it.each([
  [actions.fetchShippingAddress.success(undefined), undefined],
  [actions.fetchShippingAddress.failure(new Error()), undefined],
  [addressesActions.deleteAddress.success('1'), undefined],
  [addressesActions.deleteAddress.success('2'), address],
  [addressesActions.saveAddressIfNeeded.success(savedAs('2', ['1'])), edited],
  [addressesActions.saveAddressIfNeeded.success(savedAs('2', [])), address],
  [addressesActions.replaceDefaultAddress.success(savedAs('2', [])), undefined],
  [
    addressesActions.replaceDefaultAddress.success({ ...savedAs('2', []), addresses: [edited, address] }),
    address,
  ],
])('ships to an address until %j', (action, expected) => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(actions.setShippingAddress.success(address));
  expect(getShippingAddress(getState())).toEqual(address);
  dispatch(action);
  expect(getShippingAddress(getState())).toEqual(expected);
});
