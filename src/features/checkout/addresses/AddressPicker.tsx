import type { Address } from '@client/contract/customer/address';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { Picker } from '@/ui/controls/Picker';

interface Props {
  selectedAddressId?: string;
  selectAddress: (address: Address) => void;
  addresses: readonly Address[];
  onOpen?: () => void;
  onClose?: () => void;
  /** The label of the address without an id. */
  placeholder?: string;
}

const formatAddress = ({ addressLine1, city, state, zipCode, country }: Address) =>
  [addressLine1, city, state, zipCode, country].join(', ');

/** The drop-down of saved addresses. It renders nothing unless there is a choice. */
export function AddressPicker({
  selectedAddressId,
  selectAddress,
  addresses,
  onOpen,
  onClose,
  placeholder = 'Add New Address',
}: Props) {
  const items = useMemo(
    () =>
      addresses.map((address) => ({
        label: address.addressId ? formatAddress(address) : placeholder,
        value: address.addressId,
      })),
    [addresses, placeholder],
  );
  if (addresses.length <= 1) return null;

  const select = (id: string) => {
    const address = addresses.find(({ addressId }) => addressId === id);
    if (address) selectAddress(address);
  };
  return (
    <PrivacyWrapper privacy="mask" containerStyle={styles.box}>
      <Picker
        items={items}
        selected={selectedAddressId}
        onSelect={select}
        onOpen={onOpen}
        onClose={onClose}
        accessibilityLabel="Address"
        accessibilityHint="Pick an address from address book"
        style={styles.picker}
      />
    </PrivacyWrapper>
  );
}

const styles = StyleSheet.create({
  box: { marginBottom: scale(16), borderWidth: 1, borderColor: palette.grayer, borderRadius: scale(4) },
  picker: { height: scale(48) },
});
