import type { Address } from '@client/contract/customer/address';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { map, type Observable, of } from 'rxjs';
import { getUserAddresses, getUserDefaultAddress } from '@/core/store/addresses';
import { useActions } from '@/core/store/useActions';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { saveOrReplaceAddress } from '@/core/thunks/addressesActions';
import { showAlert } from '@/platform/system/alert';
import { useBillingAddressForm } from './useBillingAddressForm';

const actions = { saveOrReplaceAddress };

export type CardBillingProps = {
  /** The order has lines that are shipped or delivered. */
  isOrderShippable: boolean;
  shippingAddress: Address | undefined;
  /** The billing address of the last card payment. */
  billingAddressId: string | undefined;
  savedShouldUseShippingAddress: boolean;
};

/** The billing address of a card payment: the shipping address, or one that is picked or typed. */
export function useCardBilling({
  isOrderShippable,
  shippingAddress,
  billingAddressId,
  savedShouldUseShippingAddress,
}: CardBillingProps) {
  const store = useActions(actions);
  const [isSameAsShipping, setIsSameAsShipping] = useState(savedShouldUseShippingAddress);
  const [error, setError] = useState<string>();
  // On a pickup order the box is hidden, and may well be ticked.
  const isUsingShippingAddress = isOrderShippable && isSameAsShipping;

  const lastAddress = useSelector(getUserAddresses).find(({ addressId }) => addressId === billingAddressId);
  const defaultAddress = useSelector(getUserDefaultAddress);
  const form = useBillingAddressForm({
    startAddress: [lastAddress, defaultAddress].find(
      (address) => address && address.addressId !== shippingAddress?.addressId,
    ),
  });

  const updateForm = useStableCallback((values: Partial<Address>) => {
    const isShippingAddress =
      isOrderShippable && !!shippingAddress && values.addressId === shippingAddress.addressId;
    if (!isShippingAddress) return form.update(values);
    form.reset();
    setError(undefined);
    showAlert('', 'Billing address same as shipping address', [
      { text: 'OK', onPress: () => setIsSameAsShipping(true) },
    ]);
  });

  /** The address with its id. A typed one is saved to the address book first. */
  const resolveBillingAddress = (): Observable<Address> =>
    (isUsingShippingAddress ? of(shippingAddress) : store.saveOrReplaceAddress(form.value())).pipe(
      map((address) => {
        if (!address) throw new Error('Payment address could not be resolved');
        // With the stored id in the form, a retry doesn't save the address a second time.
        if (!isUsingShippingAddress) form.update(address);
        return address;
      }),
    );

  return {
    isSameAsShipping,
    toggleSameAsShipping: () => setIsSameAsShipping(!isSameAsShipping),
    isUsingShippingAddress,
    isValid: isUsingShippingAddress || form.isValid,
    /** The current address, saved or not. */
    getAddress: () => (isUsingShippingAddress ? shippingAddress : form.value()),
    resolveBillingAddress,
    error,
    setError,
    fieldProps: { ...form.fieldProps, updateForm },
  };
}

export type CardBilling = ReturnType<typeof useCardBilling>;
