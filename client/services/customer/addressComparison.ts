import type { Address } from '../../contract/customer/address';

/** Whether addresses that differ in this field are different ones. */
const isCompared: Record<keyof Address, boolean> = {
  firstName: true,
  lastName: true,
  email1: true,
  phone1: true,
  addressLine1: true,
  addressLine2: true,
  city: true,
  state: true,
  zipCode: true,
  addressId: false,
  addressType: false,
  country: false,
  nickName: false,
  phone1Type: false,
  isDefaultUserAddress: false,
  isPayPalAddress: false,
};
const comparedFields = (Object.keys(isCompared) as (keyof Address)[]).filter((field) => isCompared[field]);

/** An absent field differs from an empty one. */
export const areAddressesEqual = (one: Partial<Address>, other: Partial<Address>) =>
  comparedFields.every((field) => one[field] === other[field]);

export const findDefaultAddress = (addresses: Address[]) =>
  addresses.find(({ isDefaultUserAddress }) => isDefaultUserAddress);

/** An equal address that the book has got since. */
export const findAdded = (address: Partial<Address>, before: Address[], now: Address[]) =>
  now.find(
    (saved) =>
      areAddressesEqual(saved, address) && before.every(({ addressId }) => addressId !== saved.addressId),
  );
