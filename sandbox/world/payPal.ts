import type { Address } from '@client/contract/customer/address';
import { BadRequestError } from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import type { World } from './createWorld';
import { newId } from './newId';
import type { User } from './User';

/** The PayPal account of every payer. */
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

/** Opens a payment at PayPal, and returns its token. */
export function openPayPalPayment(world: World): string {
  const token = `EC-${newId(world)}`;
  world.payPalTransactions.set(token, undefined);
  return token;
}

/** Throws unless the shop has opened this payment. */
export function checkPayPalToken({ payPalTransactions }: World, token: string) {
  if (!payPalTransactions.has(token)) {
    throw new ApiError(BadRequestError, 'PayPal knows nothing of this payment.');
  }
}

/** Returns the address that PayPal supplied. The address book keeps it, but the app doesn't offer it. */
export function payPalAddressOf(world: World, { addressBook }: User): Address {
  const known = addressBook.addresses.find(({ isPayPalAddress }) => isPayPalAddress);
  if (known) return known;
  const address = { ...payer, addressId: newId(world), isDefaultUserAddress: false, isPayPalAddress: true };
  addressBook.addresses.push(address);
  return address;
}
