import type { Address } from '@client/contract/customer/address';
import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { getUserAddresses } from '@/core/store/addresses';
import { useActions } from '@/core/store/useActions';
import { useObservable } from '@/core/streams/useObservable';
import { fetchAddresses } from '@/core/thunks/addressesActions';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { scale } from '@/ui/base/scale';
import { Picker, type PickerItem } from '@/ui/controls/Picker';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';

/** A ZIP code, or 0 for none. */
type Choice = string | 0;

interface Props {
  onZipCodeUpdate: (zipCode: Choice) => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

const actions = { fetchAddresses };
const noAddress: PickerItem<Choice> = { label: 'Select an address', value: 0 };

const toOptions = ({ addressLine1, city, state, zipCode }: Address): PickerItem<Choice>[] =>
  zipCode ? [{ label: [addressLine1, city, state, zipCode].filter(Boolean).join(', '), value: zipCode }] : [];

/** Picks the ZIP code of a saved address. If the addresses can't be refreshed, it offers those already known. */
export function AddressBookPicker({ onZipCodeUpdate, style, textStyle }: Props) {
  const store = useActions(actions);
  const { loading } = useObservable(() => store.fetchAddresses(), [], { retryOnScreenFocus: false });
  const options = useSelector(getUserAddresses).flatMap(toOptions);
  const [selected, setSelected] = useState(noAddress.value);

  if (loading) {
    return (
      <View style={styles.loading}>
        <LoadingIndicator visible size="small" />
      </View>
    );
  }
  if (options.length === 0) return null;
  return (
    <PrivacyWrapper privacy="mask">
      <Picker
        accessibilityLabel="Address"
        items={[noAddress, ...options]}
        selected={selected}
        onSelect={(value) => {
          onZipCodeUpdate(value);
          setSelected(value);
        }}
        style={style}
        textStyle={textStyle}
      />
    </PrivacyWrapper>
  );
}

const styles = StyleSheet.create({ loading: { height: scale(48) } });
