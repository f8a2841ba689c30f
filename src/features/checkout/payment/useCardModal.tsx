import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { getShippingAddress, initialCreditCardPayment } from '@/core/store/checkout';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { PaymentDeletionReason, type PaymentOptionType } from '../common/checkoutTypes';
import { CreditCardModal } from '../creditCards/CreditCardModal';
import type { CardBillingProps } from '../creditCards/useCardBilling';
import type {
  AcceptedCard,
  CartToPay,
  NewCardProps,
  OptionChoice,
  PaymentReports,
  StoredCardProps,
} from './paymentSectionProps';

type Billing = Pick<CardBillingProps, 'billingAddressId' | 'savedShouldUseShippingAddress'>;

const noBilling: Billing = {
  billingAddressId: undefined,
  savedShouldUseShippingAddress: true,
};

type CardModalProps = CartToPay & OptionChoice & StoredCardProps & NewCardProps & PaymentReports;

/** The card modal and the two ways to open it. It is mounted only while visible, so that each opening starts afresh. */
export function useCardModal(checkout: CardModalProps, chooseOption: (option: PaymentOptionType) => void) {
  const shippingAddress = useSelector(getShippingAddress);
  /** What the billing section starts with, while the modal is open. */
  const [billing, setBilling] = useState<Billing | undefined>(undefined);
  // Editing begins with the loss of the accepted card, which leaves only this.
  const lastBilling = useRef(noBilling);
  const { typedCard } = checkout;

  const editCard = () =>
    checkout.onUpdateInitiated(
      () => setBilling(lastBilling.current),
      PaymentDeletionReason.UpdatingPrerequisites,
    );
  const close = useStableCallback(() => setBilling(undefined));
  const accept = useStableCallback((card: AcceptedCard, isSameAsShipping: boolean) => {
    typedCard.current = initialCreditCardPayment;
    lastBilling.current = {
      billingAddressId: card.billingAddress.addressId,
      savedShouldUseShippingAddress: isSameAsShipping,
    };
    checkout.acceptCard(card);
    chooseOption('credit card');
    checkout.clearPaymentError();
  });

  const cardModal = billing && (
    <CreditCardModal
      order={checkout.order}
      typedCard={typedCard}
      isOrderShippable={checkout.hasHomeShippedItems || checkout.hasSameDayDeliveryItems}
      shippingAddress={shippingAddress}
      {...billing}
      enableStoredPayments={checkout.enableStoredPayments}
      selectPaymentType={chooseOption}
      trackPaymentInfo={checkout.trackPaymentInfo}
      refetchWalletCards={checkout.refetchWalletCards}
      onAccepted={accept}
      onClose={close}
    />
  );
  return { cardModal, addCard: () => setBilling(noBilling), editCard };
}
