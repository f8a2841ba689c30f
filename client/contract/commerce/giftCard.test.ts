/*
 * Runs the balance request schema over pairs of card number and PIN and compares the issue
 * messages with the expected list, which is empty for valid input.
 */
import { GiftCardBalanceCheckRequestSchema } from './giftCard';

const wrongNumber = 'Card number length should be 16 digits.';
const wrongPin = 'Pin code length should be 7 or 8 digits.';

test.each([
  ['1234567890123456', '1234567', []],
  ['1234567890123456', '12345678', []],
  ['123456789012345', '12345678', [wrongNumber]],
  ['12345678 0123456', '12345678', [wrongNumber]],
  ['1234567890123456', '123456', [wrongPin]],
  ['1234567890123456', '123456789', [wrongPin]],
  ['1234567890123456', '123456a', [wrongPin]],
])('the card %s with the PIN %s: %j', (cardNumber, pin, expected) => {
  const { error } = GiftCardBalanceCheckRequestSchema.safeParse({ cardNumber, pin });
  // A successful parse has no `error`, so the fallback supplies the empty list that the first two
  // rows expect.
  expect(error?.issues.map(({ message }) => message) ?? []).toEqual(expected);
});
