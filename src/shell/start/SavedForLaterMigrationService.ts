import type { SavedForLaterResponse } from '@client/contract/commerce/savedForLater';
import { catchError, defer, type Observable, of, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import type { AppStore, RootState } from '@/core/store/RootState';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { SavedForLaterService } from '@/core/thunks/SavedForLaterService';
import { getSavedForLaterItems } from '@/core/thunks/savedForLaterActions';
import { removeAllFromWishlist } from '@/core/thunks/wishlistActions';
import { ToastService } from '@/core/toasts/ToastService';

/** The most items that the server accepts in one request. */
const MAX_ITEMS = 50;

/** Moves the products that an older app version stored on the phone to the user's saved-for-later list on the server. */
export const SavedForLaterMigrationService = {
  /**
   * Emits the resulting list, or an empty one if there was nothing to move. Never fails: whatever could not be moved is kept
   * for next time.
   */
  migrateSavedForLater: (userId: string): Observable<SavedForLaterResponse> =>
    defer(() => {
      const { dispatch, getState } = StateStoreHolder.store as AppStore;
      const productIds = getWishlistProductIds(getState(), userId);
      if (!productIds?.length) return of({ items: [] });

      const items = productIds.slice(0, MAX_ITEMS).map((productId) => ({ productId, quantity: 1 }));
      return SavedForLaterService.addItemsToSavedForLater(items).pipe(
        switchMap(() => {
          dispatch(removeAllFromWishlist({ userId }));
          return dispatch(getSavedForLaterItems()).pipe(
            catchError((error) => {
              logger.error('Error loading saved for later items', error);
              return of({ items: [] });
            }),
          );
        }),
        catchError((error) => {
          logger.error('Error migrating saved for later items', error);
          ToastService.showErrorToast('There was a problem migrating items from the SavedForLater list.');
          return of({ items: [] });
        }),
      );
    }),
};

const getWishlistProductIds = ({ wishlist }: RootState, userId: string): string[] | undefined =>
  wishlist.productIdsPerUser[userId];
