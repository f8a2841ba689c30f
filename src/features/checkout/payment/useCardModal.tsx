import { useState } from 'react';
import { useSelector } from 'react-redux';
import { getShippingAddress } from '@/core/store/checkout';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { PaymentDeletionReason, type PaymentOptionType } from '../common/checkoutTypes';
import { CreditCardModal } from '../creditCards/CreditCardModal';
import type { CheckoutPaymentSectionProps } from './paymentSectionProps';

/** The card modal and the two ways to open it. It is mounted only while visible, so that each opening starts afresh. */
export function useCardModal(
  checkout: CheckoutPaymentSectionProps,
  chooseOption: (option: PaymentOptionType) => void,
) {
  const shippingAddress = useSelector(getShippingAddress);
  const [isVisible, setIsVisible] = useState(false);
  const [shouldUseShippingAddress, setShouldUseShippingAddress] = useState(true);

  const addCard = () => {
    setShouldUseShippingAddress(true);
    checkout.setCreditCardBillingAddress(undefined);
    setIsVisible(true);
  };
  const editCard = () =>
    checkout.onUpdateInitiated(() => setIsVisible(true), PaymentDeletionReason.UpdatingPrerequisites);
  const onCardAdded = useStableCallback(() => {
    chooseOption('credit card');
    checkout.clearPaymentError();
    setIsVisible(false);
  });

  const cardModal = isVisible && (
    <CreditCardModal
      isVisible={isVisible}
      setIsVisible={setIsVisible}
      order={checkout.order}
      isOrderShippable={checkout.hasHomeShippedItems || checkout.hasSameDayDeliveryItems}
      enableStoredPayments={checkout.enableStoredPayments}
      selectPaymentType={chooseOption}
      shippingAddress={shippingAddress}
      billingAddressId={checkout.creditCardBillingAddressId}
      setBillingAddress={checkout.setCreditCardBillingAddress}
      savedShouldUseShippingAddress={shouldUseShippingAddress}
      setSavedShouldUseShippingAddress={setShouldUseShippingAddress}
      localPayment={checkout.localCreditCardPayment}
      setLocalPayment={checkout.setLocalCreditCardPayment}
      isPaymentValid={checkout.isPaymentValid}
      setIsPaymentValid={checkout.setIsPaymentValid}
      setCcPaymentInstructionId={checkout.setCcPaymentInstructionId}
      onCreditCardPaymentSuccess={onCardAdded}
      trackPaymentInfo={checkout.trackPaymentInfo}
      refetchWalletCards={checkout.refetchWalletCards}
    />
  );
  return { cardModal, addCard, editCard };
}
