import type { PaymentInstruction } from '@client/contract/commerce/payment';
import { PaymentMethod } from '@client/contract/commerce/paymentEnums';
import {
  DeclinedPayPalPaymentError,
  InvalidPayPalAddressError,
  RestrictedSaleError,
} from '@client/contract/errors/typedErrors';
import {
  ApplePayInvalidBillingAddressError,
  ApplePayInvalidBillingAddressStateError,
} from './applePayErrors';
import {
  GooglePayInvalidBillingAddressError,
  GooglePayInvalidBillingAddressStateError,
} from './googlePayErrors';

/** The failures that the payment error box has a text for. */
export enum PaymentErrorType {
  InvalidAddressError = 'InvalidAddressError',
  InvalidPayPalAddressError = 'InvalidPayPalAddressError',
  DeclinedPayPalPaymentError = 'DeclinedPayPalPaymentError',
  GenericPayPalError = 'GenericPayPalError',
  GenericCreditCardError = 'GenericCreditCardError',
  GenericApplePayError = 'GenericApplePayError',
  InvalidApplePayBillingAddressError = 'InvalidApplePayBillingAddressError',
  InvalidApplePayBillingAddressStateError = 'InvalidApplePayBillingAddressStateError',
  ApplePayUnsupportedFulfillmentError = 'ApplePayUnsupportedFulfillmentError',
  GenericGooglePayError = 'GenericGooglePayError',
  GooglePayInvalidBillingAddressError = 'GooglePayInvalidBillingAddressError',
  GooglePayInvalidBillingAddressStateError = 'GooglePayInvalidBillingAddressStateError',
  GooglePayUnsupportedFulfillmentError = 'GooglePayUnsupportedFulfillmentError',
  RestrictedSaleError = 'RestrictedSaleError',
  InvalidCvvError = 'InvalidCvvError',
}

/** The card networks that Apple Pay and Google Pay offer unless a flag names others. */
export const defaultSupportedNetworks = 'amex,mastercard,visa,discover,jcb';

export function getApplePayErrorType(error: unknown): PaymentErrorType {
  if (error instanceof ApplePayInvalidBillingAddressError)
    return PaymentErrorType.InvalidApplePayBillingAddressError;
  if (error instanceof ApplePayInvalidBillingAddressStateError)
    return PaymentErrorType.InvalidApplePayBillingAddressStateError;
  if (error instanceof RestrictedSaleError) return PaymentErrorType.RestrictedSaleError;
  return PaymentErrorType.GenericApplePayError;
}

export function getGooglePayErrorType(error: unknown): PaymentErrorType {
  if (error instanceof GooglePayInvalidBillingAddressError)
    return PaymentErrorType.GooglePayInvalidBillingAddressError;
  if (error instanceof GooglePayInvalidBillingAddressStateError)
    return PaymentErrorType.GooglePayInvalidBillingAddressStateError;
  if (error instanceof RestrictedSaleError) return PaymentErrorType.RestrictedSaleError;
  return PaymentErrorType.GenericGooglePayError;
}

export function getPayPalErrorType(error: unknown): PaymentErrorType {
  if (error instanceof InvalidPayPalAddressError) return PaymentErrorType.InvalidPayPalAddressError;
  if (error instanceof DeclinedPayPalPaymentError) return PaymentErrorType.DeclinedPayPalPaymentError;
  return PaymentErrorType.GenericPayPalError;
}

type Paid = Partial<Pick<PaymentInstruction, 'paymentMethod'>>;

export const isPayPalPayment = ({ paymentMethod }: Paid) => paymentMethod === PaymentMethod.PayPal;

export const hasPayPalPayment = (paymentInstructions: readonly Paid[]) =>
  paymentInstructions.some(isPayPalPayment);
