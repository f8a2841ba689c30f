/*
 * Renders the billing part of a payment form: a title, an optional note, a picker over the given
 * addresses and the typed fields below it. Picker and fields work on one form, since a picked
 * address goes to the same `updateForm` that the fields receive with the other form props.
 */
import type { Address } from '@client/contract/customer/address';
import { StyleSheet } from 'react-native';
import { FontStyle } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { AddressPicker } from './AddressPicker';
import { CheckoutAddressForm, type CheckoutAddressFormProps } from './CheckoutAddressForm';

/**
 * The three omitted props are settled here: the fields are marked as not for shipping, no ZIP code
 * is passed as fixed, and the email flag arrives under another name.
 */
interface Props extends Omit<CheckoutAddressFormProps, 'isShippingAddress' | 'fixedZip' | 'emailExists'> {
  selectedAddressId?: string;
  /** A blank address, followed by the address book. */
  addresses: readonly Address[];
  emailIsAlreadyRegistered?: boolean;
  onOpenPicker?: () => void;
  onClosePicker?: () => void;
  /**
   * Shows the note that edits stay out of the address book; off unless the caller asks for it.
   */
  showAddressChangesMessage?: boolean;
}

/** The billing address of a payment form: picked from the address book, or typed. */
export function CheckoutBillingAddressFormWithPicker({
  selectedAddressId,
  addresses,
  emailIsAlreadyRegistered,
  onOpenPicker,
  onClosePicker,
  showAddressChangesMessage = false,
  ...fields
}: Props) {
  return (
    <>
      <ScaledText accessibilityRole="header" style={styles.title}>
        Billing Address
      </ScaledText>
      {showAddressChangesMessage && (
        <ScaledText style={styles.note}>
          These changes are not going to be reflected in your address book
        </ScaledText>
      )}
      <AddressPicker
        addresses={addresses}
        selectedAddressId={selectedAddressId}
        selectAddress={fields.updateForm}
        placeholder="Select from Address Book"
        onOpen={onOpenPicker}
        onClose={onClosePicker}
      />
      <CheckoutAddressForm {...fields} isShippingAddress={false} emailExists={emailIsAlreadyRegistered} />
    </>
  );
}

const styles = StyleSheet.create({
  title: { ...typography.bodyBold, marginBottom: scale(16) },
  note: { ...typography.small, marginBottom: scale(8), fontStyle: FontStyle.Italic },
});
