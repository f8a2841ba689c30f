import type { Address } from '@client/contract/customer/address';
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

  const { initialValues, addresses } = useMemo(() => {
    // With every key, so that picking an address also empties the fields that it lacks.
    const complete = (address: Address): Address =>
      constructAddress({ ...initialAddress, ...address }, profile);
    return {
      initialValues: complete(startAddress),
      addresses: [initialAddress, ...savedAddresses].map(complete),
    };
  }, [startAddress, savedAddresses, profile]);

  const { form, value, useField, updateForm, resetForm, focusField } = useForm(initialValues, {
    order: getAddressFieldOrder(isRegistered),
    focusFirst,
  });
  const addressId = useField('addressId');
  const emailIsAlreadyRegistered = useEmailIsAlreadyRegistered(useField('email1').value);

  return {
    isValid: form.isValid,
    value,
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
