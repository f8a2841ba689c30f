import type { PaymentErrorType } from '../common/paymentHelpers';

/** The wording of every payment error. An entry without a title is shown under a general one. */
export const paymentErrorTexts: Record<PaymentErrorType, { title?: string; text: string }> = {
  InvalidPayPalAddressError: {
    text: 'The address you have provided was rejected by PayPal. Please review it and try again.',
  },
  DeclinedPayPalPaymentError: {
    text: 'The funding source that you were attempting to use with PayPal declined the payment.  Please choose another funding source or an alternate method of payment.',
  },
  GenericPayPalError: {
    text: 'There was an error with your payment. Please check your PayPal account and try again.',
  },
  GenericCreditCardError: {
    text: 'Please double check the card number, expiration date, CVV, and billing details and try again.',
  },
  GenericApplePayError: {
    text: 'There was an error with your payment. Please check your Apple Pay account and try again.',
  },
  InvalidApplePayBillingAddressError: {
    text: 'The billing address you have provided in Apple Pay contains errors. Please review it and try again.',
  },
  InvalidApplePayBillingAddressStateError: {
    text: 'The billing address you have provided in Apple Pay contains errors. State must be a two-letter code. Please review it and try again.',
  },
  ApplePayUnsupportedFulfillmentError: {
    text: 'Oops, there was a change to your cart. At this time, Apple Pay is not available for orders containing Standard or Same Day Home Delivery items.',
  },
  RestrictedSaleError: {
    title: "Restricted Item Can't be Purchased",
    text: 'Sorry, we cannot ship at least one item in your cart to this location.',
  },
  GenericGooglePayError: {
    text: 'There was an error with your payment. Please check your Google Pay account and try again.',
  },
  GooglePayInvalidBillingAddressError: {
    text: 'The billing address you have provided in Google Pay contains errors. Please review it and try again.',
  },
  GooglePayInvalidBillingAddressStateError: {
    text: 'The billing address you have provided in Google Pay contains errors. State must be a two-letter code. Please review it and try again.',
  },
  GooglePayUnsupportedFulfillmentError: {
    text: 'Oops, there was a change to your cart. At this time, Google Pay is not available for orders containing Standard or Same Day Home Delivery items.',
  },
  InvalidCvvError: {
    title: 'Invalid CVV/CVC entered',
    text: 'Re-enter the CVV/CVC or request a different form of payment.',
  },
  InvalidAddressError: {
    text: 'There was an error with an address you provided. Please double check your shipping and billing details and try again.',
  },
};
