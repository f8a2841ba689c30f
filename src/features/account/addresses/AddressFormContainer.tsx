import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getAddressDeletionError, initialAddress } from '@/core/store/addresses';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { deleteAddress } from '@/core/thunks/addressesActions';
import { showAlert } from '@/platform/system/alert';
import { DeleteButton } from '@/ui/controls/DeleteButton';
import { useToast } from '@/ui/modals/useToast';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { AddressForm } from './AddressForm';

const actions = { deleteAddress };

/** The screen that adds an address, or edits or deletes the route's. */
export function AddressFormContainer() {
  const { address } = useRouteParams('AddressForm');
  const canDelete = address && !address.isDefaultUserAddress;
  return (
    <AddressForm
      address={address ?? initialAddress}
      header={
        <CustomHeader
          title={address ? 'Edit Address' : 'Add an Address'}
          centerTitle
          rightComponent={canDelete ? <DeleteAddressButton addressId={address.addressId} /> : undefined}
        />
      }
    />
  );
}

function DeleteAddressButton({ addressId }: { addressId: string }) {
  const store = useActions(actions);
  const navigation = useNavigation();
  const [run, isDeleting] = useTask();
  // The store keeps its message after the screen has closed; only one from this visit is shown.
  const [hasFailed, setHasFailed] = useState(false);
  const deletionError = useSelector(getAddressDeletionError);
  useToast(hasFailed && !isDeleting ? deletionError : undefined);

  const remove = () =>
    run(() => store.deleteAddress(addressId), {
      complete: () => navigation.goBack(),
      error: () => setHasFailed(true),
    });
  const confirm = () =>
    showAlert('Are you sure you want to delete this address?', '', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: remove },
    ]);
  return (
    <>
      <DeleteButton handleDelete={confirm} />
      <LoadingScreen isLoading={isDeleting} mustFinish />
    </>
  );
}
