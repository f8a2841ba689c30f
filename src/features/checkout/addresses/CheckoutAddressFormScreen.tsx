import type { Address } from '@client/contract/customer/address';
import { useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useIsRegistered, useUserProfile } from '@/core/api/useUserProfile';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getAddressDeletionError, initialAddress } from '@/core/store/addresses';
import { constructAddress } from '@/features/fulfillment/common/deliveryAddressUtils';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CustomSwitch } from '@/ui/controls/CustomSwitch';
import { DeleteButton } from '@/ui/controls/DeleteButton';
import { FooterButton } from '@/ui/controls/FooterButton';
import { scrollToTop } from '@/ui/controls/viewUtils';
import { commonStyles } from '@/ui/display/commonStyles';
import { useForm } from '@/ui/forms/useForm';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { useToast } from '@/ui/modals/useToast';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { zipCannotBeChangedMessage } from '@/ui/validation/checkoutMessages';
import { CheckoutAddressForm, getAddressFieldOrder } from './CheckoutAddressForm';
import { useEmailIsAlreadyRegistered } from './useEmailIsAlreadyRegistered';
import { useShippingAddressDeletion } from './useShippingAddressDeletion';
import { useShippingAddressSaving } from './useShippingAddressSaving';
import { VerifyAddressModal } from './VerifyAddressModal';

const defaultLabel = 'Default Shipping Address';

/** The screen on which the shopper enters a new shipping address or edits a saved one. */
export function CheckoutAddressFormScreen() {
  const { address, sddZip } = useRouteParams('CheckoutAddressForm');
  const profile = useUserProfile();
  const isRegistered = useIsRegistered();
  const [initialValues] = useState<Address>(() =>
    address
      ? // Members can't type an e-mail that their address lacks.
        {
          ...address,
          email1: address.email1 || profile?.email,
          phone1: address.phone1 || profile?.phone,
        }
      : constructAddress(initialAddress, profile, sddZip),
  );
  const { form, useField, updateForm, focusField, onSubmit } = useForm(initialValues, {
    order: getAddressFieldOrder(isRegistered),
    focusFirst: true,
  });
  // From the form, not the route: a save that fails halfway has already changed them.
  const addressId = useField('addressId').value;
  const isDefault = useField('isDefaultUserAddress').value;
  const isPayPalAddress = useField('isPayPalAddress').value;
  const emailExists = useEmailIsAlreadyRegistered(useField('email1').value);

  useToast(useSelector(getAddressDeletionError));

  const scrollView = useRef<ScrollView>(null);
  const [shouldBeDefault, setShouldBeDefault] = useState(false);
  const [isZipWarningShown, setIsZipWarningShown] = useState(false);
  const { askToDelete, isDeleting } = useShippingAddressDeletion(addressId, sddZip);
  const { save, isSaving, errorMessage, verification } = useShippingAddressSaving({
    shouldBeDefault,
    sddZip,
    updateForm,
    onOtherZip: () => setIsZipWarningShown(true),
    onFailure: () => scrollToTop(scrollView),
  });

  const isBusy = isSaving || isDeleting;
  return (
    <>
      <ScreenLayout
        ref={scrollView}
        withScrollView
        style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
        header={
          <CustomHeader
            title={address ? 'Edit Shipping Address' : 'Enter New Address'}
            centerTitle
            rightComponent={
              address && !isDefault ? (
                <DeleteButton handleDelete={() => isBusy || askToDelete()} />
              ) : undefined
            }
          />
        }
        footer={
          <FooterButton
            label="Save"
            onPress={() => onSubmit(save)}
            isLoading={isBusy}
            disabled={isBusy || !form.isValid}
          />
        }
      >
        {errorMessage && <ErrorPlaceholder errorMessage={errorMessage} style={styles.error} />}
        <CheckoutAddressForm
          isShippingAddress
          fixedZip={sddZip}
          emailExists={emailExists}
          useField={useField}
          updateForm={updateForm}
          focusField={focusField}
          isUserLogged={isRegistered}
          // What is typed while the address is checked or saved would be lost.
          isFormDisabled={isPayPalAddress || isBusy}
        />
        {isRegistered && !isDefault && (
          <View style={styles.defaultRow}>
            <ScaledText style={styles.defaultLabel}>{defaultLabel}</ScaledText>
            <CustomSwitch
              value={shouldBeDefault}
              onValueChange={setShouldBeDefault}
              accessibilityLabel={defaultLabel}
            />
          </View>
        )}
      </ScreenLayout>
      {verification && <VerifyAddressModal {...verification} />}
      <InformativeModal
        isVisible={isZipWarningShown}
        title={`Same Day Home Delivery set to ZIP ${sddZip}`}
        message={zipCannotBeChangedMessage}
        centerText
        hideCloseIcon
        primaryButton={{
          text: 'Return to Order',
          onPress: () => setIsZipWarningShown(false),
          onModalHide: () => NavigationService.navigate(Routes.CartCheckout()),
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { padding: scale(16) },
  error: { marginTop: 0, marginBottom: scale(8) },
  defaultRow: { flexDirection: 'row', alignItems: 'center', gap: scale(8), marginVertical: scale(16) },
  defaultLabel: { ...typography.bodyBold, flex: 1 },
});
