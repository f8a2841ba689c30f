import type { Address } from '@client/contract/customer/address';
import type { AddressToSave } from '@client/services/customer/AddressService';
import { catchError, map, type Observable, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { actions } from '../store/addresses';
import type { AppThunk } from '../store/RootState';
import { createCancellableThunk } from './createCancellableThunk';
import { getUserProfile } from './identityActions';

export const { cleanAddressesState } = actions;

export const fetchAddresses = createCancellableThunk(
  { ...actions.fetchAddresses, cancel: actions.cancelFetchAddresses },
  () => APIClient.address.fetchAddresses(),
);

export const deleteAddress = createCancellableThunk(actions.deleteAddress, (addressId) =>
  APIClient.address.deleteAddress(addressId).pipe(map(() => addressId)),
);

/** Saves a non-default address, unless an equal one is already saved. */
export const saveAddressIfNeeded = createCancellableThunk(
  { ...actions.saveAddressIfNeeded, cancel: actions.cancelSaveAddress },
  (address) => APIClient.address.saveAddressIfNeeded(address),
);

/** Makes an address the default one. The user's profile changes with it. */
export const replaceDefaultAddress = createCancellableThunk(
  { ...actions.replaceDefaultAddress, cancel: actions.cancelSaveAddress },
  (address, _getState, dispatch) =>
    APIClient.address.replaceDefaultAddress(address).pipe(
      switchMap((result) => dispatch(getUserProfile()).pipe(map(() => result))),
      catchError((error) => {
        const message = 'Could not replace default address';
        logger.error(message, error);
        throw new Error(message);
      }),
    ),
);

/** Saves a form's address and emits the saved version. */
export const saveOrReplaceAddress =
  (address: AddressToSave): AppThunk<Observable<Address | undefined>> =>
  (dispatch) => {
    const save = address.isDefaultUserAddress ? replaceDefaultAddress : saveAddressIfNeeded;
    return dispatch(save(address)).pipe(
      map(({ addresses, newAddressId }) => addresses.find(({ addressId }) => addressId === newAddressId)),
    );
  };
