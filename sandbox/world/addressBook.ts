import type { Address, AddressInput } from '@client/contract/customer/address';

/** The first address is the default until another takes its place. */
export interface AddressBook {
  addresses: Address[];
}

export const createAddressBook = (): AddressBook => ({ addresses: [] });

export const findAddress = (book: AddressBook, addressId: string) =>
  book.addresses.find((address) => address.addressId === addressId);

export function addAddress(book: AddressBook, addressId: string, input: AddressInput): Address {
  const address: Address = {
    ...input,
    addressLine2: input.addressLine2 ?? '',
    addressId,
    isDefaultUserAddress: input.isDefaultUserAddress || book.addresses.length === 0,
  };
  book.addresses.push(address);
  if (address.isDefaultUserAddress) makeDefault(book, addressId);
  return address;
}

/** Replaces an address. The new one is the default if the old one was. */
export function replaceAddress(
  book: AddressBook,
  replaced: Address,
  addressId: string,
  input: AddressInput,
): Address {
  const address = addAddress(book, addressId, {
    ...input,
    isDefaultUserAddress: input.isDefaultUserAddress || replaced.isDefaultUserAddress,
  });
  book.addresses.pop();
  book.addresses[book.addresses.indexOf(replaced)] = address;
  return address;
}

export function removeAddress(book: AddressBook, addressId: string) {
  book.addresses = book.addresses.filter((address) => address.addressId !== addressId);
}

/**
 * Moves a guest's addresses to the account. They keep their ids, because the cart may ship to one of them.
 */
export function takeOverAddresses(book: AddressBook, guest: AddressBook) {
  const hasDefault = book.addresses.some((address) => address.isDefaultUserAddress);
  for (const address of guest.addresses) {
    book.addresses.push({
      ...address,
      isDefaultUserAddress: address.isDefaultUserAddress && !hasDefault,
    });
  }
}

function makeDefault(book: AddressBook, addressId: string) {
  for (const address of book.addresses) address.isDefaultUserAddress = address.addressId === addressId;
}
