import type { UpdateCartItemParams } from '@client/contract/commerce/cart';
import { isRefusal } from '@client/core/streams/isRefusal';
import { tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { CartService } from '@/core/thunks/CartService';

/** Changes cart lines with one request. When its outcome stays unknown the cart is reloaded, for it may have changed. */
export const updateCartItems = (updates: UpdateCartItemParams[]) =>
  APIClient.cart.updateItems(updates).pipe(
    tap({
      unsubscribe: () => CartService.refresh(),
      error: (error) => {
        if (!isRefusal(error)) CartService.refresh();
      },
    }),
  );
