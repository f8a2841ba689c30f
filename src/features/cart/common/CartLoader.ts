import type { LightCart } from '@client/contract/commerce/cart';
import { catchError, defer, type Observable, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { getShippingAddress } from '@/core/store/checkout';
import type { AppStore } from '@/core/store/RootState';
import { updateCartState } from '@/core/thunks/cartActions';
import { getShouldLockCart, toPartialOrderItems } from '@/features/fulfillment/common/cartItemUtils';
import { emptyCartView, toCartView } from './cartView';
import { StateCell } from './StateCell';

/** Loads the cart for one screen, and copies its lines to the store for the rest of the app. All streams are lazy. */
export class CartLoader {
  readonly state = new StateCell({ view: emptyCartView, isLoading: false });

  constructor(private readonly store: AppStore) {}

  get view() {
    return this.state.get().view;
  }

  getCart = () => this.load(() => APIClient.cart.getLightCart());

  recalculateLockAndGetCart = () => this.load(() => APIClient.cart.recalculateLockAndGetLightCart());

  /** Falls back to the unlocked cart when the server refuses the lock. */
  lockOrGetCart = () =>
    this.recalculateLockAndGetCart().pipe(
      catchError((error) => {
        logger.error('Error while locking and retrieving cart', { error });
        return this.getCart();
      }),
    );

  /** Locks only if the last loaded cart was ready for checkout. */
  recalculateLockAndGetCartSafe = () => {
    const { orderItems, hasShippedItems, hasIncompatibleItems } = this.view;
    const address = getShippingAddress(this.store.getState());
    return getShouldLockCart(orderItems.length > 0, address, hasShippedItems, hasIncompatibleItems)
      ? this.lockOrGetCart()
      : this.getCart();
  };

  private load(request: () => Observable<LightCart>): Observable<LightCart> {
    return defer(request).pipe(
      tap({
        next: (cart) => {
          const { orderItems, freeShippingThreshold } = cart;
          this.state.set({ view: toCartView(cart, this.view) });
          this.store.dispatch(
            updateCartState({ partialOrderItems: toPartialOrderItems(orderItems), freeShippingThreshold }),
          );
        },
        error: (error) => logger.error('Failed cart action', error),
      }),
      this.state.during('isLoading'),
    );
  }
}
