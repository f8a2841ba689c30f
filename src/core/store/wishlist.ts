import { createAction, createReducer } from '@reduxjs/toolkit';
import { carrying } from './createActions';

export interface WishlistState {
  /** Left by older versions of the app, to be migrated to saved for later. */
  productIdsPerUser: Record<string, string[]>;
}

export const actions = {
  removeFromWishlist: createAction(
    'REMOVE_FROM_WISHLIST',
    carrying<{ userId: string; productIds: readonly string[] }>,
  ),
};

const initialState: WishlistState = { productIdsPerUser: {} };

export const wishlistReducer = createReducer(initialState, (builder) => {
  builder.addCase(actions.removeFromWishlist, (state, { payload: { userId, productIds } }) => {
    const kept = state.productIdsPerUser[userId]?.filter((id) => !productIds.includes(id));
    state.productIdsPerUser[userId] = kept ?? [];
  });
});
