import type { Address } from '@client/contract/customer/address';
import { catchError, defer, map, type Observable, of, switchMap, tap, timeout } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import type { DefaultPaymentMethod } from '@/core/store/checkout';
import { CheckoutService } from '@/features/checkout/common/CheckoutService';
import type { CheckoutOrder, PayPalInfo } from '@/features/checkout/common/checkoutTypes';

/** How long the confirmation of a placed order waits for details that it can do without, in milliseconds. */
const DETAILS_TIME_LIMIT = 10_000;

/** How an order is paid. A new card and a gift card are on the cart already; the others are added on the way. */
export type OrderPayment =
  | { type: 'paypal'; payPalInfo: PayPalInfo; onPaymentError: (error: unknown) => void }
  | { type: 'stored card'; cardId: string; cvc: string; address?: Address }
  | { type: 'on cart'; savedCardId?: string; address?: Address }
  | { type: 'apple pay' | 'google pay'; purchase: () => Observable<string | undefined> };

interface OrderRequest {
  order: CheckoutOrder;
  payment: OrderPayment;
  /** A guest has left the "create an account" box ticked. */
  wantsAccount: boolean;
  trackPaymentInfo: (paymentType: string, amount: number) => void;
}

interface PaidOrder {
  /** The billing address. */
  address?: Address;
  /** Only if it can become the default one. */
  usedPaymentMethod?: DefaultPaymentMethod;
}

export type PlacedOrder = PaidOrder & { shouldCreateUserProfile: boolean };

/** Pays for the order and places it. Once the order is placed, nothing can make the stream fail or hang. */
export const placeOrder = (request: OrderRequest): Observable<PlacedOrder> =>
  defer(() => payAndCheckOut(request)).pipe(
    switchMap((paid) =>
      isEmailUnregistered(request.wantsAccount ? paid.address?.email1 : undefined).pipe(
        map((shouldCreateUserProfile) => ({ ...paid, shouldCreateUserProfile })),
      ),
    ),
  );

function payAndCheckOut({ order, payment, trackPaymentInfo }: OrderRequest): Observable<PaidOrder> {
  const checkOut = (paid: PaidOrder) => CheckoutService.checkout(order.orderId).pipe(map(() => paid));
  const asMethod = (cardId: string) => ({ type: 'credit card', cardId }) as const;

  switch (payment.type) {
    case 'paypal':
      return CheckoutService.payWithPayPal(order, payment.payPalInfo).pipe(
        tap({ next: () => trackPaymentInfo('paypal', order.balanceDue), error: payment.onPaymentError }),
        switchMap(() => checkOut({ usedPaymentMethod: { type: 'paypal' } })),
      );
    case 'stored card': {
      const { cardId, cvc, address } = payment;
      AnalyticsService.trackGAEvent({
        category: EventCategory.StoredPayments,
        action: 'payment',
        label: `payment attempted: ${cardId}`,
      });
      return APIClient.checkout
        .addWalletPayment({ amount: order.balanceDue, walletCardId: cardId, ccCVC: cvc })
        .pipe(
          tap(() => trackPaymentInfo('credit card', order.balanceDue)),
          switchMap(() => checkOut({ address, usedPaymentMethod: asMethod(cardId) })),
        );
    }
    case 'on cart': {
      const { address, savedCardId } = payment;
      return checkOut({ address, usedPaymentMethod: savedCardId ? asMethod(savedCardId) : undefined });
    }
    case 'apple pay':
    case 'google pay':
      // A wallet places the order itself.
      return payment.purchase().pipe(
        switchMap(findBillingAddress),
        map((address) => ({ address, usedPaymentMethod: { type: payment.type } })),
      );
  }
}

function findBillingAddress(addressId: string | undefined): Observable<Address | undefined> {
  if (!addressId) return of(undefined);
  return APIClient.address.fetchAddress(addressId).pipe(
    timeout(DETAILS_TIME_LIMIT),
    catchError((error) => {
      logger.warn('Could not load the billing address of a placed order', error);
      return of(undefined);
    }),
  );
}

function isEmailUnregistered(email: string | undefined): Observable<boolean> {
  if (!email) return of(false);
  return APIClient.user.checkUserExistence(email).pipe(
    timeout(DETAILS_TIME_LIMIT),
    map((isRegistered) => !isRegistered),
    catchError((error) => {
      logger.warn('Could not retrieve information on whether the user exists', error);
      return of(false);
    }),
  );
}
