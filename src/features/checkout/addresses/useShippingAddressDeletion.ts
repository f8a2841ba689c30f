import { useSelector } from 'react-redux';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getAddressDeletionError, getUserAddresses } from '@/core/store/addresses';
import { getShippingAddress } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { deleteAddress } from '@/core/thunks/addressesActions';
import { CartService } from '@/core/thunks/CartService';
import { setShippingAddress } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';
import { getShippingAddressCandidate } from '@/features/fulfillment/common/deliveryAddressUtils';
import { showAlert } from '@/platform/system/alert';
import { useToast } from '@/ui/modals/useToast';

const actions = { deleteAddress, setShippingAddress };

const returnToCart = () => NavigationService.navigate(Routes.CartCheckout());

/** Deletes a saved address after asking. If the order was to be shipped there, the next best address takes its place. */
export function useShippingAddressDeletion(addressId: string, sddZip?: string) {
  const store = useActions(actions);
  const addresses = useSelector(getUserAddresses);
  // Read before the deletion, which clears it in the store.
  const isShippingAddress = useSelector(getShippingAddress)?.addressId === addressId;
  const [run, isDeleting] = useTask();
  useToast(useSelector(getAddressDeletionError));

  const replaceShippingAddress = () => {
    const finish = (shouldTrackShippingInfo: boolean) => {
      CartService.refresh({ forceLock: true, shouldTrackShippingInfo });
      returnToCart();
    };
    // The deleted address stays in the store until the next fetch.
    const others = addresses.filter((address) => address.addressId !== addressId);
    const candidate = getShippingAddressCandidate(others, sddZip);
    if (!candidate) return finish(false);
    run(() => store.setShippingAddress(candidate), {
      complete: () => finish(true),
      error: (error) => logger.warn('Error while setting shipping address', error),
    });
  };
  const remove = () =>
    run(() => store.deleteAddress(addressId), {
      complete: isShippingAddress ? replaceShippingAddress : returnToCart,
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
