import { AddressInputSchema } from './address';

const input = {
  firstName: 'Ada',
  lastName: 'Miller',
  addressLine1: '12 Elm Street',
  city: 'Raleigh',
  state: 'NC',
  zipCode: '27601',
  isDefaultUserAddress: true,
  isPayPalAddress: false,
};

test.each([
  ['a complete address', {}, undefined],
  ['a state in small letters', { state: 'nc' }, ['state: State must be a two-letter code']],
  ['a ten-digit phone', { phone1: '9195550142' }, undefined],
  ['an empty phone', { phone1: '' }, ['phone1: Missing Phone', 'phone1: Phone number is not valid']],
  ['a phone with hyphens', { phone1: '919-555-0142' }, ['phone1: Phone number is not valid']],
  ['an eleven-digit phone', { phone1: '19195550142' }, ['phone1: Phone number is not valid']],
  ['no ZIP code', { zipCode: undefined }, ['zipCode: Invalid input: expected string, received undefined']],
])('an address input with %s', (_, change, faults) => {
  const { error } = AddressInputSchema.safeParse({ ...input, ...change });
  expect(error?.issues.map(({ path, message }) => `${path}: ${message}`)).toEqual(faults);
});

test('a saved address becomes an input without its id and nickname', () => {
  expect(AddressInputSchema.parse({ ...input, addressId: '1', nickName: 'Home' })).toEqual(input);
});
