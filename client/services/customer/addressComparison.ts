import type { Address } from '../../contract/customer/address';

const comparedFields = [
  'firstName',
  'lastName',
  'email1',
  'phone1',
  'addressLine1',
  'addressLine2',
  'city',
  'state',
  'zipCode',
] as const;

type ComparedFields = Partial<Pick<Address, (typeof comparedFields)[number]>>;

/** An absent field differs from an empty one. */
export const areAddressesEqual = (one: ComparedFields, other: ComparedFields) =>
  comparedFields.every((field) => one[field] === other[field]);

export const findDefaultAddress = (addresses: Address[]) =>
  addresses.find(({ isDefaultUserAddress }) => isDefaultUserAddress);
