import { PaymentMethod } from '@client/contract/commerce/paymentEnums';
import {
  DeclinedPayPalPaymentError,
  InvalidPayPalAddressError,
  RestrictedSaleError,
} from '@client/contract/errors/typedErrors';
import { AMEX, CreditCard, CreditCardDisabled, MastercardDisabled } from '@/ui/icons/cardIcons';
import {
  ApplePayInvalidBillingAddressError,
  ApplePayInvalidBillingAddressStateError,
} from './applePayErrors';
import { getCreditCardIcon } from './creditCardIcons';
import {
  GooglePayInvalidBillingAddressError,
  GooglePayInvalidBillingAddressStateError,
} from './googlePayErrors';
import {
  getApplePayErrorType as apple,
  getGooglePayErrorType as google,
  hasPayPalPayment,
  getPayPalErrorType as payPal,
} from './paymentHelpers';

test.each([
  ['InvalidApplePayBillingAddressError', apple, new ApplePayInvalidBillingAddressError()],
  ['InvalidApplePayBillingAddressStateError', apple, new ApplePayInvalidBillingAddressStateError()],
  ['RestrictedSaleError', apple, new RestrictedSaleError()],
  ['GenericApplePayError', apple, new GooglePayInvalidBillingAddressError()],
  ['GooglePayInvalidBillingAddressError', google, new GooglePayInvalidBillingAddressError()],
  ['GooglePayInvalidBillingAddressStateError', google, new GooglePayInvalidBillingAddressStateError()],
  ['RestrictedSaleError', google, new RestrictedSaleError()],
  ['GenericGooglePayError', google, new ApplePayInvalidBillingAddressError()],
  ['InvalidPayPalAddressError', payPal, new InvalidPayPalAddressError()],
  ['DeclinedPayPalPaymentError', payPal, new DeclinedPayPalPaymentError()],
  ['GenericPayPalError', payPal, new Error('Offline')],
])('a failure maps to %s', (kind, map, error) => expect(map(error)).toBe(kind));

test('a PayPal payment counts wherever it is in the list', () => {
  expect(hasPayPalPayment([{}, { paymentMethod: PaymentMethod.PayPal }])).toBe(true);
  expect(hasPayPalPayment([{}])).toBe(false);
});

test.each([
  ['AMEX', false, AMEX],
  ['AMERICAN-EXPRESS', false, AMEX],
  ['Master Card', true, MastercardDisabled],
  ['visa', false, CreditCard],
  ['', true, CreditCardDisabled],
])('the icon of "%s", disabled: %s', (code, disabled, icon) =>
  expect(getCreditCardIcon(code, disabled)).toBe(icon),
);
