import type { Address } from '@client/contract/customer/address';
import { fakeStore } from '@test/fakes';
import {
  constructAddress,
  constructStoreLocationSearch,
  enhanceAddressWithDeliveryAddress,
  filterAddressByZip,
  getShippingAddressCandidate,
  toDeliveryAddress,
} from './deliveryAddressUtils';

const address = (addressId: string, zipCode?: string, isDefaultUserAddress = false): Address => ({
  addressId,
  zipCode,
  isDefaultUserAddress,
  isPayPalAddress: false,
  firstName: 'Ann',
  lastName: 'Miller',
  addressLine1: '12 Oak St',
  city: 'Raleigh',
  state: 'NC',
});

test('stores are searched within 100 miles of a store, and not at all without one', () => {
  const geocodeLocation = { lat: 35.78, lng: -78.64 };
  expect(constructStoreLocationSearch(fakeStore())).toEqual({
    searchPhrase: '',
    geocodeLocation,
    radius: 100,
  });
  expect(constructStoreLocationSearch(undefined)).toBeUndefined();
});

test("a form starts with the profile's email, the address's phone and the given ZIP code", () => {
  const profile = { email: 'profile@example.com', phone: '222' };
  const saved = { email1: 'saved@example.com', phone1: '111', zipCode: '27601' };
  expect(constructAddress(saved, profile, '27610')).toEqual({
    email1: profile.email,
    phone1: '111',
    zipCode: '27610',
  });
  expect(constructAddress(saved, { email: '' })).toEqual(saved);
  expect(constructAddress({}, { phone: '222' })).toEqual({ email1: '', phone1: '222', zipCode: '' });
});

test('an address goes to verification and takes back its corrections', () => {
  const sent = toDeliveryAddress(address('a'));
  expect(sent).toEqual({ addressLine1: '12 Oak St', city: 'Raleigh', state: 'NC', zip: '' });
  expect(enhanceAddressWithDeliveryAddress(address('a'), { ...sent, city: 'Cary', zip: '27511' })).toEqual({
    ...address('a', '27511'),
    city: 'Cary',
  });
});

test.each([
  [undefined, 'default'],
  ['27601', 'default'],
  ['27511', 'first'],
  ['10001', undefined],
])('the address for the ZIP code %s is %s', (zipCode, addressId) => {
  const saved = [
    address('first', '27511'),
    address('second', '27511'),
    address('other', '27601'),
    address('default', '27601', true),
  ];
  expect(getShippingAddressCandidate(saved, zipCode)?.addressId).toBe(addressId);
});

test('an address is dropped only for another ZIP code', () => {
  const saved = address('a', '27601-2301');
  const zipCodes = [undefined, '27601', '27601-1144', '27511'];
  expect(zipCodes.map((zip) => filterAddressByZip(saved, zip))).toEqual([saved, saved, saved, undefined]);
  expect(filterAddressByZip(address('b'), '27601')).toBeUndefined();
});
