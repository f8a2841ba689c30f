import type { LightCart } from '@client/contract/commerce/cart';
import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { Keyboard } from 'react-native';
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
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { calculateItemsQuantity, getItemsQuantity } from '@/core/store/cart';
import { getSelectedShipMode } from '@/core/store/checkout';
import type { AppStore } from '@/core/store/RootState';
import { CartService } from '@/core/thunks/CartService';
import { fetchShippingAddress } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';
import { PaymentDeletionReason, type PaymentOptionType } from '@/features/checkout/common/checkoutTypes';
import type { UpdateGate } from '@/features/fulfillment/common/UpdateGate';
import { getCheckoutError } from '../placeOrder/getCheckoutError';
import type { CartLoader } from './CartLoader';
import { trackAppliedPromotion, trackShipping } from './cartAnalytics';
import { getActivity, hasEnteredPayment, initialCheckoutState, noPayment } from './checkoutState';
import { StateCell } from './StateCell';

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

/** Whether an order is on its way, of this visit or of an earlier one. */
const isOrdering$ = new BehaviorSubject(false);

const warnAndContinue = <Value>(message: string, fallback$: Observable<Value> = EMPTY) =>
  catchError<Value, Observable<Value>>((error) => {
    logger.warn(message, error);
    return fallback$;
  });

/** Without it, a cart that could not be loaded would pass for an empty one. */
const reportUnloadedCart = tap<LightCart>({ error: (error) => ToastService.showErrorToast(error) });

/** One visit to the cart screen: its state, the resets, and the gate that protects an entered payment. */
export class CheckoutSession {
  readonly state = new StateCell(initialCheckoutState);
  private lastUserId: string | undefined;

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
   * Runs an order to its end, even if a link, a notification or a maintenance page closes the screen meanwhile: the server
   * may have placed it, and the shopper must learn of it. Only a change of user makes it fail, so that no step runs as the
   * next user, who must not see the confirmation either.
   */
  runOrder(order$: Observable<unknown>, onError: (error: Error) => void): void {
    isOrdering$.next(true);
    order$
      .pipe(
        APIClient.auth.restartOnUserIdentityChange(false, false),
        this.state.during('isPlacingOrder'),
        finalize(() => isOrdering$.next(false)),
      )
      .subscribe({ error: onError });
  }

