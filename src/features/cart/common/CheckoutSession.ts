import type { LightCart } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { isLost } from '@client/core/identity/retryRead';
import {
  BehaviorSubject,
  catchError,
  concat,
  defer,
  EMPTY,
  finalize,
  first,
  type Observable,
  type Observer,
  of,
  type Subscription,
  startWith,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { CategoryPathsByProduct } from '@/core/analytics/firebaseItems';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { calculateItemsQuantity, getItemsQuantity } from '@/core/store/cart';
import { getSelectedShipMode, initialCreditCardPayment } from '@/core/store/checkout';
import type { AppStore } from '@/core/store/RootState';
import { StateCell } from '@/core/streams/StateCell';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { CartService } from '@/core/thunks/CartService';
import { fetchShippingAddress } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';
import { PaymentDeletionReason, type PaymentOptionType } from '@/features/checkout/common/checkoutTypes';
import type { AcceptedCard } from '@/features/checkout/payment/paymentSectionProps';
import { getCheckoutError } from '../placeOrder/getCheckoutError';
import type { CartLoader } from './CartLoader';
import { trackAppliedPromotion, trackShipping } from './cartAnalytics';
import type { CartView } from './cartView';
import { getActivity, hasEnteredPayment, initialCheckoutState, noPayment } from './checkoutState';
import { PaymentGate } from './PaymentGate';

const LOCK_FAILED = 'Error occurred during lock cart';
const DELETION_FAILED = 'Error occurred while deleting payment instructions';

/** The operations and state that only the rendered screen can provide. */
interface CheckoutScreen {
  scrollToTop: () => void;
  resetCvc: () => void;
  getCategoryPaths: () => CategoryPathsByProduct;
  isFocused: () => boolean;
}

/** As long as the request for an order may take. Other steps, such as a wallet's sheet, can hang for good. */
const LONGEST_WAIT = 60_000;

/** Whether an order is on its way, of this visit to the cart or of an earlier one. */
const isOrdering$ = new BehaviorSubject(false);

/** Whether a same-day window has lapsed since the cart was loaded. The order would be refused; a reload brings the next one. */
const hasLapsedWindow = ({ orderItems }: CartView) =>
  orderItems.some(({ fulfillment }) => {
    if (fulfillment?.mode !== FulfillmentMode.SameDayDelivery) return false;
    const { expires = '', isWindowExpired } = fulfillment.options;
    return !isWindowExpired && Date.parse(expires) <= Date.now();
  });

const warnAndContinue = <Value>(message: string, fallback$: Observable<Value> = EMPTY) =>
  catchError<Value, Observable<Value>>((error) => {
    logger.warn(message, error);
    return fallback$;
  });

/** One visit to the cart screen: its state, its payments and the resets. */
export class CheckoutSession {
  readonly state = new StateCell(initialCheckoutState);
  /** What the card form shows, for as long as the user stays the same. */
  readonly typedCard = { current: initialCreditCardPayment };
  private readonly gate = new PaymentGate(this);
  readonly guardPaymentChange = this.gate.guard;
  readonly onUpdateInitiated = this.gate.guardUpdate;
  readonly closeDeletePaymentModal = this.gate.closeModal;

  constructor(
    readonly cart: CartLoader,
    readonly store: AppStore,
    readonly screen: CheckoutScreen,
    private readonly cleanup: Subscription,
  ) {}

  /** Subscribes for as long as the screen is open. */
  run<Value>(work$: Observable<Value>, observer?: Partial<Observer<Value>>): void {
    this.cleanup.add(work$.subscribe(observer));
  }

  /** Runs the callback when the screen closes, or at once if it has. */
  onClose(callback: () => void): void {
    this.cleanup.add(callback);
  }

  /**
   * Runs an order, whose outcome the shopper must learn even if a link, a notification or a maintenance page closes the
   * screen meanwhile. Only a change of user makes it fail: the next user must not see the confirmation.
   */
  runOrder(order$: Observable<unknown>, onError: (error: Error) => void): void {
    isOrdering$.next(true);
    toItsEnd(
      order$.pipe(
        this.state.during('isPlacingOrder'),
        finalize(() => isOrdering$.next(false)),
      ),
    ).subscribe({ error: onError });
  }

  isClosed = (): boolean => this.cleanup.closed;

  /** Whether the shopper sees the screen. A link can cover or close it while an order is on its way. */
  isInFront(): boolean {
    return !this.isClosed() && this.screen.isFocused();
  }

  /** Runs the first reset, and from then on handles the requests of `CartService`. */
  open(): void {
    const resets$ = CartService.reset$.pipe(
      tap(this.clearPaymentState),
      startWith(true),
      switchMap(() => this.resetCheckout()),
    );
    this.run(resets$);
    this.run(CartService.refresh$, { next: this.refresh });
    this.run(CartService.additions$, { next: this.onChangeElsewhere });
    this.run(networkIsBack$, { next: this.catchUp });
    this.run(APIClient.auth.identityDiff$, {
      next: ([before, after]) => {
        if (before?.userId === after?.userId) return;
        this.typedCard.current = initialCreditCardPayment;
        // Also behind other screens: on its form, the new user may be about to add a gift card.
        CartService.reset();
      },
    });
    this.run(CartService.isChanging$, { next: (isCartChanging) => this.state.set({ isCartChanging }) });
    // A load that ends here would have brought the tab bar's number of items.
    this.onClose(() => {
      if (this.cart.due !== 'nothing' || this.cart.state.get().isLoading) CartService.refresh();
    });
  }

  /** For a change of the cart or its prices that doesn't ask for a refresh. */
  onChangeElsewhere = (): void => {
    this.cart.requireReload();
    this.catchUp();
  };

  /** Loads what the cart has missed. For a shopper who is back: on this screen, in the app or online. */
  catchUp = (): void => {
    const { isResettingCheckout, isPlacingOrder, isPaymentSubmitted, defaultPaymentPopup } = this.state.get();
    const { due, view, state } = this.cart;
    const mustReset = isPaymentSubmitted || due === 'reset';
    const isBusy = isResettingCheckout || isPlacingOrder || (state.get().isLoading && !mustReset);
    if (isBusy || defaultPaymentPopup?.isVisible || !this.isInFront()) return;
    if (mustReset) {
      if (!isPaymentSubmitted && this.wouldLosePayment())
        ToastService.showInformativeToast('Please enter your payment again.');
      CartService.reset();
    } else if (calculateItemsQuantity(view.orderItems) !== getItemsQuantity(this.store.getState())) {
      this.clearPaymentState();
      this.run(this.startOver(defer(this.cart.recalculateLockAndGetCartSafe)));
    } else if (due === 'reload' || hasLapsedWindow(view)) {
      this.refresh();
    }
  };

  /** A press can arrive before the render that disables the button. */
  mustOrderWait(): boolean {
    return getActivity(this.state.get(), this.cart.state.get().isLoading).mustOrderWait;
  }

  /** Without it, a former cart would pass for the current one. */
  private readonly reportUnloadedCart = (error: Error): void => {
    if (this.isInFront()) ToastService.showErrorToast(error);
  };

  /** Reloads the cart in place; the entered payment stays. */
  refresh = (options: Parameters<typeof CartService.refresh>[0] = {}): void => {
    const { cart, screen, store } = this;
    this.run(options.forceLock ? cart.lockOrGetCart() : cart.recalculateLockAndGetCartSafe(), {
      next: () => {
        this.dropOutdatedCard();
        if (options.shouldTrackShippingInfo)
          trackShipping(
            cart.view,
            getSelectedShipMode(store.getState())?.displayText,
            screen.getCategoryPaths(),
          );
        if (options.promoCodeToTrack)
          trackAppliedPromotion(cart.view, options.promoCodeToTrack, screen.getCategoryPaths());
        // The server is back. Later, the reset would take a payment that has been entered by then.
        if (cart.due === 'reset' && !this.wouldLosePayment()) this.catchUp();
      },
      error: this.reportUnloadedCart,
    });
  };

  private wouldLosePayment(): boolean {
    const state = this.state.get();
    return hasEnteredPayment(state) || !!state.giftCardPayment;
  }

  /**
   * If the server keeps the payments, so does the screen, and `onFailure` runs in place of `onDone`. If it may have deleted them
   * all the same, the cart starts over.
   */
  deletePaymentsAndRelock(onDone?: () => void, onFailure?: (error: Error) => void): void {
    this.run(this.deletePayments().pipe(tap(this.clearPaymentState), switchMap(this.relock)), {
      complete: onDone,
      error: (error) => {
        logger.error(DELETION_FAILED, error);
        onFailure?.(error);
        if (isLost(error) || error instanceof NetworkUnreachableError) CartService.reset();
      },
    });
  }

  /** Locks the cart after a change of payment. A failure opens the error screen and ends the stream normally. */
  relock = (): Observable<LightCart> =>
    this.cart.recalculateLockAndGetCart().pipe(
      catchError((error) => {
        logger.warn(LOCK_FAILED, error);
        this.showCheckoutError(error);
        return EMPTY;
      }),
    );

  showCheckoutError(error: unknown): void {
    this.tell(Routes.CheckoutError({ error: getCheckoutError(error, this.cart.lockFailure) }));
  }

  /** Opens a screen that the shopper must see, if need be once a maintenance page has made way. */
  tell(target: RouteTarget): void {
    NavigationService.whenReady$.subscribe(() => NavigationService.navigate(target));
  }

  selectPaymentOption = (selectedPaymentOption: PaymentOptionType | undefined): void => {
    if (selectedPaymentOption === this.state.get().selectedPaymentOption) {
      this.clearPaymentError();
      return;
    }
    this.guardPaymentChange(
      () => this.state.set({ selectedPaymentOption }),
      PaymentDeletionReason.UpdatingPrerequisites,
    );
  };

  onGiftCardPaymentChange = (
    giftCardPayment?: PaymentInstruction,
    giftCardBillingAddress?: Address,
  ): void => {
    if (giftCardPayment && this.isClosed()) {
      // The next visit may have deleted the old payments already.
      CartService.reset();
      return;
    }
    this.state.set({
      giftCardPayment,
      giftCardBillingAddress,
      paymentErrorType: undefined,
      selectedPaymentOption: undefined,
    });
    this.run(this.relock().pipe(this.state.during('isPlacingOrder')));
  };

  acceptCard = ({ payment, billingAddress, paymentInstructionId, order }: AcceptedCard): void => {
    if (this.isClosed()) {
      CartService.reset();
      return;
    }
    this.state.set({
      isPaymentValid: true,
      localCreditCardPayment: payment,
      orderPaidByCard: order,
      creditCardBillingAddress: billingAddress,
      ccPaymentInstructionId: paymentInstructionId,
    });
    this.dropOutdatedCard();
  };

  /** A new card pays what was due when it was sent. With new prices the order would be refused. */
  private dropOutdatedCard(): void {
    const { isPaymentSubmitted, orderPaidByCard } = this.state.get();
    if (!orderPaidByCard || isPaymentSubmitted) return;
    if (orderPaidByCard.total === this.cart.view.order?.total) return;
    ToastService.showInformativeToast(
      'The total of your order has changed. Please enter your payment again.',
    );
    this.deletePaymentsAndRelock();
  }

  clearPaymentError = (): void => this.state.set({ paymentErrorType: undefined });

  trackPaymentInfo = (paymentType: string, amount: number): void =>
    AnalyticsService.trackPaymentInfo({
      paymentType,
      amount,
      orderItems: this.cart.view.orderItems,
      categoryPathsNames: this.screen.getCategoryPaths(),
      promoCodes: this.cart.view.analyticsPromoCodes,
    });

  /** Leaves the payment error, which explains why the payment is gone. */
  readonly clearPaymentState = (): void => {
    this.state.set(noPayment);
    this.screen.resetCvc();
  };

  /** An order that the shopper has left behind needs its payments until it has ended. */
  private deletePayments(): Observable<unknown> {
    return isOrdering$.pipe(
      first((isOrdering) => !isOrdering),
      timeout({ first: LONGEST_WAIT, with: () => of(false) }),
      switchMap(() => toItsEnd(APIClient.checkout.deletePaymentInstructions())),
      this.state.during('isDeletingPaymentInstructions'),
    );
  }

  private resetCheckout(): Observable<unknown> {
    this.cart.due = 'reset';
    const address$ = defer(() => this.store.dispatch(fetchShippingAddress())).pipe(
      warnAndContinue('Error occurred during fetching shipping address'),
    );
    const cart$ = this.cart.recalculateLockAndGetCart().pipe(
      warnAndContinue(LOCK_FAILED, this.cart.getCart()),
      tap(() => {
        this.cart.due = 'nothing';
      }),
    );
    return this.startOver(concat(address$, cart$));
  }

  /** The steps run in turn: the deletion isn't in the cart's request queue, and must end before the lock. */
  private startOver(load$: Observable<unknown>): Observable<unknown> {
    return concat(
      this.deletePayments().pipe(warnAndContinue(DELETION_FAILED)),
      load$.pipe(tap({ error: this.reportUnloadedCart }), warnAndContinue(LOCK_FAILED)),
    ).pipe(this.state.during('isResettingCheckout'));
  }
}
