import type { NewPaymentInstruction, Payment } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { InvalidCouponError } from '@client/contract/errors/typedErrors';
import { useState } from 'react';
import { defer, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useHoldPriceChanges } from '@/core/api/usePriceChanges';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { extractErrorMessage } from '@/core/texts/extractErrorMessage';
import { deleteWalletCard, saveWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import type { CheckoutOrder, PaymentOptionType } from '../common/checkoutTypes';
import { PaymentErrorType } from '../common/paymentHelpers';
import type { CardBilling } from './useCardBilling';
import { toCardToSave, trackWalletEvent } from './walletCards';

const actions = { deleteWalletCard, saveWalletCard };

export type CardPaymentProps = {
  order: Pick<CheckoutOrder, 'orderId' | 'balanceDue'> | undefined;
  setBillingAddress: (address: Address) => void;
  setSavedShouldUseShippingAddress: (isSameAsShipping: boolean) => void;
  setCcPaymentInstructionId: (id: string) => void;
  /** The card is a payment of the cart now. The caller hides the modal. */
  onCreditCardPaymentSuccess: () => void;
  trackPaymentInfo: (paymentType: PaymentOptionType, amount: number) => void;
  refetchWalletCards: () => void;
};

type TypedCard = { payment: Payment; nickName: string };

/** Makes a typed card a payment of the cart. `onErrorShown` is called when an error box appears. */
export function useCardPayment(checkout: CardPaymentProps, billing: CardBilling, onErrorShown: () => void) {
  const { order } = checkout;
  const store = useActions(actions);
  const [run, isSubmitting] = useTask();
  useHoldPriceChanges(isSubmitting);
  const [paymentErrorType, setPaymentErrorType] = useState<PaymentErrorType>();

  const showAddressError = (error: unknown) => {
    billing.setError(extractErrorMessage(error));
    onErrorShown();
  };

  const showPaymentError = (error: unknown) => {
    if (error instanceof InvalidCouponError) {
      ToastService.showErrorToast(error.message);
      NavigationService.navigate(Routes.CartCheckout());
    } else {
      setPaymentErrorType(PaymentErrorType.GenericCreditCardError);
      onErrorShown();
    }
  };

  const addCardPayment = (
    { payment, nickName }: TypedCard,
    amount: number,
    address: Address,
    saveCard: boolean,
  ) => {
    const onAdded = ({ paymentInstruction, saveSuccess }: NewPaymentInstruction) => {
      checkout.trackPaymentInfo('credit card', amount);
      if (saveCard && !saveSuccess) {
        ToastService.showErrorToast('There was a problem saving your payment!');
        logger.info('Failed to save payment');
      }
      // Before the wallet is reloaded: `useLastSavedCreditCard` ties the new card to the current payment.
      checkout.setCcPaymentInstructionId(paymentInstruction.id);
      checkout.setSavedShouldUseShippingAddress(billing.isSameAsShipping);
      checkout.setBillingAddress(address);
      if (saveCard) checkout.refetchWalletCards();
    };
    return defer(() =>
      APIClient.checkout.addCreditCardPayment({
        payment,
        addressId: address.addressId,
        amount,
        saveCard,
        nickName,
      }),
    ).pipe(tap({ next: onAdded, error: showPaymentError }));
  };

  const submitCardPayment = (card: TypedCard, saveCard: boolean) => {
    if (!order) return logger.warn('A Credit Card payment was initiated without providing an order');
    run(
      () => {
        setPaymentErrorType(undefined);
        billing.setError(undefined);
        trackWalletEvent('save', `save payment: ${saveCard}`);
        return billing.resolveBillingAddress().pipe(
          tap({ error: showAddressError }),
          switchMap((address) => addCardPayment(card, order.balanceDue, address, saveCard)),
        );
      },
      {
        complete: checkout.onCreditCardPaymentSuccess,
        error: (error) => logger.error('Could not add the card payment', error),
      },
    );
  };

  const replaceWalletCardAndPay = (card: TypedCard, walletCardId: string) => {
    const address = billing.getAddress();
    // Without an address the replacement could not be saved. This leaves the old card and shows the address error.
    if (!address) return submitCardPayment(card, false);
    run(
      () => {
        trackWalletEvent('replace', `replaced payment: ${walletCardId}`);
        trackWalletEvent('save', 'save payment: true');
        return store
          .deleteWalletCard(walletCardId)
          .pipe(switchMap(() => store.saveWalletCard(toCardToSave(card.payment, card.nickName, address))));
      },
      {
        complete: () => {
          submitCardPayment(card, false);
          checkout.refetchWalletCards();
        },
        error: (error) => {
          ToastService.showErrorToast(error);
          logger.error('Error replacing wallet card', error);
          // The old card may be deleted by now.
          checkout.refetchWalletCards();
        },
      },
    );
  };

  return { submitCardPayment, replaceWalletCardAndPay, isSubmitting, paymentErrorType };
}