  /** Whether the shopper sees the screen. A link can cover or close it while an order is on its way. */
  isInFront(): boolean {
    return !this.cleanup.closed && this.screen.isFocused();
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
      },
    });
  }

  /** A press can arrive before the render that disables the button. */
  mustOrderWait(): boolean {
    return getActivity(this.state.get(), this.cart.state.get().isLoading).mustOrderWait;
  }

  /** Catches up with what happened on other screens: another user, a change of the cart, or the order's end. */
  checkOnFocus(): Observable<unknown> {
    return defer(() => {
      // Not set between two identities.
      const userId = UserStateRepositoryImpl.userProfile$.value?.userId ?? this.lastUserId;
      const hasUserChanged = !!this.lastUserId && userId !== this.lastUserId;
      const { isInitialResetDone, isPaymentSubmitted, isPlacingOrder } = this.state.get();
      // Deleting the payments now would race with the order.
      if (isPaymentSubmitted && isPlacingOrder) return EMPTY;
      // After an addition the store's count is late, and stays old if its request fails.
      const hasCartChanged =
        isInitialResetDone &&
        (this.cart.isOutdated ||
          calculateItemsQuantity(this.cart.view.orderItems) !== getItemsQuantity(this.store.getState()));
      this.lastUserId = userId;
      if (!isPaymentSubmitted && !hasUserChanged && !hasCartChanged) return EMPTY;

      // Leaving the screen cancels the work below, which must then start again on the next focus.
      this.cart.isOutdated = true;
      this.clearPaymentState();
      // The screen outlives its order, and the next cart may hold just as many items.
      if (isPaymentSubmitted) return this.resetCheckout();
      return concat(
        this.deletePayments().pipe(warnAndContinue(DELETION_FAILED)),
        defer(this.cart.recalculateLockAndGetCartSafe).pipe(reportUnloadedCart, warnAndContinue(LOCK_FAILED)),
      ).pipe(this.state.during('isResettingCheckout'));
    });
  }

  /** Reloads the cart in place; the entered payment stays. */
  refresh = (options: Parameters<typeof CartService.refresh>[0] = {}): void => {
    const { cart, screen, store } = this;
    this.run(options.forceLock ? cart.lockOrGetCart() : cart.recalculateLockAndGetCartSafe(), {
      next: () => {
        if (options.shouldTrackShippingInfo)
          trackShipping(
            cart.view,
            getSelectedShipMode(store.getState())?.displayText,
            screen.getCategoryPaths(),
          );
        if (options.promoCodeToTrack)
          trackAppliedPromotion(cart.view, options.promoCodeToTrack, screen.getCategoryPaths());
      },
      error: (error) => logger.error('Error refreshing the cart', error),
    });
  };

  /** Runs `action` at once, or after the shopper has agreed to lose the payment. `force` asks in any case. */
  guardPaymentChange = (
    action: () => void,
    paymentDeletionReason: PaymentDeletionReason,
    force = false,
    onCancel?: () => void,
  ): void => {
    const state = this.state.get();
    const proceed = () => {
      this.clearPaymentError();
      action();
    };
    if (state.isPaymentSubmitted || state.deletePaymentModal.isVisible) {
      // A change would race with the order, and leaving would lose its confirmation. An open question, too, comes first.
      onCancel?.();
    } else if (force || hasEnteredPayment(state)) {
      Keyboard.dismiss();
      const onProceed = () => this.deletePaymentsAndRelock(proceed, onCancel);
      this.state.set({ deletePaymentModal: { paymentDeletionReason, isVisible: true, onProceed, onCancel } });
    } else {
      proceed();
    }
  };

  onUpdateInitiated: UpdateGate = (action, onCancel) =>
    this.guardPaymentChange(
      action,
      PaymentDeletionReason.UpdatingPrerequisites,
      !!this.state.get().giftCardPayment,
      onCancel,
    );

  /** Keeps the reason, so that the text doesn't change while the modal fades. */
  closeDeletePaymentModal = (): void =>
    this.state.set({ deletePaymentModal: { ...this.state.get().deletePaymentModal, isVisible: false } });

  /** If the server keeps the payments, so does the screen, and `onFailure` runs in place of `onDone`. */
  deletePaymentsAndRelock(onDone?: () => void, onFailure?: () => void): void {
    this.run(this.deletePayments().pipe(tap(this.clearPaymentState), switchMap(this.relock)), {
      complete: onDone,
      error: (error) => {
        logger.error(DELETION_FAILED, error);
        onFailure?.();
      },
    });
  }

  /** Locks the cart after a change of payment. A failure opens the error screen and ends the stream normally. */
  relock = (): Observable<unknown> =>
    this.cart.recalculateLockAndGetCart().pipe(
      catchError((error) => {
        logger.warn(LOCK_FAILED, error);
        this.showCheckoutError(error);
        return EMPTY;
      }),
    );

  showCheckoutError(error: unknown): void {
    this.tell(Routes.CheckoutError({ error: getCheckoutError(error) }));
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
    this.state.set({
      giftCardPayment,
      giftCardBillingAddress,
      paymentErrorType: undefined,
      selectedPaymentOption: undefined,
    });
    this.run(this.relock().pipe(this.state.during('isPlacingOrder')));
  };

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
      switchMap(() => APIClient.checkout.deletePaymentInstructions()),
      this.state.during('isDeletingPaymentInstructions'),
    );
  }

  /** The steps run in turn: the deletion isn't in the cart's request queue, and must end before the lock. */
  private resetCheckout(): Observable<unknown> {
    return concat(
      this.deletePayments().pipe(warnAndContinue(DELETION_FAILED)),
      defer(() => this.store.dispatch(fetchShippingAddress())).pipe(
        warnAndContinue('Error occurred during fetching shipping address'),
      ),
      this.cart
        .recalculateLockAndGetCart()
        .pipe(
          warnAndContinue(LOCK_FAILED, this.cart.getCart()),
          reportUnloadedCart,
          warnAndContinue(LOCK_FAILED),
        ),
    ).pipe(this.state.during('isResettingCheckout'));
  }
}
