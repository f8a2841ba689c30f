import type { OrderPrice } from '@client/contract/commerce/cart';
import type { DefaultPaymentMethod } from '@/core/store/checkout';

/** The order that is being paid: the cart's prices with its id. */
export type CheckoutOrder = OrderPrice & { orderId: string };

/** A way to pay. "credit card" covers both a new and a stored card. */
export type PaymentOptionType = DefaultPaymentMethod['type'];

/** Why an entered payment is about to be cleared. */
export enum PaymentDeletionReason {
  GoingBack,
  UpdatingPrerequisites,
}

/** A payment that the shopper has approved at PayPal. */
export interface PayPalInfo {
  PayPalURL: string;
  PayerID: string;
  token: string;
  overridePayPalAddress: boolean;
  payPalEmail?: string;
}
