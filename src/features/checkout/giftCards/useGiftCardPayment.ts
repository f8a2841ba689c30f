import type { Address } from '@client/contract/customer/address';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { map, of, switchMap, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getUserAddresses } from '@/core/store/addresses';
import { getShippingAddress } from '@/core/store/checkout';
import type { RootState } from '@/core/store/RootState';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { extractErrorMessage } from '@/core/texts/extractErrorMessage';
import { saveOrReplaceAddress } from '@/core/thunks/addressesActions';
import { CartService } from '@/core/thunks/CartService';
import { getShippingAddressCandidate } from '@/features/fulfillment/common/deliveryAddressUtils';
import { resetIfLost } from '../common/resetIfLost';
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

  // Covers every way out, the iPhone's swipe included.
  useEffect(() => navigation.addListener('beforeRemove', clearPaymentError), [navigation, clearPaymentError]);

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
    const request = { addressId: address.addressId, giftCardNumber, giftCardPin };
    const payment$ = APIClient.checkout.addGiftCardPayment(request).pipe(
      tap(({ paymentInstruction }) => {
        trackPaymentInfo('gift card', paymentInstruction.amount);
        AnalyticsService.trackGAEvent({
          category: EventCategory.CartAndCheckout,
          action: 'apply gift card',
          label: 'gift card',
        });
        onGiftCardPaymentSuccess(paymentInstruction, address);
      }),
      resetIfLost(),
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
