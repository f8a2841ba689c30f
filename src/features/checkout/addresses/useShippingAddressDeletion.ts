import { useSelector } from 'react-redux';
import { catchError, type Observable, of, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { getUserAddresses } from '@/core/store/addresses';
import { getShippingAddress } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useTask } from '@/core/streams/useTask';
import { deleteAddress } from '@/core/thunks/addressesActions';
import { setShippingAddress } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';
import { getShippingAddressCandidate } from '@/features/fulfillment/common/deliveryAddressUtils';
import { showAlert } from '@/platform/system/alert';

const actions = { deleteAddress, setShippingAddress };

/** Deletes a saved address after asking. If the order was to be shipped there, the next best address takes its place. */
export function useShippingAddressDeletion(addressId: string, sddZip?: string) {
  const store = useActions(actions);
  const addresses = useSelector(getUserAddresses);
  // Read before the deletion, which clears it in the store.
  const isShippingAddress = useSelector(getShippingAddress)?.addressId === addressId;
  const isInFront = useFocusCheck();
  const [run, isDeleting] = useTask();

  const deleteAndReplace = (): Observable<unknown> => {
    const deletion$ = store.deleteAddress(addressId);
    if (!isShippingAddress) return deletion$;
    // The deleted address stays in the store until the next fetch.
    const others = addresses.filter((address) => address.addressId !== addressId);
    const next = getShippingAddressCandidate(others, sddZip);
    return deletion$.pipe(
      // If the next address is refused, the cart asks for one.
      switchMap(() => (next ? store.setShippingAddress(next).pipe(catchError(ignoreLoggedError)) : of(next))),
    );
  };
  const remove = () =>
    run(deleteAndReplace, {
      complete: () => {
        if (isInFront()) NavigationService.navigate(Routes.CartCheckout());
      },
      error: (error) => {
        logger.warn('Error while deleting address', error);
        ToastService.showErrorToast(error);
      },
    });
  const askToDelete = () =>
    showAlert('Are you sure you want to delete this address?', '', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: remove },
    ]);
  return { askToDelete, isDeleting };
}
