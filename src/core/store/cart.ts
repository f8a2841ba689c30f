import type {
  FreeShippingThreshold,
  PartialOrderItem,
  PartialOrderItemsResponse,
} from '@client/contract/commerce/cart';
import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import type { RootState } from './RootState';

export interface CartState {
  freeShippingThreshold: FreeShippingThreshold | undefined;
  /** The cart's lines with no more than what other screens need of them. */
  partialOrderItems: PartialOrderItem[];
  isLoading: boolean;
}

export const actions = {
  cleanCartState: createAction('CLEAN_CART_STATE'),
  updateCartState: createAction(
    'UPDATE_CART_STATE',
    carrying<Pick<CartState, 'partialOrderItems' | 'freeShippingThreshold'>>,
  ),
  fetchFreeShippingThreshold: createAsyncActions(
    'FETCH_FREE_SHIPPING_THRESHOLD',
    carrying<void>,
    carrying<FreeShippingThreshold | undefined>,
    'ERROR',
  ),
  getPartialOrderItems: createAsyncActions(
    'GET_PARTIAL_ORDER_ITEMS',
    carrying<void>,
    carrying<PartialOrderItemsResponse>,
  ),
};

const initialState: CartState = {
  freeShippingThreshold: undefined,
  partialOrderItems: [],
  isLoading: false,
};

/** The threshold is the same for every user. */
const clean = ({ freeShippingThreshold }: CartState) => ({ ...initialState, freeShippingThreshold });

export const cartReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.cleanCartState, clean)
    .addCase(cleanUserLocalStorage, clean)
    .addCase(actions.updateCartState, (state, { payload }) => {
      state.freeShippingThreshold = payload.freeShippingThreshold;
      state.partialOrderItems = payload.partialOrderItems;
    })
    .addCase(actions.fetchFreeShippingThreshold.success, (state, { payload }) => {
      state.freeShippingThreshold = payload;
    })
    .addCase(actions.getPartialOrderItems.request, (state) => {
      state.isLoading = true;
    })
    .addCase(actions.getPartialOrderItems.success, (state, { payload }) => {
      state.partialOrderItems = payload.partialOrderItems;
      state.isLoading = false;
    })
    .addCase(actions.getPartialOrderItems.failure, (state) => {
      state.isLoading = false;
    });
});

const getPartialOrderItems = ({ cart }: RootState) => cart.partialOrderItems;

export const getIsCartLoading = ({ cart }: RootState) => cart.isLoading;

/** How many pieces are in the cart, over all its lines. */
export const getItemsQuantity = createSelector([getPartialOrderItems], (items) =>
  items.reduce((sum, { quantity }) => sum + quantity, 0),
);
