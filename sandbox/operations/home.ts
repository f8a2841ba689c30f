import type { AddressInput } from '@client/contract/customer/address';

/** An address in Tennessee, where the sales tax is 7%. */
export const home = {
  firstName: 'Jo',
  lastName: 'Bennett',
  addressLine1: '12 Oak Street',
  city: 'Nashville',
  state: 'TN',
  country: 'US',
  zipCode: '37201',
  phone1: '6155550142',
  email1: 'jo@example.com',
  isDefaultUserAddress: true,
  isPayPalAddress: false,
} satisfies AddressInput;
