import { NotFoundError } from '@client/contract/errors/typedErrors';
import { catchAs } from '@client/core/streams/catchAs';
import { retryIf } from '@client/core/streams/retryIf';
import { map, of, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { actions, getShippingModes } from '../store/checkout';
import { rereadIfLost } from '../streams/rereadIfLost';
import { CartService } from './CartService';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';

export const { clearCheckoutState, setDefaultPaymentMethod, updateCheckoutState } = actions;

/** Emits undefined while the cart has no address, or names one that has been deleted. */
export const fetchShippingAddress = createCancellableThunk(actions.fetchShippingAddress, () =>
  APIClient.cart.getShippingAddress().pipe(
    switchMap(({ addressId }) => (addressId ? APIClient.address.fetchAddress(addressId) : of(undefined))),
    // An edited address gets another id, perhaps between the two requests.
    retryIf((failure) => failure instanceof NotFoundError, 1),
    catchAs(NotFoundError, undefined),
  ),
);

export const setShippingAddress = createChangeThunk(
  actions.setShippingAddress,
  (address, _getState, dispatch) =>
    CartService.change(
      APIClient.cart.setShippingAddress(address.addressId).pipe(
        map(() => address),
        rereadIfLost(
          () => dispatch(fetchShippingAddress()),
          (found) => (found?.addressId === address.addressId ? address : undefined),
        ),
      ),
      { forceLock: true, shouldTrackShippingInfo: true },
    ),
);

export const fetchShippingModes = createCancellableThunk(actions.fetchShippingModes, () =>
  APIClient.cart
    .getShippingMethods()
    .pipe(map((shipModes) => ({ shipModes, selectedShipMode: shipModes.find(({ selected }) => selected) }))),
);

/** Emits undefined if the mode isn't among those in the store. */
export const updateShippingMode = createChangeThunk(
  actions.updateShippingMode,
  ({ modeId }, getState, dispatch) =>
    CartService.change<unknown>(APIClient.cart.updateShippingMethod(modeId), false).pipe(
      rereadIfLost(
        () => dispatch(fetchShippingModes()),
        ({ selectedShipMode }): unknown => selectedShipMode?.modeId === modeId || undefined,
      ),
      map(() => getShippingModes(getState()).find((mode) => mode.modeId === modeId)),
    ),
);
