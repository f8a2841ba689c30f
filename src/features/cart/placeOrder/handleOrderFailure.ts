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
  if (error instanceof GooglePayAbortError) return;
  if (error instanceof ApplePayAbortError) {
    trackCartEvent('apple pay requirements', 'cancel');
    return;
  }

  logger.warn('Error occurred during checkout', error);
  if (!paymentErrors.some((ErrorClass) => error instanceof ErrorClass)) {
    session.showCheckoutError(error);
    return;
  }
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
