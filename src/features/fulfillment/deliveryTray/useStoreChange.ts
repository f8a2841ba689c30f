import type { UpdateCartItemParams } from '@client/contract/commerce/cart';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { useState } from 'react';
import { defer, type Observable, of, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useActions } from '@/core/store/useActions';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { CartService } from '@/core/thunks/CartService';
import { setDefaultStoreId } from '@/core/thunks/storesActions';
import { ToastService } from '@/core/toasts/ToastService';
import { toPickup } from '../common/cartItemUtils';

const actions = { setDefaultStoreId };

/**
 * The two ways to another store from a cart section: the store tray and the store locator. Both make it the default
 * store and then send what `getUpdates` returns for a pickup there. If `getUpdates` throws, nothing is changed.
 */
export function useStoreChange(
  getUpdates: (pickup: Fulfillment) => UpdateCartItemParams[],
  displayedStoreId: string | undefined,
) {
  const store = useActions(actions);
  const [isChangingStore, setIsChangingStore] = useState(false);

  const updateStore = (storeId: string, updates: UpdateCartItemParams[]): Observable<unknown> => {
    const change$ = store.setDefaultStoreId(storeId).pipe(
      switchMap(() => (updates.length > 0 ? APIClient.cart.updateItems(updates) : of(undefined))),
      manageIsLoadingFlag(setIsChangingStore),
    );
    return CartService.changeLines(change$, { forceLock: true });
  };

  const selectStore = (storeId: string) =>
    defer(() => {
      const updates = getUpdates(toPickup(storeId));
      if (updates.length > 0) return updateStore(storeId, updates);
      NavigationService.navigate(Routes.StoreLocator({}));
      return of(undefined);
    }).pipe(
      tap({
        error: () =>
          ToastService.showErrorToast('Oops, an error occured while trying to update your fulfillment store'),
      }),
    );

  const setPreselectedStoreId = (storeId: string) =>
    defer(() => {
      const chosenOn = NavigationInspectorService.getCurrentRouteName();
      return updateStore(storeId, getUpdates(toPickup(storeId))).pipe(
        tap(() => {
          const isStillThere = NavigationInspectorService.getCurrentRouteName() === chosenOn;
          if (isStillThere) NavigationService.navigate(Routes.CartCheckout());
        }),
      );
    });

  const goToStoreLocator = () =>
    NavigationService.navigate(
      Routes.StoreLocator({
        storeDetailsOptions: { preselectedStoreId: displayedStoreId, setPreselectedStoreId },
      }),
    );

  return { selectStore, goToStoreLocator, isChangingStore };
}
