import { CancelError } from '@client/contract/errors/CancelError';
import { APIClient } from '../api/APIClient';
import { actions } from '../store/cart';
import { createCancellableThunk } from './createCancellableThunk';

export const { cleanCartState, updateCartState } = actions;

export const fetchFreeShippingThreshold = createCancellableThunk(actions.fetchFreeShippingThreshold, () =>
  APIClient.cart.getFreeShippingThreshold(),
);

export const getPartialOrderItems = createCancellableThunk(
  {
    ...actions.getPartialOrderItems,
    cancel: () => actions.getPartialOrderItems.failure(new CancelError('Nobody waits for the cart any more')),
  },
  () => APIClient.cart.getPartialOrderItems(),
);
