import { BadRequestError } from '@client/contract/errors/typedErrors';
import { catchError, EMPTY, switchMap, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getPriceAsyncStateForOrderItem } from '@/core/analytics/orderItemHelpers';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { CartService } from '@/core/thunks/CartService';
import { addToSavedForLater } from '@/core/thunks/savedForLaterActions';
import { ToastService } from '@/core/toasts/ToastService';
import { toCartItemFulfillment } from '@/features/fulfillment/common/cartItemUtils';
import { reportFailedSaveForLater } from '@/features/product/common/reportFailedSaveForLater';
import type { CheckoutSession } from '../common/CheckoutSession';
import { trackCartEvent } from '../common/cartAnalytics';
import type { CartLine } from '../common/cartView';

/**
 * What the shopper can do with a line of the cart. Every change passes the payment gate first. After a failure the cart is
 * loaded as well: the change may have been made, and only its response lost.
 */
export function createLineActions(session: CheckoutSession) {
  const { state, screen, onUpdateInitiated } = session;
  const getCategoryPaths = (line: CartLine) => screen.getCategoryPaths()[line.productId];

  function removeFromCart(line: CartLine) {
    const isLastLine = session.cart.view.orderItems.length === 1;
    return APIClient.cart
      .deleteItem(line.orderItemId)
      .pipe(tap(() => AnalyticsService.trackRemoveFromCart(line, getCategoryPaths(line), isLastLine)));
  }

  function remove(line: CartLine) {
    if (state.get().isRemovingItem) return;
    trackCartEvent('remove from cart', line.orderItemId);
    session.run(removeFromCart(line).pipe(state.during('isRemovingItem')), {
      next: () => session.refresh(),
      error: (error) => {
        logger.error('Error removing item from cart', error);
        if (error instanceof BadRequestError)
          ToastService.showErrorToast('There was a problem removing the item from the cart.');
        session.refresh();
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
      switchMap(() => removeFromCart(line)),
      state.during('isRemovingItem'),
    );
    session.run(move$, {
      next: () => {
        session.refresh();
        screen.scrollToTop();
      },
      error: (error) => {
        logger.error('Error adding item to saved for later', error);
        ToastService.showErrorToast('Error saving item for later. Please try again.');
        session.refresh();
      },
    });
  }

  function changeQuantity(
    { orderItemId, fulfillment: held }: CartLine,
    quantity: number,
    onCancel?: () => void,
  ) {
    const fulfillment = toCartItemFulfillment(held);
    const update$ = APIClient.cart.updateItem({ orderItemId, quantity, ...(fulfillment && { fulfillment }) });
    session.run(update$.pipe(state.during('isAddingItem')), {
      next: () => CartService.refresh(),
      error: (error) => {
        logger.error('Error changing the quantity of a cart item', error);
        onCancel?.();
        session.refresh();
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
