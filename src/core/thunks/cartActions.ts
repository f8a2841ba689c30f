import { APIClient } from '../api/APIClient';
import { actions } from '../store/cart';
import { createCancellableThunk } from './createCancellableThunk';

export const { cleanCartState, updateCartState } = actions;

export const fetchFreeShippingThreshold = createCancellableThunk(actions.fetchFreeShippingThreshold, () =>
  APIClient.cart.getFreeShippingThreshold(),
);

export const getPartialOrderItems = createCancellableThunk(actions.getPartialOrderItems, () =>
  APIClient.cart.getPartialOrderItems(),
);
