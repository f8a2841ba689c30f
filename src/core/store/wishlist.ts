import { createAction, createReducer } from '@reduxjs/toolkit';
import { carrying } from './createActions';

export interface WishlistState {
  /** Left by older versions of the app, to be migrated to saved for later. */
  productIdsPerUser: Record<string, string[]>;
}

export const actions = {
  removeAllFromWishlist: createAction('REMOVE_FROM_WISHLIST', carrying<{ userId: string }>),
};

const initialState: WishlistState = { productIdsPerUser: {} };

export const wishlistReducer = createReducer(initialState, (builder) => {
  builder.addCase(actions.removeAllFromWishlist, (state, { payload }) => {
    state.productIdsPerUser[payload.userId] = [];
  });
});
