import { map, of, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { actions, getShippingModes } from '../store/checkout';
import { createCancellableThunk } from './createCancellableThunk';

export const { clearCheckoutState, setDefaultPaymentMethod, updateCheckoutState } = actions;

/** Emits undefined while the cart has no address. */
export const fetchShippingAddress = createCancellableThunk(actions.fetchShippingAddress, () =>
  APIClient.cart
    .getShippingAddress()
    .pipe(
      switchMap(({ addressId }) => (addressId ? APIClient.address.fetchAddress(addressId) : of(undefined))),
    ),
);

export const setShippingAddress = createCancellableThunk(actions.setShippingAddress, (address) =>
  APIClient.cart.setShippingAddress(address.addressId).pipe(map(() => address)),
);

export const fetchShippingModes = createCancellableThunk(actions.fetchShippingModes, () =>
  APIClient.cart
    .getShippingMethods()
    .pipe(map((shipModes) => ({ shipModes, selectedShipMode: shipModes.find(({ selected }) => selected) }))),
);

/** Emits undefined if the mode isn't among those in the store. */
export const updateShippingMode = createCancellableThunk(actions.updateShippingMode, ({ modeId }, getState) =>
  APIClient.cart
    .updateShippingMethod(modeId)
    .pipe(map(() => getShippingModes(getState()).find((mode) => mode.modeId === modeId))),
);
