import type { Address } from '@client/contract/customer/address';
import { doneIfGone } from '@client/core/streams/doneIfGone';
import type { AddressToSave } from '@client/services/customer/AddressService';
import { catchError, concat, ignoreElements, map, type Observable, switchMap, throwError } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { actions, getUserDefaultAddress } from '../store/addresses';
import { getShippingAddress } from '../store/checkout';
import type { AppThunk, RootState } from '../store/RootState';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { onceOnline } from '../streams/onceOnline';
import { rereadIfLost } from '../streams/rereadIfLost';
import { CartService } from './CartService';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';
import { getUserProfile } from './identityActions';

export const { cleanAddressesState } = actions;

export const fetchAddresses = createCancellableThunk(
  { ...actions.fetchAddresses, cancel: actions.cancelFetchAddresses },
  () => APIClient.address.fetchAddresses(),
);

/** An order goes on to its address when that is edited or replaced. So it waits for the change, and is priced again. */
function changeAddress<Result>(
  change$: Observable<Result>,
  state: RootState,
  ...changedIds: (string | undefined)[]
): Observable<Result> {
  const shippingAddress = getShippingAddress(state);
  return shippingAddress && changedIds.includes(shippingAddress.addressId)
    ? CartService.change(change$, { forceLock: true })
    : change$;
}

export const deleteAddress = createChangeThunk(actions.deleteAddress, (addressId, getState, dispatch) =>
  changeAddress(doneIfGone(APIClient.address.deleteAddress(addressId)), getState(), addressId).pipe(
    map(() => addressId),
    rereadIfLost(
      () => dispatch(fetchAddresses()),
      (addresses) => (addresses.some((address) => address.addressId === addressId) ? undefined : addressId),
    ),
  ),
);

/** Saves a non-default address, unless an equal one is already saved. */
export const saveAddressIfNeeded = createChangeThunk(actions.saveAddressIfNeeded, (address, getState) =>
  changeAddress(APIClient.address.saveAddressIfNeeded(address), getState(), address.addressId),
);

/** Makes an address the default one. The user's profile changes with it. */
export const replaceDefaultAddress = createChangeThunk(
  actions.replaceDefaultAddress,
  (address, getState, dispatch) =>
    changeAddress(
      // If the network goes between its steps, the next call saves the former default again.
      APIClient.address.replaceDefaultAddress(address).pipe(onceOnline()),
      getState(),
      address.addressId,
      getUserDefaultAddress(getState())?.addressId,
    ).pipe(
      switchMap((result) => dispatch(getUserProfile()).pipe(map(() => result))),
      catchError((error) => {
        const message = 'Could not replace default address';
        logger.error(message, error);
        // Some of its steps may have been taken.
        return concat(
          dispatch(fetchAddresses()).pipe(ignoreElements(), catchError(ignoreLoggedError)),
          throwError(() => new Error(message)),
        );
      }),
    ),
);

interface SavingOptions {
  isDefault?: boolean;
  /**
   * Called with a record that the form has created. The form may take over its id, so that a corrected retry edits that
   * record. An equal one that was saved before must not be edited in this way.
   */
  onCreated?: (saved: Address) => void;
}

/** Saves a form's address and emits the saved version. */
export const saveOrReplaceAddress =
  (
    address: AddressToSave,
    { isDefault = address.isDefaultUserAddress, onCreated }: SavingOptions = {},
  ): AppThunk<Observable<Address | undefined>> =>
  (dispatch) => {
    const save = isDefault ? replaceDefaultAddress : saveAddressIfNeeded;
    return dispatch(save(address)).pipe(
      map(({ addresses, newAddressId, isNew }) => {
        const saved = addresses.find(({ addressId }) => addressId === newAddressId);
        if (saved && isNew) onCreated?.(saved);
        return saved;
      }),
    );
  };
