import { defineWalletError } from './defineWalletError';

/** The shopper closed the sheet. */
export class GooglePayAbortError extends defineWalletError(
  'GooglePayAbortError',
  'Google Pay was unexpectedly interrupted',
) {}

export class GooglePayInvalidBillingAddressError extends defineWalletError(
  'InvalidBillingAddressError',
  'The provided billing address contains error',
) {}

export class GooglePayInvalidBillingAddressStateError extends defineWalletError(
  'InvalidBillingAddressStateError',
  'State must be a two-letter code',
) {}
