import { BadRequestError } from '@client/contract/errors/typedErrors';
import { catchError, EMPTY, switchMap, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { CartService } from '@/core/thunks/CartService';
import { addToSavedForLater } from '@/core/thunks/savedForLaterActions';
import { ToastService } from '@/core/toasts/ToastService';
import { reportFailedSaveForLater } from '@/features/product/common/reportFailedSaveForLater';
import type { CheckoutSession } from '../common/CheckoutSession';
import { trackCartEvent } from '../common/cartAnalytics';
import type { CartLine } from '../common/cartView';
import { getPriceAsyncStateForOrderItem } from './getPriceAsyncStateForOrderItem';

/** What the shopper can do with a line of the cart. Every change passes the payment gate first. */
export function createLineActions(session: CheckoutSession) {
  const { state, screen, onUpdateInitiated } = session;
  const getCategoryPaths = (line: CartLine) => screen.getCategoryPaths()[line.productId];

  /** The lines that are gone, or about to be. A stepper may still report a quantity for them. */
  const deletedIds = new Set<string>();

  function deleteLine(line: CartLine) {
    const { orderItemId } = line;
    const isLastLine = session.cart.view.orderItems.length === 1;
    return APIClient.cart.deleteItem(orderItemId).pipe(
      tap({
        subscribe: () => deletedIds.add(orderItemId),
        next: () => AnalyticsService.trackRemoveFromCart(line, getCategoryPaths(line), isLastLine),
        error: () => deletedIds.delete(orderItemId),
      }),
    );
  }

  function remove(line: CartLine) {
    if (state.get().isRemovingItem) return;
    trackCartEvent('remove from cart', line.orderItemId);
    session.run(CartService.changeLines(deleteLine(line)).pipe(state.during('isRemovingItem')), {
      error: (error) => {
        logger.error('Error removing item from cart', error);
        if (error instanceof BadRequestError)
          ToastService.showErrorToast('There was a problem removing the item from the cart.');
      },
    });
  }

  /** Saves first and deletes second, so that no failure loses the product. */
  function saveForLater(line: CartLine) {
    if (state.get().isRemovingItem) return;
    trackCartEvent('save for later', line.productId);
    const move$ = session.store.dispatch(addToSavedForLater({ productId: line.productId, quantity: 1 })).pipe(
      catchError((error) => {
        reportFailedSaveForLater(error);
        return EMPTY;
      }),
      tap(() =>
        AnalyticsService.trackAddToWishList(
          line,
          getPriceAsyncStateForOrderItem(line),
          getCategoryPaths(line),
        ),
      ),
      switchMap(() => deleteLine(line)),
    );
    session.run(CartService.changeLines(move$).pipe(state.during('isRemovingItem')), {
      next: screen.scrollToTop,
      error: (error) => {
        logger.error('Error adding item to saved for later', error);
        ToastService.showErrorToast('Error saving item for later. Please try again.');
      },
    });
  }

  /** Sends no fulfillment: the line's may have another store by now, or a delivery window that has expired. */
  function changeQuantity({ orderItemId }: CartLine, quantity: number, onCancel?: () => void) {
    if (deletedIds.has(orderItemId)) return onCancel?.();
    const update$ = APIClient.cart.updateItem({ orderItemId, quantity });
    session.run(CartService.changeLines(update$).pipe(state.during('isAddingItem')), {
      error: (error) => {
        ToastService.showErrorToast(error);
        onCancel?.();
      },
    });
  }

  return {
    onRemoveClick: (line: CartLine) => onUpdateInitiated(() => remove(line)),

    onSavedForLaterClick(line: CartLine) {
      if (UserStateRepositoryImpl.userProfile$.value?.userId) onUpdateInitiated(() => saveForLater(line));
    },

    /** `onCancel` runs whenever the line keeps its old quantity. */
    onQuantityChange(line: CartLine, quantity: number, onCancel?: () => void) {
      if (quantity !== line.quantity)
        onUpdateInitiated(() => changeQuantity(line, quantity, onCancel), onCancel);
    },

    onEditClick: (line: CartLine) =>
      onUpdateInitiated(() => {
        trackCartEvent('product details', 'edit');
        state.set({ openTray: 'Fulfillment', fulfillmentTrayItem: { isEditing: true, product: line } });
      }),

    showProductDetails: (line: CartLine) =>
      state.set({
        openTray: 'Product Details',
        selectedItem: { productId: line.productId, price: getPriceAsyncStateForOrderItem(line) },
      }),
  };
}
