import { CancelError } from '@client/contract/errors/CancelError';
import {
  DeclinedPayPalPaymentError,
  InvalidAddressError,
  InvalidPaymentError,
} from '@client/contract/errors/typedErrors';
import { logger } from '@/core/api/logger';
import {
  ApplePayAbortError,
  ApplePayInvalidBillingAddressError,
  ApplePayInvalidBillingAddressStateError,
} from '@/features/checkout/common/applePayErrors';
import {
  GooglePayAbortError,
  GooglePayInvalidBillingAddressError,
  GooglePayInvalidBillingAddressStateError,
} from '@/features/checkout/common/googlePayErrors';
import {
  getApplePayErrorType,
  getGooglePayErrorType,
  getPayPalErrorType,
  PaymentErrorType,
} from '@/features/checkout/common/paymentHelpers';
import type { CheckoutSession } from '../common/CheckoutSession';
import { trackCartEvent } from '../common/cartAnalytics';
import type { OrderPayment } from './orderPipeline';

/** The failures that the shopper can fix on the cart screen. */
const paymentErrors = [
  InvalidAddressError,
  InvalidPaymentError,
  DeclinedPayPalPaymentError,
  ApplePayInvalidBillingAddressError,
  ApplePayInvalidBillingAddressStateError,
  GooglePayInvalidBillingAddressError,
  GooglePayInvalidBillingAddressStateError,
];

/** Ends a failed order in the payment error box or on the error screen. A closed wallet sheet is no failure. */
export function handleOrderFailure(session: CheckoutSession, type: OrderPayment['type'], error: Error): void {
  const isAborted = error instanceof GooglePayAbortError || error instanceof ApplePayAbortError;
  const isPaymentError = paymentErrors.some((ErrorClass) => error instanceof ErrorClass);
  // After any other failure the payment may be on the cart, and every way back from the error screen must reset it.
  if (isAborted || isPaymentError) session.state.set({ isPaymentSubmitted: false });
  if (isAborted) {
    if (type === 'apple pay') trackCartEvent('apple pay requirements', 'cancel');
    return;
  }

  logger.warn('Error occurred during checkout', error);
  // The user has changed: the login screen comes first, and the next user has no part in this order.
  if (error instanceof CancelError && !session.isInFront()) return;
  // The box is for a shopper who still has the cart before them.
  if (!isPaymentError || !session.isInFront()) session.showCheckoutError(error);
  if (!isPaymentError) return;
  if (type === 'apple pay' || type === 'google pay')
    trackCartEvent('payment failed', `payment method ${type}`);
  session.state.set({ paymentErrorType: getPaymentErrorType(type, error) });
  session.deletePaymentsAndRelock();
  session.screen.scrollToTop();
}

function getPaymentErrorType(type: OrderPayment['type'], error: unknown): PaymentErrorType {
  if (error instanceof InvalidAddressError) return PaymentErrorType.InvalidAddressError;
  if (type === 'paypal') return getPayPalErrorType(error);
  if (type === 'apple pay') return getApplePayErrorType(error);
  if (type === 'google pay') return getGooglePayErrorType(error);
  return PaymentErrorType.GenericCreditCardError;
}
