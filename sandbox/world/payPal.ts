import type { Address } from '@client/contract/customer/address';
import type { World } from './createWorld';
import { newId } from './newId';
import type { User } from './User';

/** Whoever pays with PayPal has this account there. */
const payer = {
  firstName: 'Pat',
  lastName: 'Quinlan',
  addressLine1: '1 Wallet Way',
  addressLine2: '',
  city: 'Columbus',
  state: 'OH',
  country: 'US',
  zipCode: '43215',
  phone1: '6145550177',
  email1: 'pat.quinlan@example.com',
};

export const payPalEmail = payer.email1;

/** The address that PayPal has told. The address book keeps it, though the app doesn't offer it. */
export function payPalAddressOf(world: World, { addressBook }: User): Address {
  const known = addressBook.addresses.find(({ isPayPalAddress }) => isPayPalAddress);
  if (known) return known;
  const address = { ...payer, addressId: newId(world), isDefaultUserAddress: false, isPayPalAddress: true };
  addressBook.addresses.push(address);
  return address;
}
