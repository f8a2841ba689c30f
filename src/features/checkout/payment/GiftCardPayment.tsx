import { doneIfGone } from '@client/core/streams/doneIfGone';
import { isRefusal } from '@client/core/streams/isRefusal';
import { tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { Icon } from '@/ui/controls/Icon';
import { CreditCard, CreditCardDisabled } from '@/ui/icons/cardIcons';
import { CheckoutAddButton } from '../addresses/CheckoutAddButton';
import { PaymentDeletionReason } from '../common/checkoutTypes';
import { GiftCardPaymentSummary } from './GiftCardPaymentSummary';
import type { CartToPay, NewCardProps, OptionChoice, PaymentReports } from './paymentSectionProps';
import { cardIconSize, paymentStyles } from './paymentStyles';

interface Props {
  checkout: CartToPay & OptionChoice & NewCardProps & PaymentReports & { giftCardDisabled: boolean };
  isPayPalApproved: boolean;
  isHighlighted: boolean;
}

/** The applied gift card, or the button that adds one. */
export function GiftCardPayment({ checkout, isPayPalApproved, isHighlighted }: Props) {
  const { giftCardPayment, giftCardDisabled, onUpdateInitiated } = checkout;
  // These are called later, by the form or after a request, when the host has rendered again.
  const clearPaymentError = useStableCallback(checkout.clearPaymentError);
  const trackPaymentInfo = useStableCallback(checkout.trackPaymentInfo);
  const onChange = useStableCallback(checkout.onGiftCardPaymentChange);
  const [run, isRemoving] = useTask();

  const isInFront = useFocusCheck();
  const openForm = () => {
    if (!isInFront()) return;
    NavigationService.navigate(
      Routes.CheckoutGiftCardForm({
        clearPaymentError,
        trackPaymentInfo,
        onGiftCardPaymentSuccess: onChange,
      }),
    );
  };
  const remove = (id: string) => {
    const hasCard = checkout.selectedPaymentOption === 'credit card' && !!checkout.newCard;
    // The other payment would no longer cover the order. The gate deletes both.
    if (hasCard || isPayPalApproved)
      return onUpdateInitiated(clearPaymentError, PaymentDeletionReason.UpdatingPrerequisites);
    const deletion$ = doneIfGone(APIClient.checkout.deletePaymentInstruction(id)).pipe(
      tap({
        next: () => onChange(),
        // It may be gone. The reset makes sure of that.
        error: (error) => {
          if (!isRefusal(error)) CartService.reset();
        },
      }),
    );
    // Both reload the cart.
    run(() => CartService.change(deletion$, false), {
      error: (error) => logger.warn('Could not remove the gift card', error),
    });
  };

  if (giftCardPayment) {
    return (
      <GiftCardPaymentSummary
        giftCardPayment={giftCardPayment}
        onGiftCardRemove={remove}
        isRemovingGiftCard={isRemoving}
      />
    );
  }
  if (isPayPalApproved) return null;
  return (
    <CheckoutAddButton
      label="Add a Gift Card"
      Icon={<Icon Image={giftCardDisabled ? CreditCardDisabled : CreditCard} {...cardIconSize} />}
      disabled={giftCardDisabled}
      hasShadow
      onPress={() => onUpdateInitiated(openForm, PaymentDeletionReason.UpdatingPrerequisites)}
      style={isHighlighted && paymentStyles.missing}
    />
  );
}
