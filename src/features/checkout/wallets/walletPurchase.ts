import type { PaymentInstruction } from '@client/contract/commerce/payment';
import { ValidationError } from '@client/contract/errors/typedErrors';
import type { AddressToSave } from '@client/services/customer/AddressService';
import { catchError, defer, map, type Observable, switchMap, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { useActions } from '@/core/store/useActions';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { saveOrReplaceAddress } from '@/core/thunks/addressesActions';
import { PhoneFormatter } from '@/ui/forms/PhoneFormatter';
import { getStateAbbr, isStateAbbr, sanitizeStateAbbr } from '@/ui/forms/stateUtils';
import { CheckoutService } from '../common/CheckoutService';
import { CyberSourceService } from '../common/CyberSourceService';
import type { CheckoutOrder } from '../common/checkoutTypes';
import { defaultSupportedNetworks } from '../common/paymentHelpers';

// What purchases with Apple Pay and with Google Pay have in common.

export const merchantName = 'Orvane Auto Parts';

export interface WalletOptions {
  trackPaymentInfo?: (paymentType: 'apple pay' | 'google pay', amount: number) => void;
}

export interface WalletPurchase {
  order: CheckoutOrder;
  giftCardPayment?: PaymentInstruction;
  isUserLogged: boolean;
  /** The signed-in shopper's e-mail, for which the wallet doesn't ask. */
  defaultUserEmail?: string;
}

export const getAmountToPay = ({
  order,
  giftCardPayment,
}: Pick<WalletPurchase, 'order' | 'giftCardPayment'>) => (giftCardPayment ? order.balanceDue : order.total);

export const getSupportedNetworks = () =>
  LaunchDarklyService.retrieveFlag$(
    LaunchDarklyFlags.ConfigurePaymentNetworksForGoogleAndApplePay,
    defaultSupportedNetworks,
  ).pipe(map((networks) => LaunchDarklyService.parseCommaSeparatedString(networks)));

/** Wallets let their owners type the state freely. */
export const toStateCode = (state = '') =>
  isStateAbbr(state) ? sanitizeStateAbbr(state) : getStateAbbr(state);

export const toPhoneDigits = (phone?: string) => (phone ? PhoneFormatter.visualToInternal(phone) : undefined);

interface ConfirmedPayment {
  type: 'apple pay' | 'google pay';
  orderId: string;
  amount: number;
  /** Throws when the wallet's address is missing or unusable. */
  readBillingAddress: () => AddressToSave;
  /** Thrown when the API rejects the address. */
  InvalidBillingAddressError: new () => Error;
  addPayment: (addressId: string) => Observable<unknown>;
}

const actions = { saveOrReplaceAddress };

/**
 * Returns the steps that follow the shopper's confirmation on a wallet's sheet: save the billing address, add the
 * payment, profile the device, place the order. Their stream emits the billing address's id. A failure undoes nothing.
 */
export function usePlaceWalletOrder({ trackPaymentInfo }: WalletOptions) {
  const store = useActions(actions);

  const saveBillingAddress = ({ readBillingAddress, InvalidBillingAddressError }: ConfirmedPayment) =>
    defer(() => store.saveOrReplaceAddress(readBillingAddress())).pipe(
      map((address) => {
        if (!address) throw new Error('Payment address could not be resolved');
        return address.addressId;
      }),
      catchError((error) => {
        logger.error('Could not save the billing address of a wallet', error);
        throw error instanceof ValidationError ? new InvalidBillingAddressError() : error;
      }),
    );

  return useStableCallback((payment: ConfirmedPayment): Observable<string> => {
    const { type, orderId, amount, addPayment } = payment;
    AnalyticsService.trackGAEvent({
      category: EventCategory.CartAndCheckout,
      action: 'confirm payment',
      label: type,
    });
    return saveBillingAddress(payment).pipe(
      switchMap((addressId) =>
        addPayment(addressId).pipe(
          tap(() => trackPaymentInfo?.(type, amount)),
          switchMap(() => CyberSourceService.doProfileRequest(orderId)),
          switchMap(() => CheckoutService.checkout(orderId)),
          map(() => addressId),
        ),
      ),
    );
  });
}
