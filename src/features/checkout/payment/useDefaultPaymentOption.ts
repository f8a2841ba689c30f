import { useEffect, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { actions, getDefaultPaymentMethod } from '@/core/store/checkout';
import { getDefaultWalletCard } from '@/core/store/wallet';
import { useStableCallback } from '@/core/streams/useStableCallback';
import type { PaymentOptionType } from '../common/checkoutTypes';
import type { CartToPay, OptionChoice, StoredCardProps } from './paymentSectionProps';
import { hasExpired } from './shownCard';
import type { WalletAvailability } from './useWalletAvailability';

/** Selects a way to pay once, as soon as it is known which ones there are. */
export function useDefaultPaymentOption(
  checkout: CartToPay & OptionChoice & StoredCardProps,
  { isGooglePayAvailable, userHasGPayStoredCard }: WalletAvailability,
) {
  const dispatch = useDispatch();
  const remembered = useSelector(getDefaultPaymentMethod)?.type;
  const defaultCard = useSelector(getDefaultWalletCard);

  const findOption = (): PaymentOptionType | undefined => {
    const hasUsableCard = !!defaultCard && !hasExpired(defaultCard);
    const isRuledOut =
      (remembered === 'credit card' && !hasUsableCard) ||
      (remembered === 'paypal' && checkout.hasSameDayDeliveryItems);
    if (remembered && !isRuledOut) return remembered;
    if (checkout.enableStoredPayments && hasUsableCard) return 'credit card';
    return isGooglePayAvailable && userHasGPayStoredCard ? 'google pay' : undefined;
  };
  const select = useStableCallback(() => {
    // A gift card may pay for everything, and a way to pay beside it could no longer be taken back.
    if (checkout.selectedPaymentOption || checkout.giftCardPayment || checkout.checkoutPaymentErrorType)
      return;
    if (remembered === 'credit card' && !defaultCard) dispatch(actions.setDefaultPaymentMethod(undefined));
    const option = findOption();
    if (option) checkout.selectPaymentOption(option);
  });

  const isKnown =
    checkout.storedPaymentsLoaded &&
    isGooglePayAvailable !== undefined &&
    userHasGPayStoredCard !== undefined;
  const hasRun = useRef<boolean>(false);
  useEffect(() => {
    if (!isKnown || hasRun.current) return;
    hasRun.current = true;
    select();
  }, [isKnown]);
}
