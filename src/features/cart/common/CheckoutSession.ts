import type { LightCart } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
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
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { calculateItemsQuantity, getItemsQuantity } from '@/core/store/cart';
import { getSelectedShipMode } from '@/core/store/checkout';
import type { AppStore } from '@/core/store/RootState';
import { StateCell } from '@/core/streams/StateCell';
import { isGuestSigningIn$, toItsEnd } from '@/core/streams/toItsEnd';
import { CartService } from '@/core/thunks/CartService';
import { fetchShippingAddress } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';
import { PaymentDeletionReason, type PaymentOptionType } from '@/features/checkout/common/checkoutTypes';
import type { AcceptedCard } from '@/features/checkout/payment/paymentSectionProps';
import { getCheckoutError } from '../placeOrder/getCheckoutError';
import type { CartLoader } from './CartLoader';
import { trackAppliedPromotion, trackShipping } from './cartAnalytics';
import { type CartView, emptyCartView } from './cartView';
import { getActivity, initialCheckoutState, noPayment } from './checkoutState';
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
  /** Whose checkout this is. */
  private lastUserId: string | undefined;
  /** The shopper has left during a reset, and the next focus has to start it again. */
  private isResetCut: boolean = false;
  /** The cart may hold payments that the screen doesn't show: a response was lost, or their deletion has failed. */
  hasStrayPayments: boolean = false;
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
      switchMap(() =>
        this.resetCheckout().pipe(finalize(() => this.state.set({ isInitialResetDone: true }))),
      ),
    );
    this.run(resets$);
    this.run(CartService.refresh$, { next: this.refresh });
    this.run(CartService.additions$, {
      next: () => {
        this.cart.isOutdated = true;
        if (this.isInFront()) this.refresh();
      },
    });
    this.onClose(this.gate.settle);
    // A load that ends here would have brought the tab bar's number of items.
    this.onClose(() => {
      if (this.cart.isOutdated || this.cart.state.get().isLoading) CartService.refresh();
    });
    this.run(combineLatest([CartService.isChanging$, isGuestSigningIn$]), {
      next: (reasons) => this.state.set({ isCartChanging: reasons.includes(true) }),
    });
    // Whoever leaves a slow sign-in may be back here when it ends.
    this.run(APIClient.auth.identityDiff$, {
      next: ([before, after]) => {
        if (before?.userId !== after?.userId && this.isInFront()) this.run(this.checkOnFocus());
      },
    });
    this.run(APIClient.networkStateService.currentNetworkState$, {
      next: ({ isInternetReachable }) => {
        if (isInternetReachable) this.catchUp();
      },
    });
  }

  /** Loads what could not be loaded before, or is too old for an order. Call it when the shopper is back in the app. */
  catchUp = (): void => {
    const { isResettingCheckout, isPaymentSubmitted } = this.state.get();
    const isUpToDate = !this.cart.isOutdated && !hasLapsedWindow(this.cart.view);
    if (isUpToDate || isResettingCheckout || isPaymentSubmitted || !this.isInFront()) return;
    if (this.cart.view === emptyCartView) this.run(this.checkOnFocus());
    else this.refresh();
  };

  /** A press can arrive before the render that disables the button. */
  mustOrderWait(): boolean {
    return getActivity(this.state.get(), this.cart.state.get().isLoading).mustOrderWait;
  }

  /** Catches up with what happened on other screens: another user, a change of the cart, or the order's end. */
  checkOnFocus(): Observable<unknown> {
    return defer(() => {
      const { isPaymentSubmitted, isPlacingOrder } = this.state.get();
      // Deleting the payments now would race with the order.
      if (isPaymentSubmitted && isPlacingOrder) return EMPTY;
      const hasUserChanged = this.hasUserChanged();
      const isBehind = this.isBehind();
      this.lastUserId = this.getUserId();
      if (!isBehind) return EMPTY;

      // Leaving the screen cancels the work below, which must then start again on the next focus.
      this.cart.isOutdated = true;
      this.clearPaymentState();
      // The screen outlives its order, and the next cart may hold just as many items. A cart that never loaded has no lock.
      // After a sign-in the store has no shipping address, and the default one must not take the place of the cart's.
      if (hasUserChanged || isPaymentSubmitted || this.isResetCut || this.cart.view === emptyCartView)
        return this.resetCheckout();
      return concat(
        this.deletePayments().pipe(warnAndContinue(DELETION_FAILED)),
        defer(this.cart.recalculateLockAndGetCartSafe).pipe(
          tap({ error: this.reportUnloadedCart }),
          warnAndContinue(LOCK_FAILED),
        ),
      ).pipe(this.state.during('isResettingCheckout'));
    });
  }

  /** Whether the screen still shows a former cart, which the next focus replaces. */
  isBehind(): boolean {
    const { isInitialResetDone, isPaymentSubmitted } = this.state.get();
    // After an addition the store's count is late, and stays old if its request fails. A load under way corrects it.
    const hasOtherCount =
      !this.cart.state.get().isLoading &&
      calculateItemsQuantity(this.cart.view.orderItems) !== getItemsQuantity(this.store.getState());
    const hasCartChanged = isInitialResetDone && (this.cart.isOutdated || hasOtherCount);
    return isPaymentSubmitted || hasCartChanged || this.isResetCut || this.hasUserChanged();
  }

  private hasUserChanged(): boolean {
    return !!this.lastUserId && this.getUserId() !== this.lastUserId;
  }

  /** Without it, a former cart would pass for the current one. */
  private readonly reportUnloadedCart = (error: Error): void => {
    this.cart.isOutdated = true;
    if (this.cart.view !== emptyCartView && this.isInFront()) ToastService.showErrorToast(error);
  };

  /** The profile is not set between two identities. */
  private readonly getUserId = () => UserStateRepositoryImpl.userProfile$.value?.userId ?? this.lastUserId;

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
      },
      error: this.reportUnloadedCart,
    });
  };

  /** Deletes all payments, and emits the cart that is locked without them. */
  private discardPayments = (): Observable<LightCart> =>
    this.deletePayments().pipe(tap(this.clearPaymentState), switchMap(this.relock));

  /** If the server keeps the payments, so does the screen, and `onFailure` runs in place of `onDone`. */
  deletePaymentsAndRelock(onDone?: () => void, onFailure?: (error: Error) => void): void {
    this.run(this.discardPayments(), {
      complete: onDone,
      error: (error) => {
        logger.error(DELETION_FAILED, error);
        onFailure?.(error);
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
    if (this.hasStrayPayments) {
      // Whatever is chosen now would pay a second time.
      this.deletePaymentsAndRelock(() => {
        this.clearPaymentError();
        this.state.set({ selectedPaymentOption });
      }, ToastService.showErrorToast);
      return;
    }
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
      this.onPaymentLost();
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

  /** Emits what a new card has to pay, once no other payment is left that the shopper can't see. */
  prepareCardPayment = (): Observable<number> =>
    defer(() => {
      if (!this.hasStrayPayments) return of(this.cart.view.order?.balanceDue ?? 0);
      const { giftCardPayment } = this.state.get();
      return this.discardPayments().pipe(
        switchMap(({ orderPrice }) => {
          if (!giftCardPayment) return of(orderPrice.balanceDue);
          ToastService.showInformativeToast('Your gift card was removed. Please add it again.');
          return EMPTY;
        }),
      );
    }).pipe(tap(() => this.state.set({ totalPaidByCard: this.cart.view.order?.total })));

  onPaymentLost = (): void => {
    this.hasStrayPayments = true;
    // The next visit may have deleted the old payments already.
    if (this.isClosed()) CartService.reset();
  };

  acceptCard = ({ payment, billingAddress, paymentInstructionId }: AcceptedCard): void => {
    if (this.isClosed()) {
      this.onPaymentLost();
      return;
    }
    this.state.set({
      isPaymentValid: true,
      localCreditCardPayment: payment,
      creditCardBillingAddress: billingAddress,
      ccPaymentInstructionId: paymentInstructionId,
    });
    this.dropOutdatedCard();
  };

  /** A new card pays what was due when it was sent. With new prices the order would be refused. */
  private dropOutdatedCard(): void {
    const { isPaymentValid, isPaymentSubmitted, totalPaidByCard } = this.state.get();
    if (!isPaymentValid || isPaymentSubmitted || totalPaidByCard === undefined) return;
    if (totalPaidByCard === this.cart.view.order?.total) return;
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
  private readonly clearPaymentState = (): void => {
    this.state.set(noPayment);
    this.screen.resetCvc();
  };

  /** An order that the shopper has left behind needs its payments until it has ended. */
  private deletePayments(): Observable<unknown> {
    return isOrdering$.pipe(
      first((isOrdering) => !isOrdering),
      timeout({ first: LONGEST_WAIT, with: () => of(false) }),
      switchMap(() => toItsEnd(APIClient.checkout.deletePaymentInstructions(), { staysBehind: true })),
      tap({
        next: () => {
          this.hasStrayPayments = false;
        },
        error: this.onPaymentLost,
      }),
      this.state.during('isDeletingPaymentInstructions'),
    );
  }

  /** The steps run in turn: the deletion isn't in the cart's request queue, and must end before the lock. */
  private resetCheckout(): Observable<unknown> {
    this.lastUserId = this.getUserId();
    return concat(
      this.deletePayments().pipe(warnAndContinue(DELETION_FAILED)),
      defer(() => this.store.dispatch(fetchShippingAddress())).pipe(
        warnAndContinue('Error occurred during fetching shipping address'),
      ),
      this.cart
        .recalculateLockAndGetCart()
        .pipe(
          warnAndContinue(LOCK_FAILED, this.cart.getCart()),
          tap({ error: this.reportUnloadedCart }),
          warnAndContinue(LOCK_FAILED),
        ),
    ).pipe(
      tap({
        subscribe: () => {
          this.isResetCut = false;
        },
        unsubscribe: () => {
          this.isResetCut = true;
        },
      }),
      this.state.during('isResettingCheckout'),
    );
  }
}
