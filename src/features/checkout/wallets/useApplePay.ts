import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { AddressToSave } from '@client/services/customer/AddressService';
import { useCallback, useEffect } from 'react';
import { catchError, finalize, type Observable, of, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { initialAddress } from '@/core/store/addresses';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { phoneOS } from '@/platform/device/phone';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { type ApplePayRequest, type ApplePayResponse, applePay } from '@/platform/wallets/applePay';
import {
  ApplePayAbortError,
  ApplePayInvalidBillingAddressError,
  ApplePayInvalidBillingAddressStateError,
} from '../common/applePayErrors';
import { CyberSourceService } from '../common/CyberSourceService';
import type { CheckoutOrder } from '../common/checkoutTypes';
import { constructPricing } from '../summary/pricingConstructors';
import {
  getAmountToPay,
  getSupportedNetworks,
  merchantName,
  toPhoneDigits,
  toStateCode,
  usePlaceWalletOrder,
  type WalletOptions,
  type WalletPurchase,
} from './walletPurchase';

interface CartToPay extends Pick<WalletPurchase, 'order' | 'giftCardPayment'> {
  hasShipToHomeItems: boolean;
  hasSameDayDeliveryItems: boolean;
}

/** Offers Apple Pay. `purchase` opens the sheet, places the order and emits the id of the billing address. */
export function useApplePay(options: WalletOptions = {}) {
  const placeOrder = usePlaceWalletOrder(options);
  useEffect(() => {
    // The service caches a failure, which comes up again when a purchase asks for a profile.
    CyberSourceService.configure().catch(ignoreLoggedError);
  }, []);

  const purchase = useCallback(
    ({ isUserLogged, defaultUserEmail, ...cart }: WalletPurchase & CartToPay): Observable<string> => {
      const amount = getAmountToPay(cart);
      return showSheet(cart, isUserLogged).pipe(
        switchMap((response) => {
          let result: 'success' | 'fail' = 'fail';
          return placeOrder({
            type: 'apple pay',
            orderId: cart.order.orderId,
            amount,
            readBillingAddress: () => readBillingAddress(response, defaultUserEmail),
            InvalidBillingAddressError: ApplePayInvalidBillingAddressError,
            addPayment: (addressId) =>
              APIClient.checkout.addApplePayPayment({ addressId, amount, ...readPayment(response) }),
          }).pipe(
            tap(() => {
              result = 'success';
            }),
            // Also when a change of user cancels the order: the sheet would stay open.
            finalize(() => closeSheet(result)),
          );
        }),
      );
    },
    [placeOrder],
  );
  return { checkApplePayAvailability, purchase };
}

function checkApplePayAvailability(
  order: CheckoutOrder,
  hasShipToHomeItems: boolean,
  hasSameDayDeliveryItems: boolean,
  giftCardPayment?: PaymentInstruction,
): Observable<boolean> {
  if (phoneOS !== 'ios') return of(false);
  const cart = { order, hasShipToHomeItems, hasSameDayDeliveryItems, giftCardPayment };
  const canPay$ = getSupportedNetworks().pipe(
    switchMap((networks) => applePay.canMakePayments(buildRequest(cart, networks))),
  );
  return LaunchDarklyService.retrieveFlag$(LaunchDarklyFlags.EnableApplePayCart, true).pipe(
    switchMap((isEnabled) => (isEnabled ? canPay$ : of(false))),
  );
}

function showSheet(cart: CartToPay, isUserLogged: boolean) {
  const options = {
    requestBilling: true,
    requestPayerPhone: true,
    ...(!isUserLogged && { requestPayerEmail: true }),
  };
  return getSupportedNetworks().pipe(
    switchMap((networks) => applePay.show({ ...buildRequest(cart, networks), options })),
    catchError((error) => {
      throw error?.message === 'AbortError' ? new ApplePayAbortError() : error;
    }),
  );
}

/** The outcome of the purchase is settled by now, so a failure here must not change it. */
function closeSheet(result: 'success' | 'fail') {
  applePay.complete(result).catch((error) => logger.warn('Could not complete the Apple Pay sheet', error));
}

const toLine = ({ label, value }: { label: string; value: number }) => ({
  label,
  amount: { currency: 'USD', value: String(value) },
});

function buildRequest(cart: CartToPay, supportedNetworks: string[]): ApplePayRequest {
  const { order, giftCardPayment, hasShipToHomeItems, hasSameDayDeliveryItems } = cart;
  const lines = constructPricing({
    pricing: { ...order, orderTotal: order.total },
    giftCardPayment,
    hasShippedItems: hasShipToHomeItems,
    hasSameDayDeliveryItems,
  });
  const merchantIdentifier = buildConfig('APPLE_PAY_MERCHANT_ID');
  return {
    methodData: [
      {
        supportedMethods: ['apple-pay'],
        data: { merchantIdentifier, supportedNetworks, countryCode: 'US', currencyCode: 'USD' },
      },
    ],
    details: {
      id: order.orderId,
      displayItems: Object.values(lines).flatMap((line) => (line ? toLine(line) : [])),
      total: toLine({ label: merchantName, value: getAmountToPay(cart) }),
    },
  };
}

function readBillingAddress(
  { billingContact, shippingContact }: ApplePayResponse,
  defaultUserEmail?: string,
): AddressToSave {
  if (!billingContact) throw new Error('Billing Contact should have been provided by Apple Pay');
  const { name, postalAddress = {} } = billingContact;
  const state = toStateCode(postalAddress.state);
  if (!state) throw new ApplePayInvalidBillingAddressStateError();
  const [addressLine1 = '', addressLine2 = ''] = postalAddress.street?.split(/\r?\n/) ?? [];
  return {
    ...initialAddress,
    firstName: name?.givenName ?? '',
    lastName: name?.familyName ?? '',
    addressLine1,
    addressLine2,
    city: postalAddress.city ?? '',
    state,
    country: postalAddress.ISOCountryCode,
    zipCode: postalAddress.postalCode,
    email1: shippingContact?.emailAddress || defaultUserEmail,
    phone1: toPhoneDigits(shippingContact?.phoneNumber),
  };
}

function readPayment({ paymentData, paymentMethod, transactionIdentifier }: ApplePayResponse) {
  const { data, signature, version } = paymentData;
  const { transactionId, publicKeyHash, ephemeralPublicKey } = paymentData.header;
  const { displayName, network, type } = paymentMethod;
  return {
    paymentData: {
      applePayData: data,
      signature,
      version,
      header: { transactionId, publicKeyHash, ephemeralPublicKey },
    },
    paymentMethod: { displayName, network, type },
    transactionIdentifier,
  };
}
