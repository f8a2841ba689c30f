import type { AddressToSave } from '@client/services/customer/AddressService';
import { useCallback, useEffect, useState } from 'react';
import { catchError, defer, forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { initialAddress } from '@/core/store/addresses';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { phoneOS } from '@/platform/device/phone';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { type GooglePayCardInfo, type GooglePayRequest, googlePay } from '@/platform/wallets/googlePay';
import {
  GooglePayAbortError,
  GooglePayInvalidBillingAddressError,
  GooglePayInvalidBillingAddressStateError,
} from '../common/googlePayErrors';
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

const allowedCardAuthMethods = ['PAN_ONLY', 'CRYPTOGRAM_3DS'];

type Readiness = { isReadyToPay?: boolean; userHasGPayStoredCard?: boolean };
const notReady = { isReadyToPay: false, userHasGPayStoredCard: false };

/**
 * Offers Google Pay. `isReadyToPay` and `userHasGPayStoredCard` are undefined until the phone has responded.
 * `purchase` opens the sheet, places the order and emits the id of the billing address.
 */
export function useGooglePay(options: WalletOptions = {}) {
  const placeOrder = usePlaceWalletOrder(options);
  const [isLoadingGPayPayment, setIsLoading] = useState(false);
  const [{ isReadyToPay, userHasGPayStoredCard }, setReadiness] = useState<Readiness>({});
  useEffect(() => {
    const subscription = checkReadiness().subscribe(setReadiness);
    return () => subscription.unsubscribe();
  }, []);

  const checkGooglePayAvailability = useCallback((): Observable<boolean | undefined> => {
    if (phoneOS !== 'android') return of(false);
    return LaunchDarklyService.retrieveFlag$(LaunchDarklyFlags.EnableGooglePay, false).pipe(
      map((isEnabled) => isEnabled && isReadyToPay),
    );
  }, [isReadyToPay]);

  const purchase = useCallback(
    ({ isUserLogged, defaultUserEmail, ...cart }: WalletPurchase): Observable<string> => {
      const amount = getAmountToPay(cart);
      return showSheet(amount, isUserLogged).pipe(
        switchMap(({ token, email, cardInfo }) => {
          const { cardNetwork, cardDetails, billingAddress }: GooglePayCardInfo = JSON.parse(cardInfo);
          return placeOrder({
            type: 'google pay',
            orderId: cart.order.orderId,
            amount,
            readBillingAddress: () => readBillingAddress(billingAddress, email || defaultUserEmail),
            InvalidBillingAddressError: GooglePayInvalidBillingAddressError,
            addPayment: (addressId) =>
              APIClient.checkout.addGooglePayPayment({ addressId, token, amount, cardNetwork, cardDetails }),
          });
        }),
        manageIsLoadingFlag(setIsLoading),
      );
    },
    [placeOrder],
  );
  return { isReadyToPay, userHasGPayStoredCard, isLoadingGPayPayment, checkGooglePayAvailability, purchase };
}

const getNetworks = () =>
  getSupportedNetworks().pipe(map((networks) => networks.map((network) => network.toUpperCase())));

function checkReadiness(): Observable<Readiness> {
  if (phoneOS !== 'android') return of(notReady);
  return getNetworks().pipe(
    switchMap((networks) => {
      googlePay.setEnvironment(
        buildConfig('GOOGLE_PAY_ENVIRONMENT') === 'production' ? 'production' : 'test',
      );
      const queryGooglePay = (isStoredCardRequired: boolean) =>
        defer(() => googlePay.isReadyToPay(networks, allowedCardAuthMethods, isStoredCardRequired, false));
      return forkJoin({ isReadyToPay: queryGooglePay(false), userHasGPayStoredCard: queryGooglePay(true) });
    }),
    catchError((error) => {
      logger.warn('An error occurred during GooglePay.isReadyToPay request', error);
      return of(notReady);
    }),
  );
}

const showSheet = (amount: number, isUserLogged: boolean) =>
  getNetworks().pipe(
    switchMap((networks) => googlePay.requestPayment(buildRequest(amount, isUserLogged, networks))),
    catchError((error) => {
      throw error?.code === 'PAYMENT_RESULT_CANCELED' ? new GooglePayAbortError() : error;
    }),
  );

const buildRequest = (amount: number, isUserLogged: boolean, networks: string[]): GooglePayRequest => ({
  emailRequired: !isUserLogged,
  cardPaymentMethod: {
    tokenizationSpecification: {
      type: 'PAYMENT_GATEWAY',
      gateway: 'cybersource',
      gatewayMerchantId: buildConfig('CYBERSOURCE_MERCHANT_ID'),
    },
    billingAddressRequired: true,
    billingAddressParameters: { phoneNumberRequired: true, format: 'FULL' },
    allowedCardNetworks: networks,
    allowedCardAuthMethods,
  },
  transaction: { totalPrice: amount.toFixed(2), totalPriceStatus: 'FINAL', currencyCode: 'USD' },
  merchantName,
});

function readBillingAddress(address: GooglePayCardInfo['billingAddress'], email?: string): AddressToSave {
  if (!address) throw new Error('Billing Address should have been provided by Google Pay');
  const state = toStateCode(address.administrativeArea);
  if (!state) throw new GooglePayInvalidBillingAddressStateError();
  const names = address.name?.trim().split(' ') ?? [];
  return {
    ...initialAddress,
    firstName: names[0] ?? '',
    lastName: names.at(-1) ?? '',
    addressLine1: address.address1 ?? '',
    addressLine2: address.address2 ?? '',
    city: address.locality ?? '',
    state,
    country: address.countryCode,
    zipCode: address.postalCode,
    email1: email,
    phone1: toPhoneDigits(address.phoneNumber),
  };
}
