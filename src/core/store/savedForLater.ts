import type {
  AddSavedForLaterItemParams,
  SavedForLaterItem,
  SavedForLaterResponse,
  UpdateSavedForLaterItemResponse,
} from '@client/contract/commerce/savedForLater';
import { createReducer } from '@reduxjs/toolkit';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import { keepEqual } from './keepEqual';
import type { RootState } from './RootState';

export interface SavedForLaterState {
  /** Items added in the app come first, newest first. */
  items: SavedForLaterItem[];
}

export const actions = {
  addToSavedForLater: createAsyncActions(
    'ADD_TO_SAVE_FOR_LATER',
    carrying<AddSavedForLaterItemParams>,
    carrying<Pick<SavedForLaterItem, 'productId' | 'savedForLaterItemId'>>,
  ),
  getSavedForLaterItems: createAsyncActions(
    'GET_SAVE_FOR_LATER_ITEMS',
    carrying<void>,
    carrying<SavedForLaterResponse>,
  ),
  removeFromSavedForLater: createAsyncActions(
    'REMOVE_FROM_SAVE_FOR_LATER',
    carrying<string>,
    carrying<UpdateSavedForLaterItemResponse>,
  ),
};

const initialState: SavedForLaterState = { items: [] };

export const savedForLaterReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(cleanUserLocalStorage, () => initialState)
    .addCase(actions.addToSavedForLater.success, (state, { payload: { productId, savedForLaterItemId } }) => {
      if (state.items.some((item) => item.productId === productId)) return;
      state.items.unshift({ productId, savedForLaterItemId, itemLastUpdate: new Date().toString() });
    })
    .addCase(actions.removeFromSavedForLater.success, (state, { payload }) => {
      state.items = state.items.filter(
        ({ savedForLaterItemId }) => savedForLaterItemId !== payload.savedForLaterItemId,
      );
    })
    .addCase(actions.getSavedForLaterItems.success, (state, { payload }) => {
      state.items = keepEqual(state.items, payload.items);
    });
});

export const getSavedForLaterItems = ({ savedForLater }: RootState) => savedForLater.items;
