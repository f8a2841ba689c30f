import type { NewPaymentInstruction, Payment } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { HttpError } from '@client/contract/errors/HttpError';
import { InvalidCouponError } from '@client/contract/errors/typedErrors';
import { isRefusal } from '@client/core/streams/isRefusal';
import { CreditCardError } from '@client/services/commerce/CreditCardError';
import { useState } from 'react';
import { defer, type Observable, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useHoldPriceChanges } from '@/core/api/usePriceChanges';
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
import type { PaymentOptionType } from '../common/checkoutTypes';
import { PaymentErrorType } from '../common/paymentHelpers';
import type { AcceptedCard, NewCardProps } from '../payment/paymentSectionProps';
import type { CardBilling } from './useCardBilling';
import { toCardToSave, trackWalletEvent } from './walletCards';

const actions = { deleteWalletCard, saveWalletCard };

export type CardPaymentProps = Pick<NewCardProps, 'prepareCardPayment' | 'onPaymentLost'> & {
  /** The card is a payment of the cart now. The caller closes the modal. */
  onAccepted: (card: AcceptedCard, isSameAsShipping: boolean) => void;
  trackPaymentInfo: (paymentType: PaymentOptionType, amount: number) => void;
  refetchWalletCards: () => void;
};

type TypedCard = { payment: Payment; nickName: string };

/** The card gateway, which comes first, reports its failures in its own ways. They leave the cart as it was. */
const mayHavePaid = (failure: unknown) =>
  !isRefusal(failure) && !(failure instanceof CreditCardError) && !(failure instanceof HttpError);

/** Makes a typed card a payment of the cart. `onErrorShown` is called when an error box appears. */
export function useCardPayment(checkout: CardPaymentProps, billing: CardBilling, onErrorShown: () => void) {
  const store = useActions(actions);
  const isInFront = useFocusCheck();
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
      if (isInFront()) NavigationService.navigate(Routes.CartCheckout());
    } else {
      setPaymentErrorType(PaymentErrorType.GenericCreditCardError);
      onErrorShown();
    }
  };

  const addCardPayment = (
    { payment, nickName }: TypedCard,
    amount: number,
    billingAddress: Address,
    saveCard: boolean,
  ): Observable<unknown> => {
    const onAdded = ({ paymentInstruction, saveSuccess }: NewPaymentInstruction) => {
      checkout.trackPaymentInfo('credit card', amount);
      if (saveCard && !saveSuccess) {
        ToastService.showErrorToast('There was a problem saving your payment!');
        logger.info('Failed to save payment');
      }
      const paymentInstructionId = paymentInstruction.id;
      // Before the wallet is reloaded: `useLastSavedCreditCard` ties the new card to the current payment.
      checkout.onAccepted({ payment, billingAddress, paymentInstructionId }, billing.isSameAsShipping);
      if (saveCard) checkout.refetchWalletCards();
    };
    const { addressId } = billingAddress;
    const payment$ = defer(() =>
      APIClient.checkout.addCreditCardPayment({ payment, addressId, amount, saveCard, nickName }),
    );
    const onFailed = (error: unknown) => {
      if (mayHavePaid(error)) checkout.onPaymentLost();
    };
    return CartService.change(payment$.pipe(tap({ next: onAdded, error: onFailed })), false);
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
            checkout.prepareCardPayment().pipe(
              switchMap((amount) => addCardPayment(card, amount, address, saveCard)),
              tap({ error: showPaymentError }),
            ),
          ),
        );
      },
      { error: (error) => logger.error('Could not add the card payment', error) },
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
        return toItsEnd(replacement$, { onUnheardError: ToastService.showErrorToast });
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
