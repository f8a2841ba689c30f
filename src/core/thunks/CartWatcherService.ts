import { APIClient } from '../api/APIClient';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import type { AppStore } from '../store/RootState';
import { StateStoreHolder } from '../store/StateStoreHolder';
import { combine } from '../streams/combine';
import { ToastService } from '../toasts/ToastService';
import { CartService } from './CartService';
import { getGarage } from './garageActions';
import { getDefaultStoreId } from './storesActions';

/** Acts when somebody has changed the cart from another device. */
class CartWatcherServiceImpl {
  /** To be called once, when the app starts. */
  initialize(): void {
    APIClient.cart.events.on('unexpected-order-change', () => this.orderIdHasChangedUnexpectedly());
  }

  orderIdHasChangedUnexpectedly(): void {
    this.takeUserToCart();
    // The log and the store know of a failure.
    this.syncLocalState().subscribe({ error: () => {} });
  }

  takeUserToCart(): void {
    ToastService.showToast('Your cart has changed due to an interaction on another device.');
    CartService.reset();
    NavigationService.navigate(Routes.CartCheckout());
  }

  /** The other device may have changed the user's store and vehicles as well. */
  syncLocalState() {
    // Whoever has a cart has a store.
    const { dispatch } = StateStoreHolder.store as AppStore;
    return combine({ getDefaultStoreId$: dispatch(getDefaultStoreId()), getGarage$: dispatch(getGarage()) });
  }
}

export const CartWatcherService = new CartWatcherServiceImpl();
