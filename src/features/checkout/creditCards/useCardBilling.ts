import type { Address } from '@client/contract/customer/address';
import { useRef, useState } from 'react';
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

  /** The record that this form has created. No other one may be edited here. */
  const createdId = useRef<string>(undefined);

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

  /** Saves what differs from a saved address beside it: parcels may go to that one, even by default. */
  const saveTypedAddress = (): Observable<Address | undefined> => {
    const unchanged = form.findUnchanged();
    if (unchanged) return of(unchanged);
    const typed = form.value();
    const isOwn = typed.addressId === createdId.current;
    const address = isOwn ? typed : { ...typed, addressId: '', isDefaultUserAddress: false };
    return store.saveOrReplaceAddress(address, {
      onCreated: ({ addressId, isDefaultUserAddress }) => {
        createdId.current = addressId;
        // A first address is the default one, whatever was asked for.
        form.update({ addressId, isDefaultUserAddress });
      },
    });
  };

  /** The address with its id. */
  const resolveBillingAddress = (): Observable<Address> =>
    (isUsingShippingAddress ? of(shippingAddress) : saveTypedAddress()).pipe(
      map((address) => {
        if (!address) throw new Error('Payment address could not be resolved');
        return address;
      }),
    );

  return {
    isSameAsShipping,
    toggleSameAsShipping: () => setIsSameAsShipping(!isSameAsShipping),
    isUsingShippingAddress,
    isValid: isUsingShippingAddress || form.isValid,
    /** The current address, saved or not, with the contact details that the wallet requires. */
    getAddress: () =>
      isUsingShippingAddress ? shippingAddress && form.complete(shippingAddress) : form.value(),
    resolveBillingAddress,
    error,
    setError,
    fieldProps: { ...form.fieldProps, updateForm },
  };
}

export type CardBilling = ReturnType<typeof useCardBilling>;
