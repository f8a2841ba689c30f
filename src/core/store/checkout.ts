import type { ShipMode } from '@client/contract/commerce/cart';
import type { Address } from '@client/contract/customer/address';
import { createAction, createReducer } from '@reduxjs/toolkit';
import { actions as addressesActions } from './addresses';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import type { RootState } from './RootState';

/** The user's preferred payment method. */
export interface DefaultPaymentMethod {
  type: 'credit card' | 'paypal' | 'apple pay' | 'google pay';
  /** The stored card's id in the wallet. */
  cardId?: string;
}

export interface CheckoutState {
  shipModes: ShipMode[];
  selectedShipMode: ShipMode | undefined;
  shippingAddress: Address | undefined;
  defaultPaymentMethod: DefaultPaymentMethod | undefined;
}

export const actions = {
  clearCheckoutState: createAction('CLEAR_CHECKOUT_STATE'),
  setDefaultPaymentMethod: createAction(
    'SET_DEFAULT_PAYMENT_METHOD',
    carrying<DefaultPaymentMethod | undefined>,
  ),
  updateCheckoutState: createAction(
    'UPDATE_CHECKOUT_STATE',
    carrying<Pick<CheckoutState, 'shippingAddress'>>,
  ),
  fetchShippingAddress: createAsyncActions(
    'GET_SHIPPING_ADDRESS',
    carrying<void>,
    carrying<Address | undefined>,
  ),
  setShippingAddress: createAsyncActions('SET_SHIPPING_ADDRESS', carrying<Address>, carrying<Address>),
  fetchShippingModes: createAsyncActions(
    'FETCH_SHIPPING_MODE',
    carrying<void>,
    carrying<Pick<CheckoutState, 'shipModes' | 'selectedShipMode'>>,
  ),
  updateShippingMode: createAsyncActions(
    'UPDATE_SHIPPING_MODE',
    carrying<Pick<ShipMode, 'modeId'>>,
    carrying<ShipMode | undefined>,
  ),
};

const initialState: CheckoutState = {
  shipModes: [],
  selectedShipMode: undefined,
  shippingAddress: undefined,
  defaultPaymentMethod: undefined,
};

const clean = ({ defaultPaymentMethod }: CheckoutState) => ({ ...initialState, defaultPaymentMethod });

export const checkoutReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.clearCheckoutState, clean)
    .addCase(cleanUserLocalStorage, clean)
    .addCase(actions.setDefaultPaymentMethod, (state, { payload }) => {
      state.defaultPaymentMethod = payload;
    })
    .addCase(actions.fetchShippingModes.success, (state, { payload }) => {
      state.shipModes = payload.shipModes;
      state.selectedShipMode = payload.selectedShipMode;
    })
    .addCase(actions.updateShippingMode.success, (state, { payload }) => {
      state.selectedShipMode = payload;
    })
    .addCase(actions.fetchShippingAddress.success, (state, { payload }) => {
      state.shippingAddress = payload;
    })
    .addCase(actions.fetchShippingAddress.failure, (state) => {
      state.shippingAddress = undefined;
    })
    .addCase(actions.setShippingAddress.success, (state, { payload }) => {
      state.shippingAddress = payload;
    })
    .addCase(addressesActions.deleteAddress.success, (state, { payload: deletedId }) => {
      if (state.shippingAddress?.addressId === deletedId) state.shippingAddress = undefined;
    })
    .addCase(actions.updateCheckoutState, (state, { payload }) => {
      state.shippingAddress = payload.shippingAddress;
    });
});

export const getShippingAddress = ({ checkout }: RootState) => checkout.shippingAddress;
export const getShippingModes = ({ checkout }: RootState) => checkout.shipModes;
export const getSelectedShipMode = ({ checkout }: RootState) => checkout.selectedShipMode;
export const getDefaultPaymentMethod = ({ checkout }: RootState) => checkout.defaultPaymentMethod;

// The initial values of the checkout forms.

export const emptyPickupPerson = { firstName: '', lastName: '', email: '', phone: '' };
export const initialCreditCardPayment = { account: '', ccCVC: '', expireDate: '', ccBrand: '' };

/** Whether any field of a card payment is still without a value. */
export const isPaymentEmpty = (payment: object) => Object.values(payment).some((value) => !value);
