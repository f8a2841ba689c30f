import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/core/store/RootState';

const getPartialOrderItems = ({ cart }: RootState) => cart.partialOrderItems;

export const getIsCartLoading = ({ cart }: RootState) => cart.isLoading;

/** How many pieces are in the cart, over all its lines. */
export const getItemsQuantity = createSelector([getPartialOrderItems], (items) =>
  items.reduce((sum, { quantity }) => sum + quantity, 0),
);
