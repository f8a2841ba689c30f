import { delay, type Observable, of, switchMap, tap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { CheckoutErrorType } from '@/core/navigation/CheckoutErrorType';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { type DefaultPaymentMethod, getDefaultPaymentMethod } from '@/core/store/checkout';
import { cleanCartState } from '@/core/thunks/cartActions';
import type { CheckoutOrder } from '@/features/checkout/common/checkoutTypes';
import { getPayPalErrorType } from '@/features/checkout/common/paymentHelpers';
import type { CheckoutSession } from '../common/CheckoutSession';
import { trackCartEvent } from '../common/cartAnalytics';
import type { CheckoutState } from '../common/checkoutState';
import { reportPendingQuantities } from '../items/pendingQuantities';
import { handleOrderFailure } from './handleOrderFailure';
import { type OrderPayment, type PlacedOrder, placeOrder } from './orderPipeline';

/** How long the Apple Pay sheet takes to close, in milliseconds. */
const ON_APPLE_PAY_MODAL_CLOSE_DELAY = 1500;

/** What placing the order needs besides the session's state. */
export interface OrderContext {
  isRegistered: boolean;
  /** The default stored card, while stored payments are on. */
  storedCardId?: string;
  cvc: string;
  lastSavedCcId?: string;
  lastSavedCcPaymentInstructionId?: string;
  purchaseWith: (wallet: 'apple pay' | 'google pay', order: CheckoutOrder) => Observable<string | undefined>;
}

/** The press on the footer's button, whichever payment method it shows. */
export function submitOrder(session: CheckoutSession, context: OrderContext): void {
  // A line may show a quantity that the cart doesn't have yet. It is saved first, and the new total takes another press.
  reportPendingQuantities();
  // So does a change that is in the cart, but couldn't be loaded.
  if (session.cart.due !== 'nothing') session.catchUp();
  const { order, orderItems } = session.cart.view;
  const state = session.state.get();
  const option = state.selectedPaymentOption;
  const needsApproval = option === 'paypal' && !state.payPalInfo;
  if (!order || session.mustOrderWait()) {
    // PayPal's page has hidden its buttons by now.
    if (needsApproval) session.state.set({ shouldReloadPayPal: true });
    return;
  }
  if (hasUnseenPayment(order, state)) {
    logger.warn('The cart holds a payment that the checkout does not show');
    NavigationService.navigate(Routes.CheckoutError({ error: { type: CheckoutErrorType.CartChangeError } }));
    return;
  }

  session.clearPaymentError();
  if (needsApproval || option === 'apple pay' || option === 'google pay')
    trackCartEvent(`${option} requirements`, `checkout with ${option}`);
  if (needsApproval) {
    session.state.set({ showPayPalModal: true });
    return;
  }

  const confirm = ({ shouldCreateUserProfile, address }: PlacedOrder) =>
    session.tell(
      Routes.OrderConfirmation({ shouldCreateUserProfile, address, orderId: order.orderId, orderItems }),
    );
  const payment = choosePayment(session, order, context);
  session.state.set({ isPaymentSubmitted: true });
  const pipeline$ = placeOrder({
    order,
    payment,
    wantsAccount: !context.isRegistered && state.createAccountSelected,
    trackPaymentInfo: session.trackPaymentInfo,
  }).pipe(
    // First of all: if the app ends while the shopper is asked, the ordered items must not seem to be in the cart still.
    tap(() => session.store.dispatch(cleanCartState())),
    switchMap((placed) => offerAsDefault(session, placed.usedPaymentMethod, () => confirm(placed))),
  );
  session.runOrder(pipeline$, (error) => handleOrderFailure(session, payment.type, error));
}

/**
 * Whether less is due than the screen explains: a failed deletion has left a gift card on the cart, which the order would
 * spend without the shopper knowing.
 */
function hasUnseenPayment({ total, balanceDue }: CheckoutOrder, state: CheckoutState): boolean {
  // A new card is on the cart too, and may count as paid after a reload.
  const paidByCard = balanceDue === 0 ? (state.orderPaidByCard?.balanceDue ?? 0) : 0;
  const unexplained = total - balanceDue - (state.giftCardPayment?.amount ?? 0) - paidByCard;
  return Math.round(unexplained * 100) > 0;
}

function choosePayment(session: CheckoutSession, order: CheckoutOrder, context: OrderContext): OrderPayment {
  const state = session.state.get();
  const { selectedPaymentOption: option, payPalInfo } = state;
  if (option === 'apple pay' || option === 'google pay')
    return { type: option, purchase: () => context.purchaseWith(option, order) };
  if (option === 'paypal' && payPalInfo) {
    const onPaymentError = (error: unknown) =>
      session.state.set({ paymentErrorType: getPayPalErrorType(error) });
    return { type: 'paypal', payPalInfo, onPaymentError };
  }

  const paysByCard = !!option || order.balanceDue !== 0;
  if (paysByCard && context.storedCardId && !state.isPaymentValid) {
    const address = state.creditCardBillingAddress;
    return { type: 'stored card', cardId: context.storedCardId, cvc: context.cvc, address };
  }
  const wasSavedWithThisPayment = state.ccPaymentInstructionId === context.lastSavedCcPaymentInstructionId;
  return {
    type: 'on cart',
    savedCardId: paysByCard && wasSavedWithThisPayment ? context.lastSavedCcId : undefined,
    address: option || !state.giftCardPayment ? state.creditCardBillingAddress : state.giftCardBillingAddress,
  };
}

/** Calls `onDone` when the shopper has answered, or at once if there is nothing to offer or nobody to see it. */
function offerAsDefault(
  session: CheckoutSession,
  usedPaymentMethod: DefaultPaymentMethod | undefined,
  onDone: () => void,
): Observable<unknown> {
  const current = getDefaultPaymentMethod(session.store.getState());
  if (!usedPaymentMethod || isSameMethod(usedPaymentMethod, current)) return of(null).pipe(tap(onDone));

  const setVisible = (isVisible: boolean) =>
    session.state.set({ defaultPaymentPopup: { isVisible, usedPaymentMethod, onDismiss } });
  const onDismiss = () => {
    setVisible(false);
    onDone();
  };
  // iOS can't present a dialog while the Apple Pay sheet is closing.
  const ready$ =
    usedPaymentMethod.type === 'apple pay' ? of(null).pipe(delay(ON_APPLE_PAY_MODAL_CLOSE_DELAY)) : of(null);
  const ask = () => {
    if (!session.isInFront()) return onDone();
    setVisible(true);
    session.onClose(() => session.state.get().defaultPaymentPopup?.isVisible && onDismiss());
  };
  return ready$.pipe(tap(ask));
}

const isSameMethod = (used: DefaultPaymentMethod, current?: DefaultPaymentMethod) =>
  used.type === current?.type && (used.type !== 'credit card' || used.cardId === current.cardId);
