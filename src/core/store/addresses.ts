import type { Address } from '@client/contract/customer/address';
import type { AddressSaveResult, AddressToSave } from '@client/services/customer/AddressService';
import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import { getMessageToShow } from './getMessage';
import type { RootState } from './RootState';

export interface AddressesState {
  addresses: Address[];
  isLoadingAddresses: boolean;
  isSavingAddress: boolean;
  addressDeletionError: string | undefined;
  addressFetchingError: string | undefined;
  addressSavingError: string | undefined;
}

export const actions = {
  cancelFetchAddresses: createAction('CANCEL_FETCH_ADDRESSES'),
  clearSaveAddressErrors: createAction('CLEAR_SAVE_ADDRESS_ERRORS'),
  cleanAddressesState: createAction('CLEAN_ADDRESSES_STATE'),
  deleteAddress: createAsyncActions('DELETE_ADDRESS', carrying<string>, carrying<string>),
  fetchAddresses: createAsyncActions('GET_ADDRESSES', carrying<void>, carrying<Address[]>),
  replaceDefaultAddress: createAsyncActions(
    'REPLACE_DEFAULT_ADDRESS',
    carrying<AddressToSave>,
    carrying<AddressSaveResult>,
  ),
  saveAddressIfNeeded: createAsyncActions(
    'SAVE_ADDRESS_IF_NEEDED',
    carrying<AddressToSave>,
    carrying<AddressSaveResult>,
  ),
};

const initialState: AddressesState = {
  addresses: [],
  isLoadingAddresses: false,
  isSavingAddress: false,
  addressDeletionError: undefined,
  addressFetchingError: undefined,
  addressSavingError: undefined,
};

const startSaving = (state: AddressesState) => {
  state.isSavingAddress = true;
  state.addressSavingError = undefined;
};
const endSaving = (state: AddressesState, { payload }: { payload: AddressSaveResult }) => {
  state.addresses = payload.addresses;
  state.isSavingAddress = false;
};
const failSaving = (state: AddressesState, { payload }: { payload: unknown }) => {
  state.isSavingAddress = false;
  state.addressSavingError = getMessageToShow(payload);
};

export const addressesReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.cleanAddressesState, () => initialState)
    .addCase(cleanUserLocalStorage, () => initialState)
    .addCase(actions.deleteAddress.request, (state) => {
      state.isLoadingAddresses = true;
      state.addressDeletionError = undefined;
    })
    // The address stays until the list is fetched again: the screen that deleted it keeps its own list.
    .addCase(actions.deleteAddress.success, (state) => {
      state.isLoadingAddresses = false;
    })
    .addCase(actions.deleteAddress.failure, (state, { payload }) => {
      state.isLoadingAddresses = false;
      state.addressDeletionError = getMessageToShow(payload);
    })
    .addCase(actions.cancelFetchAddresses, (state) => {
      state.isLoadingAddresses = false;
    })
    .addCase(actions.fetchAddresses.request, (state) => {
      state.isLoadingAddresses = true;
      state.addressFetchingError = undefined;
    })
    .addCase(actions.fetchAddresses.success, (state, { payload }) => {
      state.addresses = payload;
      state.isLoadingAddresses = false;
    })
    .addCase(actions.fetchAddresses.failure, (state, { payload }) => {
      state.isLoadingAddresses = false;
      state.addressFetchingError = getMessageToShow(payload);
    })
    .addCase(actions.replaceDefaultAddress.request, startSaving)
    .addCase(actions.replaceDefaultAddress.success, endSaving)
    .addCase(actions.replaceDefaultAddress.failure, failSaving)
    .addCase(actions.saveAddressIfNeeded.request, startSaving)
    .addCase(actions.saveAddressIfNeeded.success, endSaving)
    .addCase(actions.saveAddressIfNeeded.failure, failSaving)
    .addCase(actions.clearSaveAddressErrors, (state) => {
      state.addressSavingError = undefined;
    });
});

export const getAddresses = ({ addresses }: RootState) => addresses.addresses;
export const getUserDefaultAddress = createSelector([getAddresses], (addresses) =>
  addresses.find(({ isDefaultUserAddress }) => isDefaultUserAddress),
);
/** The saved addresses, except those from PayPal. */
export const getUserAddresses = createSelector([getAddresses], (addresses) =>
  addresses.filter(({ isPayPalAddress }) => !isPayPalAddress),
);
export const getIsAddressLoading = ({ addresses }: RootState) => addresses.isLoadingAddresses;
export const getIsSavingAddress = ({ addresses }: RootState) => addresses.isSavingAddress;
export const getAddressDeletionError = ({ addresses }: RootState) => addresses.addressDeletionError;
export const getAddressFetchingError = ({ addresses }: RootState) => addresses.addressFetchingError;
export const getAddressSavingError = ({ addresses }: RootState) => addresses.addressSavingError;

/** The initial values of the new address form. */
export const initialAddress = {
  addressId: '',
  firstName: '',
  lastName: '',
  addressLine1: '',
  addressLine2: '',
  city: '',
  state: '',
  zipCode: '',
  email1: '',
  phone1: '',
  nickName: '',
  phone1Type: 'M',
  addressType: 'SB',
  country: 'US',
  isDefaultUserAddress: false,
  isPayPalAddress: false,
} satisfies Address;
