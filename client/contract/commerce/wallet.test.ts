import type { z } from 'zod';
import { SaveCardRequestSchema } from './wallet';
import { updateCardRoute } from './walletRoutes';

const updateCardBody = updateCardRoute.request.body as z.ZodType;

const address = {
  firstName: 'Ann',
  lastName: 'Miller',
  addressLine1: '12 Oak Street',
  city: 'Albany',
  state: 'NY',
  country: 'US',
  zipCode: '12207',
  email1: '',
  phone1: '9195550142',
};
const creditCardToken = {
  keyId: 'key',
  token: 'token',
  maskedPan: '411111XXXXXX1111',
  cardType: '001',
  timestamp: 1571917075332,
  signedFields: 'token',
  signature: 'abc=',
};

test.each([
  ['a whole address, whose texts may be empty', {}, []],
  ['an address without e-mail', { email1: undefined }, ['Missing required parameters']],
  ['an address without phone', { phone1: undefined }, ['Missing required parameters']],
])('a card is saved and changed with %s', (_, change, expected) => {
  const request = { nickName: 'Mine', creditCardToken, address: { ...address, ...change } };
  for (const record of [SaveCardRequestSchema, updateCardBody]) {
    const { error } = record.safeParse(request);
    expect(error?.issues.map(({ message }) => message) ?? []).toEqual(expected);
  }
});

test('only a signed card is saved, and a change may hold anything or nothing', () => {
  const unsigned = { ...creditCardToken, signature: undefined };
  expect(
    SaveCardRequestSchema.safeParse({ nickName: 'Mine', creditCardToken: unsigned, address }).success,
  ).toBe(false);
  expect(updateCardBody.parse({})).toEqual({});
});
