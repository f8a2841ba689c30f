import type { Address } from '@client/contract/customer/address';
import { areAddressesEqual } from '@client/services/customer/addressComparison';
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { useIsRegistered, useUserProfile } from '@/core/api/useUserProfile';
import { getUserAddresses, initialAddress } from '@/core/store/addresses';
import { constructAddress } from '@/features/fulfillment/common/deliveryAddressUtils';
import { useForm } from '@/ui/forms/useForm';
import { getAddressFieldOrder } from '../addresses/CheckoutAddressForm';
import { useEmailIsAlreadyRegistered } from '../addresses/useEmailIsAlreadyRegistered';

type Options = { startAddress?: Address; focusFirst?: boolean };

/** The billing address of a card. `fieldProps` are those of `CheckoutBillingAddressFormWithPicker`. */
export function useBillingAddressForm({ startAddress = initialAddress, focusFirst = false }: Options = {}) {
  const profile = useUserProfile();
  const isRegistered = useIsRegistered();
  const savedAddresses = useSelector(getUserAddresses);

  const { initialValues, addresses, complete } = useMemo(() => {
    // With every key, so that picking an address also empties the fields that it lacks.
    const complete = (address: Address): Address =>
      constructAddress({ ...initialAddress, ...address }, profile);
    return {
      initialValues: complete(startAddress),
      addresses: [initialAddress, ...savedAddresses].map(complete),
      complete,
    };
  }, [startAddress, savedAddresses, profile]);

  const { form, value, useField, updateForm, resetForm, focusField } = useForm(initialValues, {
    order: getAddressFieldOrder(isRegistered),
    focusFirst,
  });
  const addressId = useField('addressId');
  const emailIsAlreadyRegistered = useEmailIsAlreadyRegistered(useField('email1').value);

  /** The saved address that the form shows, unless the shopper has changed it. */
  const findUnchanged = () => {
    const shown = value();
    const saved = savedAddresses.find((address) => address.addressId === shown.addressId);
    return saved && areAddressesEqual(complete(saved), shown) ? saved : undefined;
  };

  return {
    isValid: form.isValid,
    value,
    /** Adds what an address lacks and the user's profile has. */
    complete,
    findUnchanged,
    update: updateForm,
    reset: resetForm,
    fieldProps: {
      addresses,
      selectedAddressId: addressId.value,
      isUserLogged: isRegistered,
      emailIsAlreadyRegistered,
      useField,
      updateForm,
      focusField,
    },
  };
}
