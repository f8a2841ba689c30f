import { useEffect, useState } from 'react';
import { catchError, type Observable, of } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useApplePay } from '../wallets/useApplePay';
import { useGooglePay } from '../wallets/useGooglePay';
import type { CartToPay } from './paymentSectionProps';

/** Each value is undefined until it is known. */
export interface WalletAvailability {
  isApplePayAvailable?: boolean;
  isGooglePayAvailable?: boolean;
  userHasGPayStoredCard?: boolean;
}

/** Which of the phone's wallets can pay for the order. */
export function useWalletAvailability({
  order,
  giftCardPayment,
  hasHomeShippedItems,
  hasSameDayDeliveryItems,
}: CartToPay): WalletAvailability {
  const { checkApplePayAvailability } = useApplePay();
  const { checkGooglePayAvailability, userHasGPayStoredCard } = useGooglePay();
  const [isApplePayAvailable, setIsApplePayAvailable] = useState<boolean>();
  const [isGooglePayAvailable, setIsGooglePayAvailable] = useState<boolean>();

  useEffect(
    () =>
      follow(
        checkApplePayAvailability(order, hasHomeShippedItems, hasSameDayDeliveryItems, giftCardPayment),
        setIsApplePayAvailable,
      ),
    [checkApplePayAvailability, order, hasHomeShippedItems, hasSameDayDeliveryItems, giftCardPayment],
  );
  useEffect(
    () => follow(checkGooglePayAvailability(), setIsGooglePayAvailable),
    [checkGooglePayAvailability],
  );
  return { isApplePayAvailable, isGooglePayAvailable, userHasGPayStoredCard };
}

function follow(
  check$: Observable<boolean | undefined>,
  onResult: (isAvailable: boolean | undefined) => void,
) {
  const subscription = check$
    .pipe(
      catchError((error) => {
        logger.warn('Could not check whether a wallet is available', error);
        return of(undefined);
      }),
    )
    .subscribe(onResult);
  return () => subscription.unsubscribe();
}
