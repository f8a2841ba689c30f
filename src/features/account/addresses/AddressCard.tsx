import type { Address } from '@client/contract/customer/address';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { replaceDefaultAddress } from '@/core/thunks/addressesActions';
import { ToastService } from '@/core/toasts/ToastService';
import { FontWeight } from '@/ui/base/fontFaces';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CardLayoutStyles } from '@/ui/controls/CardLayout.styles';
import { Icon } from '@/ui/controls/Icon';
import { SelectableCardLayout } from '@/ui/controls/SelectableCardLayout';
import { SelectLabel } from '@/ui/controls/SelectLabel';
import { getAddressAccessibilityInformation } from '@/ui/forms/getAddressAccessibilityInformation';
import { PhoneFormatter } from '@/ui/forms/PhoneFormatter';
import { HomeFilledIcon, HomeIcon } from '@/ui/icons/checkoutFormIcons';

const actions = { replaceDefaultAddress };
const reportFailure = () => ToastService.showErrorToast('Could not set this address as default');

/** A saved address. Pressing it makes it the default one. */
export function AddressCard({ address }: { address: Address }) {
  const { firstName, lastName, city, state, zipCode = '', phone1, isDefaultUserAddress: isDefault } = address;
  const { a11yAddress, a11yAddressLine1: street } = getAddressAccessibilityInformation(address);
  const store = useActions(actions);
  const [run] = useTask();
  const select = () => {
    if (isDefault) return;
    LayoutAnimation.easeInEaseOut();
    run(() => store.replaceDefaultAddress(address), { error: reportFailure });
  };
  return (
    <SelectableCardLayout
      isSelected={isDefault}
      onPress={select}
      accessibilityLabel={`Select ${a11yAddress}`}
      containerStyle={styles.card}
      actions={
        <View style={styles.actions}>
          <ActionButton
            color="diminished"
            accessibilityHint={street}
            onPress={() => NavigationService.navigate(Routes.AddressForm({ address }))}
          >
            Edit Address
          </ActionButton>
        </View>
      }
    >
      <View style={styles.content}>
        <View style={CardLayoutStyles.header}>
          <Icon Image={isDefault ? HomeFilledIcon : HomeIcon} imageSize={scale(20)} />
          <SelectLabel isSelected={isDefault} />
        </View>
        <View>
          <PrivacyWrapper privacy="encrypt">
            <ScaledText style={typography.bodyDemi}>{`${firstName} ${lastName}`}</ScaledText>
          </PrivacyWrapper>
          <PrivacyWrapper privacy="mask">
            <ScaledText style={typography.bodyDemi}>{street}</ScaledText>
            <ScaledText style={styles.detail}>{`${city}, ${state} ${zipCode}`}</ScaledText>
          </PrivacyWrapper>
          {!!phone1 && (
            <PrivacyWrapper privacy="encrypt">
              <ScaledText style={styles.detail}>{PhoneFormatter.internalToVisual(phone1)}</ScaledText>
            </PrivacyWrapper>
          )}
        </View>
      </View>
    </SelectableCardLayout>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 0, marginBottom: scale(16) },
  content: { gap: scale(12), padding: scale(12) },
  actions: { paddingHorizontal: scale(12), paddingBottom: scale(12) },
  detail: { ...typography.small, fontWeight: FontWeight.Book },
});
