import { APIClient } from '../api/APIClient';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import type { AppStore } from '../store/RootState';
import { StateStoreHolder } from '../store/StateStoreHolder';
import { combine } from '../streams/combine';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { ToastService } from '../toasts/ToastService';
import { CartService } from './CartService';
import { getGarage } from './garageActions';
import { getDefaultStoreId } from './storesActions';

/** Reacts to cart changes made on another device. */
class CartWatcherServiceImpl {
  /** Call once, at start-up. */
  initialize(): void {
    APIClient.cart.events.on('unexpected-order-change', () => this.orderIdHasChangedUnexpectedly());
  }

  orderIdHasChangedUnexpectedly(): void {
    this.takeUserToCart();
    this.syncLocalState().subscribe({ error: ignoreLoggedError });
  }

  takeUserToCart(): void {
    ToastService.showToast('Your cart has changed due to an interaction on another device.');
    CartService.reset();
    NavigationService.navigate(Routes.CartCheckout());
  }

  /** The other device may have changed the user's store and vehicles as well. */
  syncLocalState() {
    // The Redux store is created before any cart request, so it is set by now.
    const { dispatch } = StateStoreHolder.store as AppStore;
    return combine({ getDefaultStoreId$: dispatch(getDefaultStoreId()), getGarage$: dispatch(getGarage()) });
  }
}

export const CartWatcherService = new CartWatcherServiceImpl();
