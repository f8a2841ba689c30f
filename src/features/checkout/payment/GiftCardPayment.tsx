import { NotFoundError } from '@client/contract/errors/typedErrors';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { Icon } from '@/ui/controls/Icon';
import { CreditCard, CreditCardDisabled } from '@/ui/icons/cardIcons';
import { CheckoutAddButton } from '../addresses/CheckoutAddButton';
import { PaymentDeletionReason } from '../common/checkoutTypes';
import { GiftCardPaymentSummary } from './GiftCardPaymentSummary';
import type { CheckoutPaymentSectionProps } from './paymentSectionProps';
import { cardIconSize, paymentStyles } from './paymentStyles';

type GiftCardPaymentProps = {
  checkout: CheckoutPaymentSectionProps;
  isPayPalApproved: boolean;
  isHighlighted: boolean;
};

/** The applied gift card, or the button that adds one. */
export function GiftCardPayment({ checkout, isPayPalApproved, isHighlighted }: GiftCardPaymentProps) {
  const { giftCardPayment, giftCardDisabled, onUpdateInitiated } = checkout;
  // These are called later, by the form or after a request, when the host has rendered again.
  const clearPaymentError = useStableCallback(checkout.clearPaymentError);
  const trackPaymentInfo = useStableCallback(checkout.trackPaymentInfo);
  const onChange = useStableCallback(checkout.onGiftCardPaymentChange);
  const [run, isRemoving] = useTask();

  const openForm = () =>
    NavigationService.navigate(
      Routes.CheckoutGiftCardForm({
        clearPaymentError,
        trackPaymentInfo,
        onGiftCardPaymentSuccess: onChange,
      }),
    );
  const remove = (id: string) => {
    const hasCard = checkout.selectedPaymentOption === 'credit card' && checkout.isPaymentValid;
    // The other payment would no longer cover the order. The gate deletes both.
    if (hasCard || isPayPalApproved)
      return onUpdateInitiated(clearPaymentError, PaymentDeletionReason.UpdatingPrerequisites);
    run(() => APIClient.checkout.deletePaymentInstruction(id), {
      next: () => onChange(),
      error: (error) => {
        // An earlier try has removed it, and its response was lost.
        if (error instanceof NotFoundError) onChange();
        else logger.warn('Could not remove the gift card', error);
      },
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
