import { PaymentDetailsSchema } from './payment';

const token = {
  keyId: 'key',
  token: 'token',
  maskedPan: '411111XXXXXX1111',
  cardType: '001',
  timestamp: 1571917075332,
};
const card = {
  paymentType: 'Credit Card',
  billingAddressId: '1',
  amount: 1,
  creditCardToken: token,
  cvcNumber: '123',
  expirationMonth: '12',
  expirationYear: '2030',
};
const payPal = {
  paymentType: 'PayPal',
  amount: 1,
  token: 'EC-1',
  payPalEmail: 'ann@example.com',
  transactionId: '1',
  payerId: '1',
};

test.each([
  ['PayPal without a billing address', payPal, true],
  ["PayPal under the payment instructions' name", { ...payPal, paymentType: 'PAYPAL' }, false],
  ['a card', card, true],
  ['a card without a billing address', { ...card, billingAddressId: undefined }, false],
  ['no kind', { ...card, paymentType: undefined }, false],
])('pays by %s: %s', (_, details, expected) => {
  expect(PaymentDetailsSchema.safeParse(details).success).toBe(expected);
});

test.each([
  ['keeps both parts of a signature', { signedFields: 'token', signature: 'abc=' }, true],
  ['drops half of one', { signature: 'abc=' }, false],
])('a card token %s', (_, signature, isKept) => {
  const details = PaymentDetailsSchema.parse({ ...card, creditCardToken: { ...token, ...signature } });
  expect(details).toHaveProperty('creditCardToken', isKept ? { ...token, ...signature } : token);
});
