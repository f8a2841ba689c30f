import type { Payment } from '@client/contract/commerce/payment';
import { useRef, useState } from 'react';
import { ActivityIndicator, Keyboard, type ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { initialCreditCardPayment } from '@/core/store/checkout';
import { getIsLoadingWalletCards, getWalletCards } from '@/core/store/wallet';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { zIndex } from '@/ui/base/scale';
import { CheckboxWithLabel } from '@/ui/controls/CheckboxWithLabel';
import { FooterButton } from '@/ui/controls/FooterButton';
import { FullScreenModal } from '@/ui/modals/FullScreenModal';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { getAlreadyExistingCard } from '@/ui/validation/cardUtils';
import type { PaymentOptionType } from '../common/checkoutTypes';
import { PaymentError } from '../payment/PaymentError';
import type { NewCardProps } from '../payment/paymentSectionProps';
import { CardBillingSection } from './CardBillingSection';
import { cardLayoutStyle, cardStyles } from './CardModalStyles';
import { NicknameField } from './NicknameField';
import { PaymentForm } from './PaymentForm';
import { SavedCreditCardsList } from './SavedCreditCardsList';
import { type CardBillingProps, useCardBilling } from './useCardBilling';
import { type CardPaymentProps, useCardPayment } from './useCardPayment';
import { askToReplaceCard, MAXIMUM_WALLET_CARDS_COUNT } from './walletCards';

const title = 'Enter Payment Card';

type Props = CardBillingProps &
  CardPaymentProps &
  Pick<NewCardProps, 'typedCard'> & {
    /** Lists the wallet's cards and offers to save the new one. */
    enableStoredPayments: boolean;
    selectPaymentType: (type: PaymentOptionType) => void;
  };

/** Adds a new card to the cart as its payment, or chooses a stored one. It shows while it is mounted. */
export function CreditCardModal(props: Props) {
  const { enableStoredPayments, typedCard, onClose } = props;
  const cards = useSelector(getWalletCards);
  const isLoadingWallet = useSelector(getIsLoadingWalletCards);
  const body = useRef<ScrollView>(null);
  // The error boxes come after the stored cards, which can fill a small screen.
  const listHeight = useRef(0);
  const scrollToErrors = () => body.current?.scrollTo({ y: listHeight.current, animated: true });
  const billing = useCardBilling(props);
  const { submitCardPayment, replaceWalletCardAndPay, isSubmitting, paymentErrorType } = useCardPayment(
    props,
    billing,
    scrollToErrors,
  );
  const isLoading = isSubmitting || isLoadingWallet;

  const [isSaveTicked, setIsSaveTicked] = useState(false);
  const [nickName, setNickName] = useState('');
  const canSave = enableStoredPayments && cards.length < MAXIMUM_WALLET_CARDS_COUNT;
  const saveCard = canSave && isSaveTicked;

  const [startPayment] = useState(typedCard.current);
  const [isCardValid, setIsCardValid] = useState(false);
  const selectPaymentType = useStableCallback(props.selectPaymentType);
  const setPayment = useStableCallback((payment: Payment, isValid: boolean) => {
    typedCard.current = payment;
    setIsCardValid(isValid);
  });
  const closeWithStoredCard = useStableCallback(() => {
    typedCard.current = initialCreditCardPayment;
    onClose();
  });

  const addCard = () => {
    const card = { payment: typedCard.current, nickName };
    Keyboard.dismiss();
    AnalyticsService.trackGAEvent({
      category: EventCategory.CartAndCheckout,
      action: 'payment step',
      label: 'next',
    });
    const storedCard = saveCard && getAlreadyExistingCard(cards, card.payment);
    if (!storedCard) return submitCardPayment(card, saveCard);
    askToReplaceCard({
      onKeep: () => submitCardPayment(card, false),
      onReplace: () => replaceWalletCardAndPay(card, storedCard.digitalWalletId),
    });
  };

  // The server may add the payment even if the modal closes before the response arrives.
  const goBack = () => {
    if (!isSubmitting) onClose();
  };

  return (
    <FullScreenModal isVisible accessibilityLabel={title} onBackButtonPress={goBack}>
      <ScreenLayout
        ref={body}
        withScrollView
        style={cardLayoutStyle}
        header={<CustomHeader title={title} centerTitle onBackButtonPress={goBack} />}
        footer={
          <FooterButton
            label="Add Card"
            onPress={addCard}
            isLoading={isLoading}
            disabled={!isCardValid || !billing.isValid || isLoading}
          />
        }
        popup={isLoading && <BusyOverlay />}
      >
        {enableStoredPayments && (
          <View
            onLayout={({ nativeEvent }) => {
              listHeight.current = nativeEvent.layout.height;
            }}
          >
            <SavedCreditCardsList
              cards={cards}
              selectPaymentType={selectPaymentType}
              onSelectCard={closeWithStoredCard}
            />
          </View>
        )}
        <ScaledText accessibilityRole="header" style={cardStyles.heading}>
          Add new Credit or Debit card
        </ScaledText>
        {paymentErrorType && <PaymentError paymentErrorType={paymentErrorType} style={cardStyles.error} />}
        {billing.error && <ErrorPlaceholder errorMessage={billing.error} style={cardStyles.error} />}
        <PaymentForm payment={startPayment} setPayment={setPayment} focusFirst={cards.length === 0} />
        {canSave && (
          <CheckboxWithLabel
            text="Save Payment Card to Your Account"
            selected={isSaveTicked}
            onPress={() => {
              if (!isSaveTicked) setNickName('');
              setIsSaveTicked(!isSaveTicked);
            }}
            containerStyle={cardStyles.checkbox}
          />
        )}
        {saveCard && <NicknameField value={nickName} onChange={setNickName} />}
        <CardBillingSection
          billing={billing}
          isOrderShippable={props.isOrderShippable}
          summarizedAddress={enableStoredPayments ? props.shippingAddress : undefined}
          isSubmitting={isSubmitting}
          closeModal={onClose}
        />
      </ScreenLayout>
    </FullScreenModal>
  );
}

/**
 * Covers the modal and takes its touches. `Loading` would be a second native modal, still open when a payment closes
 * this one, and iOS then dismisses the wrong one.
 */
function BusyOverlay() {
  return (
    <View accessibilityViewIsModal style={styles.overlay}>
      <ActivityIndicator accessibilityLabel="Loading" size="large" color={palette.darkGray} />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    position: 'absolute',
    inset: 0,
    zIndex: zIndex.screenHeader + 1,
    justifyContent: 'center',
    backgroundColor: palette.semiTransparent,
  },
});
