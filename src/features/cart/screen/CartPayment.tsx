import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useEmailIsAlreadyRegistered } from '@/features/checkout/addresses/useEmailIsAlreadyRegistered';
import { CheckoutPaymentSection } from '@/features/checkout/payment/CheckoutPaymentSection';
import { scale } from '@/ui/base/scale';
import { CheckboxWithLabel } from '@/ui/controls/CheckboxWithLabel';
import type { Checkout } from './useCheckout';

/** The payment section, and a guest's choice to create an account. */
export function CartPayment({ checkout }: { checkout: Checkout }) {
  const { session, state, cart, status, storedPayments, isRegistered } = checkout;
  const isEmailAlreadyRegistered = useEmailIsAlreadyRegistered(status.checkoutEmailAddress?.email1);
  const { setCvcLength, setIsCvcValid } = useMemo(
    () => ({
      setCvcLength: (cvcLength: number) => session.state.set({ cvcLength }),
      setIsCvcValid: (isCvcValid: boolean) => session.state.set({ isCvcValid }),
    }),
    [session],
  );

  return (
    <>
      {cart.order && (
        <CheckoutPaymentSection
          order={cart.order}
          hasRestrictedItems={cart.hasRestrictedItems}
          hasHomeShippedItems={cart.hasHomeShippedItems}
          hasSameDayDeliveryItems={cart.hasSameDayDeliveryItems}
          isCheckoutLoading={status.isCheckoutLoading}
          giftCardDisabled={!status.isReadyForPayment}
          paymentOptionsDisabled={status.paymentOptionsDisabled}
          highlightMissingInformation={status.isReadyForPayment}
          onUpdateInitiated={session.guardPaymentChange}
          selectPaymentOption={session.selectPaymentOption}
          onGiftCardPaymentChange={session.onGiftCardPaymentChange}
          clearPaymentError={session.clearPaymentError}
          trackPaymentInfo={session.trackPaymentInfo}
          selectedPaymentOption={state.selectedPaymentOption}
          checkoutPaymentErrorType={state.paymentErrorType}
          giftCardPayment={state.giftCardPayment}
          payPalInfo={state.payPalInfo}
          shouldReloadPayPal={state.shouldReloadPayPal}
          typedCard={session.typedCard}
          newCard={state.isPaymentValid ? state.localCreditCardPayment : undefined}
          acceptCard={session.acceptCard}
          enableStoredPayments={storedPayments.enableStoredPayments}
          storedPaymentsLoaded={storedPayments.storedPaymentsLoaded}
          refetchWalletCards={storedPayments.refetchWalletCards}
          setIsCvcValid={setIsCvcValid}
          cvcProps={{ cvcField: checkout.cvcField, cvcLength: state.cvcLength, setCvcLength }}
        />
      )}
      {!isRegistered && !isEmailAlreadyRegistered && state.selectedPaymentOption !== 'paypal' && (
        <CheckboxWithLabel
          text="Create an account for faster checkout and to receive deals and offers."
          selected={state.createAccountSelected}
          onPress={() => session.state.set({ createAccountSelected: !state.createAccountSelected })}
          containerStyle={styles.account}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  account: { marginHorizontal: scale(16), marginTop: scale(16), paddingBottom: 0 },
});
