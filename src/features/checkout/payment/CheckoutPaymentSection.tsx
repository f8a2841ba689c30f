import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { getDefaultWalletCard } from '@/core/store/wallet';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { CreditCard, CreditCardDisabled } from '@/ui/icons/cardIcons';
import { WarningCircleRedIcon } from '@/ui/icons/paymentIcons';
import { PayPal } from '@/ui/icons/walletMarks';
import { CheckoutAddButton } from '../addresses/CheckoutAddButton';
import { SectionTitle } from '../addresses/SectionTitle';
import type { PaymentOptionType } from '../common/checkoutTypes';
import { PaymentErrorType } from '../common/paymentHelpers';
import { CheckoutCreditCardButton } from './CheckoutCreditCardButton';
import { GiftCardPayment } from './GiftCardPayment';
import { PaymentError } from './PaymentError';
import type { CartToPay, CheckoutPaymentSectionProps, OptionChoice } from './paymentSectionProps';
import { cardIconSize, paymentStyles } from './paymentStyles';
import { SecurityCodeField } from './SecurityCodeField';
import { getShownCard, hasExpired } from './shownCard';
import { useCardModal } from './useCardModal';
import { useDefaultPaymentOption } from './useDefaultPaymentOption';
import { useSecurityCode } from './useSecurityCode';
import { useWalletAvailability } from './useWalletAvailability';
import { WalletOptions } from './WalletOptions';

/** The "Payment" block of the checkout: gift card, wallets, PayPal and card. The host places the order. */
export function CheckoutPaymentSection(checkout: CheckoutPaymentSectionProps) {
  const {
    selectedPaymentOption,
    paymentOptionsDisabled: disabled,
    highlightMissingInformation = false,
  } = checkout;
  const availability = useWalletAvailability(checkout);
  useDefaultPaymentOption(checkout, availability);
  const chooseOption = useOptionChoice(checkout);
  const { cardModal, addCard, editCard } = useCardModal(checkout, chooseOption);
  const card = getShownCard(checkout, useSelector(getDefaultWalletCard));
  const code = useSecurityCode(checkout, card?.maskedPan);

  const approvedPayPal = selectedPaymentOption === 'paypal' ? checkout.payPalInfo : undefined;
  const isCardSelected = selectedPaymentOption === 'credit card';
  const asksForCode = !!card && isCardSelected && !checkout.newCard;
  const isHighlighted = highlightMissingInformation && isPaymentMissing(checkout);
  return (
    <View>
      <SectionTitle text="Payment" />
      <View style={styles.cards}>
        <GiftCardPayment
          checkout={checkout}
          isPayPalApproved={!!approvedPayPal}
          isHighlighted={isHighlighted}
        />
        {asksForCode && code.hasExternalError && (
          <PaymentError
            paymentErrorType={PaymentErrorType.InvalidCvvError}
            withButton={false}
            Icon={WarningCircleRedIcon}
            style={paymentStyles.card}
          />
        )}
        {approvedPayPal ? (
          <ApprovedPayPal email={approvedPayPal.payPalEmail} />
        ) : (
          <View style={[paymentStyles.card, isHighlighted && paymentStyles.missing]}>
            <WalletOptions checkout={checkout} availability={availability} onSelect={chooseOption} />
            {card ? (
              <CheckoutCreditCardButton
                account={card.maskedPan}
                expirationDate={card.expirationDate}
                cardType={card.cardType}
                expired={hasExpired(card)}
                selected={isCardSelected}
                disabled={disabled}
                onSelect={() => chooseOption('credit card')}
                onEdit={editCard}
              />
            ) : (
              <CheckoutAddButton
                label="Add a Credit or Debit Card"
                Icon={<Icon Image={disabled ? CreditCardDisabled : CreditCard} {...cardIconSize} />}
                disabled={disabled}
                onPress={addCard}
                style={styles.addCard}
              />
            )}
            {asksForCode && (
              <SecurityCodeField
                {...checkout.cvcProps}
                hasExternalError={code.hasExternalError}
                isHighlighted={highlightMissingInformation && !code.isValid}
              />
            )}
          </View>
        )}
      </View>
      {cardModal}
    </View>
  );
}

/** Returns the handler for the shopper's choice, and takes back a choice of PayPal, which can't pay for same-day delivery. */
function useOptionChoice({
  selectedPaymentOption,
  selectPaymentOption,
  hasSameDayDeliveryItems,
}: OptionChoice & Pick<CartToPay, 'hasSameDayDeliveryItems'>) {
  const select = useStableCallback(selectPaymentOption);
  const isRuledOut = selectedPaymentOption === 'paypal' && hasSameDayDeliveryItems;
  useEffect(() => {
    if (isRuledOut) select(undefined);
  }, [isRuledOut]);

  return useStableCallback((option: PaymentOptionType) => {
    if (option !== selectedPaymentOption) {
      AnalyticsService.trackGAEvent({
        category: EventCategory.CartAndCheckout,
        action: 'payment type',
        label: option,
      });
    }
    // After a failed payment this is how the shopper tries the same one again.
    selectPaymentOption(option);
  });
}

function isPaymentMissing(checkout: CheckoutPaymentSectionProps) {
  const isPaidByGiftCard = !!checkout.giftCardPayment && checkout.order.balanceDue === 0;
  return !!checkout.checkoutPaymentErrorType || !(checkout.selectedPaymentOption || isPaidByGiftCard);
}

const ApprovedPayPal = ({ email = '' }: { email?: string }) => (
  <View
    accessible
    role="group"
    accessibilityLabel={`Paying with PayPal ${email}`}
    style={[paymentStyles.card, styles.payPal]}
  >
    <Icon Image={PayPal} imageWidth={scale(66)} imageHeight={scale(22)} />
    <PrivacyWrapper privacy="encrypt" containerStyle={styles.email}>
      <ScaledText numberOfLines={1} style={typography.small}>
        {email}
      </ScaledText>
    </PrivacyWrapper>
  </View>
);

const styles = StyleSheet.create({
  cards: { gap: scale(16) },
  addCard: { marginHorizontal: 0, borderWidth: 0 },
  payPal: { flexDirection: 'row', alignItems: 'center', gap: scale(12), padding: scale(16) },
  email: { flex: 1 },
});
