import type { Geolocation } from '@client/contract/vehicles/vehicle';
import { createAction, createReducer } from '@reduxjs/toolkit';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import type { RootState } from './RootState';

export interface StoresState {
  /** Undefined until the server has responded, null when the user has no default store. */
  defaultStoreId: string | null | undefined;
  isDefaultStoreLoading: boolean;
}

export const actions = {
  cleanStoresState: createAction('CLEAN_STORE_STATE'),
  cancelDefaultStoreRequest: createAction('CANCEL_DEFAULT_STORE_REQUEST'),
  getDefaultStoreId: createAsyncActions('GET_DEFAULT_STORE', carrying<void>, carrying<string | undefined>),
  setDefaultStoreId: createAsyncActions('SET_DEFAULT_STORE', carrying<string>, carrying<string | undefined>),
  setNearestStoreAsDefault: createAsyncActions(
    'SET_NEAREST_STORE_AS_DEFAULT',
    carrying<Geolocation>,
    carrying<string | undefined>,
  ),
};

const initialState: StoresState = { defaultStoreId: undefined, isDefaultStoreLoading: false };

const startLoading = (state: StoresState) => {
  state.isDefaultStoreLoading = true;
};
const endLoading = (state: StoresState) => {
  state.isDefaultStoreLoading = false;
};

export const storesReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.cleanStoresState, () => initialState)
    .addCase(cleanUserLocalStorage, () => initialState)
    .addCase(actions.cancelDefaultStoreRequest, endLoading)
    .addCase(actions.getDefaultStoreId.request, startLoading)
    .addCase(actions.getDefaultStoreId.success, (_state, { payload }) => ({
      defaultStoreId: payload ?? null,
      isDefaultStoreLoading: false,
    }))
    .addCase(actions.getDefaultStoreId.failure, endLoading)
    .addCase(actions.setDefaultStoreId.request, startLoading)
    .addCase(actions.setDefaultStoreId.success, (_state, { payload }) => ({
      defaultStoreId: payload ?? null,
      isDefaultStoreLoading: false,
    }))
    .addCase(actions.setDefaultStoreId.failure, endLoading)
    .addCase(actions.setNearestStoreAsDefault.request, startLoading)
    .addCase(actions.setNearestStoreAsDefault.success, (_state, { payload }) => ({
      defaultStoreId: payload,
      isDefaultStoreLoading: false,
    }))
    .addCase(actions.setNearestStoreAsDefault.failure, endLoading);
});

/** Undefined until the server has responded, null when the user has no default store. */
export const getDefaultStoreId = ({ stores }: RootState) => stores.defaultStoreId;
export const getIsDefaultStoreLoading = ({ stores }: RootState) => stores.isDefaultStoreLoading;
