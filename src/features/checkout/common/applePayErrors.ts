import { defineWalletError } from './defineWalletError';

/** The shopper closed the sheet. */
export class ApplePayAbortError extends defineWalletError(
  'ApplePayAbortError',
  'Apple Pay was unexpectedly interrupted',
) {}

export class ApplePayInvalidBillingAddressError extends defineWalletError(
  'InvalidBillingAddressError',
  'The provided billing address contains error',
) {}

export class ApplePayInvalidBillingAddressStateError extends defineWalletError(
  'InvalidBillingAddressStateError',
  'State must be a two-letter code',
) {}
