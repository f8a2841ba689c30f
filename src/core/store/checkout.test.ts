import type { ShipMode } from '@client/contract/commerce/cart';
import { actions as addressesActions, initialAddress } from './addresses';
import {
  actions,
  getDefaultPaymentMethod,
  getSelectedShipMode,
  getShippingAddress,
  getShippingModes,
  initialCreditCardPayment,
  isPaymentEmpty,
} from './checkout';
import { createAppStateStore } from './createAppStateStore';

const address = { ...initialAddress, addressId: '1' };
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

it.each([
  [actions.fetchShippingAddress.success(undefined), undefined],
  [actions.fetchShippingAddress.failure(new Error()), undefined],
  [actions.updateCheckoutState({ shippingAddress: undefined }), undefined],
  [addressesActions.deleteAddress.success('1'), undefined],
  [addressesActions.deleteAddress.success('2'), address],
])('ships to an address until %j', (action, expected) => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(actions.setShippingAddress.success(address));
  expect(getShippingAddress(getState())).toEqual(address);
  dispatch(action);
  expect(getShippingAddress(getState())).toEqual(expected);
});

it('takes a card payment for empty while a field is', () => {
  const payment = { account: '4111', ccCVC: '123', expireDate: '12/30', ccBrand: 'VISA' };
  expect(isPaymentEmpty(payment)).toBe(false);
  expect(isPaymentEmpty({ ...payment, ccCVC: '' })).toBe(true);
  expect(isPaymentEmpty(initialCreditCardPayment)).toBe(true);
});
