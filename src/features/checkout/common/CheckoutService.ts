import { switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import type { CheckoutOrder, PayPalInfo } from './checkoutTypes';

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

  /** Places the order with the payments that the cart holds. */
  checkout: () => APIClient.checkout.placeOrder(),
};
