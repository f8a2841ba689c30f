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
  /** The cart's address could not be loaded, or is out of date. Without one in the store, it may have one all the same. */
  isShippingAddressUnknown: boolean;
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
  isShippingAddressUnknown: false,
  defaultPaymentMethod: undefined,
};

const shipTo = (state: CheckoutState, { payload }: { payload: Address | undefined }) => {
  state.shippingAddress = payload;
  state.isShippingAddressUnknown = false;
};

const isListed = ({ shippingAddress }: CheckoutState, addresses: Address[]) =>
  addresses.some(({ addressId }) => addressId === shippingAddress?.addressId);

const forgetAddress = (state: CheckoutState) => {
  state.shippingAddress = undefined;
  state.isShippingAddressUnknown = true;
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
    .addCase(actions.fetchShippingAddress.success, shipTo)
    .addCase(actions.fetchShippingAddress.failure, forgetAddress)
    .addCase(actions.setShippingAddress.success, shipTo)
    .addCase(actions.updateCheckoutState, (state, { payload }) => {
      state.shippingAddress = payload.shippingAddress;
    })
    .addCase(addressesActions.fetchAddresses.success, (state, { payload: addresses }) => {
      // It was edited or deleted, without a response or elsewhere. Only the server knows where the order goes now.
      if (state.shippingAddress && !isListed(state, addresses)) forgetAddress(state);
    })
    .addCase(addressesActions.deleteAddress.success, (state, { payload: deletedId }) => {
      if (state.shippingAddress?.addressId === deletedId) state.shippingAddress = undefined;
    })
    .addCase(addressesActions.saveAddressIfNeeded.success, (state, { payload }) => {
      const { addresses, newAddressId, removedAddressIds } = payload;
      // The server goes on shipping to an edited address, which has another id now.
      if (removedAddressIds.some((id) => id === state.shippingAddress?.addressId))
        state.shippingAddress = addresses.find(({ addressId }) => addressId === newAddressId);
    })
    .addCase(addressesActions.replaceDefaultAddress.success, (state, { payload: { addresses } }) => {
      // Several addresses may have got another id. A cart without one takes the new default.
      if (!isListed(state, addresses)) state.shippingAddress = undefined;
    });
});

export const getShippingAddress = ({ checkout }: RootState) => checkout.shippingAddress;
export const getIsShippingAddressUnknown = ({ checkout }: RootState) => checkout.isShippingAddressUnknown;
export const getShippingModes = ({ checkout }: RootState) => checkout.shipModes;
export const getSelectedShipMode = ({ checkout }: RootState) => checkout.selectedShipMode;
export const getDefaultPaymentMethod = ({ checkout }: RootState) => checkout.defaultPaymentMethod;

// The initial values of the checkout forms.

export const emptyPickupPerson = { firstName: '', lastName: '', email: '', phone: '' };
export const initialCreditCardPayment = { account: '', ccCVC: '', expireDate: '', ccBrand: '' };

/** Whether any field of a card payment is still without a value. */
export const isPaymentEmpty = (payment: object) => Object.values(payment).some((value) => !value);
