import type { Address } from '@client/contract/customer/address';
import { isRefusal } from '@client/core/streams/isRefusal';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { map, type Observable, of, switchMap, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useHoldPriceChanges } from '@/core/api/usePriceChanges';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getUserAddresses } from '@/core/store/addresses';
import { getShippingAddress } from '@/core/store/checkout';
import type { RootState } from '@/core/store/RootState';
import { useActions } from '@/core/store/useActions';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { extractErrorMessage } from '@/core/texts/extractErrorMessage';
import { saveOrReplaceAddress } from '@/core/thunks/addressesActions';
import { CartService } from '@/core/thunks/CartService';
import { getShippingAddressCandidate } from '@/features/fulfillment/common/deliveryAddressUtils';
import { EmptyGiftCardError, emptyGiftCardMessage, type GiftCardValues } from './giftCardUtils';

const actions = { saveOrReplaceAddress };

const getKnownAddress = (state: RootState) =>
  getShippingAddress(state) ?? getShippingAddressCandidate(getUserAddresses(state));

/**
 * Applies a gift card to the order and returns to the checkout. The payment needs a billing address: one that the app
 * knows already, or else (`needsAddress`) the one that the shopper types.
 */
export function useGiftCardPayment(onFailure: () => void) {
  const { onGiftCardPaymentSuccess, trackPaymentInfo, clearPaymentError } =
    useRouteParams('CheckoutGiftCardForm');
  const navigation = useNavigation();
  const store = useActions(actions);
  const knownAddress = useSelector(getKnownAddress);
  const [giftCardError, setGiftCardError] = useState<Error | undefined>(undefined);
  const [addressError, setAddressError] = useState<string>();
  const [run, isLoading] = useTask();
  useHoldPriceChanges(isLoading);

  /**
   * The server may hold a payment whose response was lost. The checkout can't show it, so it is deleted before the next
   * try, or by the checkout.
   */
  const isUnconfirmed = useRef<boolean>(false);
  const hasClosed = useRef<boolean>(false);
  const resetIfUnconfirmed = () => {
    if (hasClosed.current && isUnconfirmed.current) CartService.reset();
  };

  // Covers every way out, the iPhone's swipe included.
  const leave = useStableCallback(() => {
    clearPaymentError();
    hasClosed.current = true;
    resetIfUnconfirmed();
  });
  useEffect(() => navigation.addListener('beforeRemove', leave), [navigation]);

  // A guest can sign in from here. On return, the checkout would start over and delete the gift card.
  useEffect(() => {
    const subscription = APIClient.auth.identityDiff$.subscribe(([before, after]) => {
      if (before?.userId !== after?.userId) CartService.reset();
    });
    return () => subscription.unsubscribe();
  }, []);

  const saveAddress = (address: Address) =>
    store.saveOrReplaceAddress(address).pipe(
      map((saved: Address | undefined) => {
        if (!saved) throw new Error('Payment address could not be resolved');
        return saved;
      }),
      tap({ error: (error) => setAddressError(extractErrorMessage(error)) }),
    );
  const pay = ({ cardNumber, pin }: GiftCardValues, typedAddress: Address) =>
    APIClient.giftCard.checkBalance({ cardNumber, pin }).pipe(
      switchMap(({ balance }) => {
        if (balance === 0) throw new EmptyGiftCardError(emptyGiftCardMessage);
        return knownAddress ? of(knownAddress) : saveAddress(typedAddress);
      }),
      switchMap((address) => addPayment(cardNumber, pin, address)),
    );
  const addPayment = (giftCardNumber: string, giftCardPin: string, address: Address) => {
    const { addressId } = address;
    const takeBack$: Observable<unknown> = isUnconfirmed.current
      ? APIClient.checkout.deletePaymentInstructions().pipe(
          tap(() => {
            isUnconfirmed.current = false;
          }),
        )
      : of(undefined);
    const payment$ = takeBack$.pipe(
      switchMap(() => APIClient.checkout.addGiftCardPayment({ addressId, giftCardNumber, giftCardPin })),
      tap({
        next: ({ paymentInstruction }) => {
          trackPaymentInfo('gift card', paymentInstruction.amount);
          AnalyticsService.trackGAEvent({
            category: EventCategory.CartAndCheckout,
            action: 'apply gift card',
            label: 'gift card',
          });
          onGiftCardPaymentSuccess(paymentInstruction, address);
        },
        error: (error) => {
          if (isRefusal(error)) return;
          isUnconfirmed.current = true;
          resetIfUnconfirmed();
        },
      }),
    );
    // The checkout reloads the cart for the new payment.
    return CartService.change(payment$, false);
  };

  const clearGiftCardError = () => setGiftCardError(undefined);
  const apply = (card: GiftCardValues, typedAddress: Address) => {
    Keyboard.dismiss();
    clearGiftCardError();
    setAddressError(undefined);
    clearPaymentError();
    run(() => pay(card, typedAddress), {
      complete: () => {
        if (navigation.isFocused()) navigation.goBack();
      },
      error: (error) => {
        logger.error('Error adding a gift card', error);
        setGiftCardError(error);
        onFailure();
      },
    });
  };
  return { apply, isLoading, needsAddress: !knownAddress, giftCardError, addressError, clearGiftCardError };
}
