import type { Address } from '@client/contract/customer/address';
import { doneIfGone } from '@client/core/streams/doneIfGone';
import type { AddressToSave } from '@client/services/customer/AddressService';
import {
  catchError,
  concat,
  defer,
  endWith,
  ignoreElements,
  map,
  type Observable,
  switchMap,
  throwError,
} from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { actions, getUserDefaultAddress } from '../store/addresses';
import { getShippingAddress } from '../store/checkout';
import type { AppThunk, RootState } from '../store/RootState';
import { createServerRecord } from '../streams/createServerRecord';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { onceOnline } from '../streams/onceOnline';
import { CartService } from './CartService';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';
import { getUserProfile } from './identityActions';

export const { cleanAddressesState } = actions;

const addressBook = createServerRecord(() => APIClient.address.fetchAddresses());

export const fetchAddresses = createCancellableThunk(
  { ...actions.fetchAddresses, cancel: actions.cancelFetchAddresses },
  addressBook.read,
);

/** An order goes on to its address when that is edited or replaced. So it waits for the change, and is priced again. */
const changeAddressBook = <Result>(
  change$: Observable<Result>,
  getState: () => RootState,
  getChangedIds: () => (string | undefined)[],
): Observable<Result> =>
  defer(() => {
    const shippedTo = getShippingAddress(getState())?.addressId;
    const mustPrice = !!shippedTo && getChangedIds().includes(shippedTo);
    return CartService.change(addressBook.change(change$), mustPrice && { forceLock: true });
  });

export const deleteAddress = createChangeThunk(actions.deleteAddress, (addressId, getState) =>
  changeAddressBook(doneIfGone(APIClient.address.deleteAddress(addressId)), getState, () => [addressId]).pipe(
    map(() => addressId),
  ),
);

/** Saves a non-default address, unless an equal one is already saved. */
export const saveAddressIfNeeded = createChangeThunk(actions.saveAddressIfNeeded, (address, getState) =>
  changeAddressBook(APIClient.address.saveAddressIfNeeded(address), getState, () => [address.addressId]),
);

/** Makes an address the default one. The user's profile changes with it. */
export const replaceDefaultAddress = createChangeThunk(
  actions.replaceDefaultAddress,
  (address, getState, dispatch) =>
    changeAddressBook(
      // Between its steps the server has lost the former default, which must not wait for another press.
      APIClient.address.replaceDefaultAddress(address).pipe(onceOnline()),
      getState,
      () => [address.addressId, getUserDefaultAddress(getState())?.addressId],
    ).pipe(
      // The address is saved, whether the profile comes or not.
      switchMap((result) =>
        dispatch(getUserProfile()).pipe(ignoreElements(), catchError(ignoreLoggedError), endWith(result)),
      ),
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
