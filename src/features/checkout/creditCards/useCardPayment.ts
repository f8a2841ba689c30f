import type { NewPaymentInstruction, Payment } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { InvalidCouponError } from '@client/contract/errors/typedErrors';
import { useState } from 'react';
import { defer, type Observable, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useActions } from '@/core/store/useActions';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { extractErrorMessage } from '@/core/texts/extractErrorMessage';
import { CartService } from '@/core/thunks/CartService';
import { deleteWalletCard, saveWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import type { CheckoutOrder, PaymentOptionType } from '../common/checkoutTypes';
import { PaymentErrorType } from '../common/paymentHelpers';
import { resetIfLost } from '../common/resetIfLost';
import type { AcceptedCard } from '../payment/paymentSectionProps';
import type { CardBilling } from './useCardBilling';
import { toCardToSave, trackWalletEvent } from './walletCards';

const actions = { deleteWalletCard, saveWalletCard };

export type CardPaymentProps = {
  order: CheckoutOrder;
  /** The card is a payment of the cart now. */
  onAccepted: (card: AcceptedCard, isSameAsShipping: boolean) => void;
  trackPaymentInfo: (paymentType: PaymentOptionType, amount: number) => void;
  refetchWalletCards: () => void;
  onClose: () => void;
};

type TypedCard = { payment: Payment; nickName: string };

/** Makes a typed card a payment of the cart. `onErrorShown` is called when an error box appears. */
export function useCardPayment(checkout: CardPaymentProps, billing: CardBilling, onErrorShown: () => void) {
  const store = useActions(actions);
  const isInFront = useFocusCheck();
  const [run, isSubmitting] = useTask();
  const [paymentErrorType, setPaymentErrorType] = useState<PaymentErrorType>();

  const showAddressError = (error: unknown) => {
    billing.setError(extractErrorMessage(error));
    onErrorShown();
  };

  const showPaymentError = (error: unknown) => {
    if (error instanceof InvalidCouponError) {
      ToastService.showErrorToast(error.message);
      if (isInFront()) NavigationService.navigate(Routes.CartCheckout());
    } else {
      setPaymentErrorType(PaymentErrorType.GenericCreditCardError);
      onErrorShown();
    }
  };

  const addCardPayment = (
    { payment, nickName }: TypedCard,
    billingAddress: Address,
    saveCard: boolean,
  ): Observable<unknown> => {
    const { order } = checkout;
    const amount = order.balanceDue;
    const onAdded = ({ paymentInstruction, saveSuccess }: NewPaymentInstruction) => {
      checkout.trackPaymentInfo('credit card', amount);
      if (saveCard && !saveSuccess) {
        ToastService.showErrorToast('There was a problem saving your payment!');
        logger.info('Failed to save payment');
      }
      const paymentInstructionId = paymentInstruction.id;
      // Before the wallet is reloaded: `useLastSavedCreditCard` ties the new card to the current payment.
      const card = { payment, billingAddress, paymentInstructionId, order };
      checkout.onAccepted(card, billing.isSameAsShipping);
      if (saveCard) checkout.refetchWalletCards();
    };
    const { addressId } = billingAddress;
    const hasGiftCard = amount < order.total;
    const payment$ = defer(() =>
      APIClient.checkout.addCreditCardPayment({ payment, addressId, amount, saveCard, nickName }),
    );
    return CartService.change(
      payment$.pipe(tap(onAdded), resetIfLost(hasGiftCard ? 'Please add your gift card again.' : undefined)),
      false,
    );
  };

  const submitCardPayment = (card: TypedCard, saveCard: boolean) =>
    run(
      () => {
        setPaymentErrorType(undefined);
        billing.setError(undefined);
        trackWalletEvent('save', `save payment: ${saveCard}`);
        return billing.resolveBillingAddress().pipe(
          tap({ error: showAddressError }),
          switchMap((address) =>
            addCardPayment(card, address, saveCard).pipe(tap({ error: showPaymentError })),
          ),
        );
      },
      { complete: checkout.onClose, error: (error) => logger.error('Could not add the card payment', error) },
    );

  const replaceWalletCardAndPay = (card: TypedCard, walletCardId: string) => {
    const address = billing.getAddress();
    // Without an address the replacement could not be saved. This leaves the old card and shows the address error.
    if (!address) return submitCardPayment(card, false);
    run(
      () => {
        trackWalletEvent('replace', `replaced payment: ${walletCardId}`);
        trackWalletEvent('save', 'save payment: true');
        const saveCard = () => store.saveWalletCard(toCardToSave(card.payment, card.nickName, address));
        // In one go, or leaving would cost the old card without saving the new one.
        const replacement$ = store.deleteWalletCard(walletCardId).pipe(switchMap(saveCard));
        return toItsEnd(replacement$);
      },
      {
        complete: () => submitCardPayment(card, false),
        error: (error) => {
          ToastService.showErrorToast(error);
          logger.error('Error replacing wallet card', error);
        },
      },
    );
  };

  return { submitCardPayment, replaceWalletCardAndPay, isSubmitting, paymentErrorType };
}
