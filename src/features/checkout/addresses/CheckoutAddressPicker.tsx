import type { Address } from '@client/contract/customer/address';
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getAddressFetchingError, getUserAddresses } from '@/core/store/addresses';
import { getShippingAddress } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { useTask } from '@/core/streams/useTask';
import { withLoading } from '@/core/streams/withLoading';
import { fetchAddresses } from '@/core/thunks/addressesActions';
import { setShippingAddress } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';
import { filterAddressByZip, filterAddressesByZip } from '@/features/fulfillment/common/deliveryAddressUtils';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';
import { FooterButton } from '@/ui/controls/FooterButton';
import { RadioButton } from '@/ui/controls/RadioButton';
import { Divider } from '@/ui/display/Divider';
import { useToast } from '@/ui/modals/useToast';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { emptyUnmountStyle, Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { AddressSummary } from './AddressSummary';
import { CheckoutAddressAddButton } from './CheckoutAddressAddButton';

const actions = { fetchAddresses, setShippingAddress };

const defaultFirst = (one: Address, other: Address) =>
  Number(other.isDefaultUserAddress) - Number(one.isDefaultUserAddress);

/** The screen on which the shopper chooses the shipping address among the saved ones. */
export function CheckoutAddressPicker() {
  const { sddZip } = useRouteParams('CheckoutAddressPicker');
  const navigation = useNavigation();
  const store = useActions(actions);
  const addresses = filterAddressesByZip(useSelector(getUserAddresses), sddZip).sort(defaultFirst);
  const currentId = filterAddressByZip(useSelector(getShippingAddress), sddZip)?.addressId;
  const [chosenId, setChosenId] = useState<string | undefined>(undefined);
  // The current address is unknown after a lost connection, and may be loaded late. A choice outlives both.
  const selectedId = chosenId ?? currentId;
  const { loading: isFetching } = usePlainObservable(() => store.fetchAddresses().pipe(withLoading()));
  const [run, isSetting] = useTask();
  const isFocused = useIsFocused();

  const fetchingError = useSelector(getAddressFetchingError);
  // Until the first fetch has ended, it is that of an earlier visit.
  useToast(isFetching ? undefined : fetchingError);
  useEffect(() => {
    if (isFocused) setChosenId(undefined);
  }, [isFocused]);

  const confirm = () => {
    const address = addresses.find(({ addressId }) => addressId === selectedId);
    if (!address) return navigation.goBack();
    run(() => store.setShippingAddress(address), {
      complete: () => {
        if (navigation.isFocused()) navigation.goBack();
      },
      error: (error) => {
        logger.warn('Error while setting shipping address', error);
        ToastService.showErrorToast(error);
      },
    });
  };

  const isBusy = isFetching || isSetting;
  return (
    <ScreenLayout
      header={<CustomHeader title="Select a Shipping Address" centerTitle />}
      footer={<FooterButton label="Done" onPress={confirm} isLoading={isSetting} disabled={isBusy} />}
    >
      <Loading isLoading={isBusy} mustFinish={isSetting} noUnmount noUnmountStyle={emptyUnmountStyle}>
        <ScrollView>
          <View style={styles.list}>
            {addresses.map((address) => (
              <AddressRow
                key={address.addressId}
                address={address}
                isSelected={address.addressId === selectedId}
                onSelect={() => setChosenId(address.addressId)}
                onEdit={() => NavigationService.navigate(Routes.CheckoutAddressForm({ address, sddZip }))}
              />
            ))}
            <CheckoutAddressAddButton sddZip={sddZip} style={styles.add} />
          </View>
        </ScrollView>
      </Loading>
    </ScreenLayout>
  );
}

interface AddressRowProps {
  address: Address;
  isSelected: boolean;
  onSelect: () => void;
  onEdit: () => void;
}

function AddressRow({ address, isSelected, onSelect, onEdit }: AddressRowProps) {
  return (
    <>
      {/* Screen readers skip the row and reach the two buttons inside it. */}
      <RadioButton
        accessible={false}
        accessibilityRole="none"
        checked={isSelected}
        onPress={onSelect}
        buttonStyle={styles.row}
      >
        <AddressSummary
          address={address}
          isSelected={isSelected}
          selectAddress={onSelect}
          editAddress={onEdit}
          style={styles.summary}
        />
      </RadioButton>
      <Divider />
    </>
  );
}

const styles = StyleSheet.create({
  list: {
    ...cardShadow,
    margin: scale(16),
    marginBottom: scale(32),
    borderRadius: scale(4),
    backgroundColor: palette.pure,
  },
  row: { ...ownSize, paddingLeft: scale(16) },
  summary: { flex: 1, padding: 0, paddingLeft: scale(4), backgroundColor: palette.pure },
  add: { marginHorizontal: 0, borderRadius: scale(4) },
});
