import { NotFoundError } from '@client/contract/errors/typedErrors';
import { isRefusal } from '@client/core/streams/isRefusal';
import { catchError, type Observable, retry, switchMap, timeout, timer } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import type { CheckoutOrder, PayPalInfo } from './checkoutTypes';

const SEARCH_RETRY_DELAY = 3000;
const SEARCH_TIME_LIMIT = 10_000;

/** The order was sent, but there is no response, and nobody can tell whether it exists. */
export class UnconfirmedOrderError extends Error {}

const getUserId = () => UserStateRepositoryImpl.userProfile$.value?.userId;

/** The last steps of paying. */
export const CheckoutService = {
  /** Adds a payment that the shopper has approved at PayPal to the cart. */
  payWithPayPal: (
    { orderId, balanceDue }: Pick<CheckoutOrder, 'orderId' | 'balanceDue'>,
    { PayerID, token, payPalEmail = '' }: Pick<PayPalInfo, 'PayerID' | 'token' | 'payPalEmail'>,
  ) =>
    APIClient.payPal.payPalExpressCheckout({ PayerID, token, orderId }).pipe(
      switchMap((transactionId) =>
        APIClient.checkout.addPayPalPayment({
          amount: balanceDue,
          payPalEmail,
          payerId: PayerID,
          token,
          transactionId,
        }),
      ),
    ),

  /**
   * Places the order with the payments that the cart holds. If the response is lost, the server is asked for the order:
   * told of a failure, the shopper would buy everything again.
   */
  checkout: (orderId: string): Observable<unknown> => {
    const buyerId = getUserId();
    return APIClient.checkout.placeOrder().pipe(
      catchError((error) => {
        if (isRefusal(error)) throw error;
        return CheckoutService.findOrder(orderId).pipe(
          catchError((failure) => {
            // A server that restarts may forget a guest, and the next one has no such order.
            const isMissing = failure instanceof NotFoundError && getUserId() === buyerId;
            throw isMissing ? error : new UnconfirmedOrderError();
          }),
        );
      }),
    );
  },

  /**
   * Loads an order that has just been placed. The connection may take a moment to return, and the server to charge the
   * payment and record the order. One that ceases to be a creation request between the two lookups is missed by both.
   */
  findOrder: (orderId: string) =>
    APIClient.orderConfirmation
      .getOrderConfirmationData(orderId)
      .pipe(
        timeout(SEARCH_TIME_LIMIT),
        retry({ count: 2, delay: (_, attempt) => timer(attempt * SEARCH_RETRY_DELAY) }),
      ),
};
