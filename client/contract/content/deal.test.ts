/*
 * Checks which fields each type of deal demands, starting from one complete coupon.
 */
import { DealSchema } from './deal';

const deal = { id: 'offer-1', title: 'SAVE $15', details: [{ type: 'heading', text: 'Terms' }] };
const coupon = {
  ...deal,
  type: 'coupon',
  text: 'Save $15 on brakes',
  expires: 1735707600000,
  expiresTimeZone: 'America/New_York',
  code: 'BRAKE15',
};

// Each refused row changes one field of the valid coupon, so that field must be the cause. Setting
// a key to undefined counts as missing for a required string or number.
test.each([
  ['a coupon', coupon, true],
  ['a coupon without a code', { ...coupon, code: undefined }, false],
  ['a coupon without an end', { ...coupon, expires: undefined }, false],
  ['another deal without text and end', { ...deal, type: 'other' }, true],
  ['a deal with details of an unknown type', { ...coupon, details: [{ type: 'image', text: '' }] }, false],
])('%s', (_name, value, valid) => {
  expect(DealSchema.safeParse(value).success).toBe(valid);
});
