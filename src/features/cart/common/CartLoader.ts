import type { LightCart } from '@client/contract/commerce/cart';
import { catchError, defer, type Observable, of, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { getShippingAddress } from '@/core/store/checkout';
import type { AppStore } from '@/core/store/RootState';
import { StateCell } from '@/core/streams/StateCell';
import { updateCartState } from '@/core/thunks/cartActions';
import { getShouldLockCart, toPartialOrderItems } from '@/features/fulfillment/common/cartItemUtils';
import { type CartView, emptyCartView, toCartView } from './cartView';

/** Loads the cart for one screen, and copies its lines to the store for the rest of the app. All streams are lazy. */
export class CartLoader {
  readonly state = new StateCell<{ view: CartView; isLoading: boolean }>({
    view: emptyCartView,
    isLoading: false,
  });
  /**
   * What the screen has missed: a load, or its whole start with new payments. Events only raise it, and only a load or reset
   * that has worked lowers it.
   */
  due: 'nothing' | 'reload' | 'reset' = 'reset';
  /** Why the server has refused the last lock. An unlocked cart can't be ordered, and the order's failure doesn't say why. */
  lockFailure: unknown;

  constructor(private readonly store: AppStore) {}

  get view() {
    return this.state.get().view;
  }

  /** Something has changed the cart elsewhere, or it couldn't be loaded. */
  requireReload(): void {
    if (this.due === 'nothing') this.due = 'reload';
  }

  getCart = () => this.load(() => APIClient.cart.getLightCart());

  recalculateLockAndGetCart = () =>
    this.load(() => APIClient.cart.recalculateLockAndGetLightCart()).pipe(
      tap({
        next: () => {
          this.lockFailure = undefined;
        },
        error: (failure) => {
          this.lockFailure = failure;
        },
      }),
    );

  /** Falls back to the unlocked cart when the server refuses the lock. */
  lockOrGetCart = () =>
    this.recalculateLockAndGetCart().pipe(
      catchError((error) => {
        logger.error('Error while locking and retrieving cart', { error });
        return this.getCart();
      }),
    );

  /**
   * Locks only a cart that is ready for checkout. The last loaded cart decides the first request; if the change since
   * then has made the cart ready, the lock follows, or the server would refuse the order.
   */
  recalculateLockAndGetCartSafe = () => {
    if (this.isReadyForCheckout()) return this.lockOrGetCart();
    // The first lock is left to the screen's opening reset.
    if (this.view === emptyCartView) return this.getCart();
    return this.getCart().pipe(
      switchMap((cart) => (this.isReadyForCheckout() ? this.lockOrGetCart() : of(cart))),
    );
  };

  private isReadyForCheckout() {
    const { orderItems, hasShippedItems, hasIncompatibleItems } = this.view;
    const address = getShippingAddress(this.store.getState());
    return getShouldLockCart(orderItems.length > 0, address, hasShippedItems, hasIncompatibleItems);
  }

  private load(request: () => Observable<LightCart>): Observable<LightCart> {
    return defer(request).pipe(
      tap({
        next: (cart) => {
          const { orderItems, freeShippingThreshold } = cart;
          if (this.due === 'reload') this.due = 'nothing';
          this.state.set({ view: toCartView(cart, this.view) });
          this.store.dispatch(
            updateCartState({ partialOrderItems: toPartialOrderItems(orderItems), freeShippingThreshold }),
          );
        },
        error: (error) => {
          logger.error('Failed cart action', error);
          this.requireReload();
        },
      }),
      this.state.during('isLoading'),
    );
  }
}
