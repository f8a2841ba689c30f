import type { Product } from '@client/contract/catalog/product';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { isRefusal } from '@client/core/streams/isRefusal';
import { catchError, type Observable, of, switchMap, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { TrackedProduct } from '@/core/analytics/productEvents';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { ProductService } from '@/core/catalog/ProductService';
import { getSavedForLaterItems } from '@/core/store/savedForLater';
import { getDefaultStoreId } from '@/core/store/stores';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { CartService } from '@/core/thunks/CartService';
import { removeFromSavedForLater } from '@/core/thunks/savedForLaterActions';
import { ToastService } from '@/core/toasts/ToastService';
import { getUpdateOrderItemParams } from '@/features/fulfillment/common/cartItemUtils';
import type { FulfillmentOption } from '@/features/fulfillment/common/FulfillmentOption';
import { toCartItemFulfillment } from '@/features/fulfillment/common/fulfillmentUtils';
import { getPreferredAddressId } from '@/features/fulfillment/common/getPreferredAddressId';
import type { CheckoutSession } from '../common/CheckoutSession';
import { trackCartEvent } from '../common/cartAnalytics';
import { findCurrentLine } from '../common/cartView';
import type { AddTracking, FulfillmentTrayItem } from '../common/checkoutState';

type OfferedProduct = TrackedProduct & Partial<Pick<Product, 'shippable'>>;

interface Addition {
  product: OfferedProduct;
  price: ProductPriceAsyncState;
  info: AddTracking;
  shouldRemoveFromSavedForLater: boolean;
}

/** Adding saved and recommended products to the cart, and saving the choice made in the fulfillment tray. */
export function createProductActions(session: CheckoutSession) {
  const { state, store, onUpdateInitiated } = session;

  function add(addition: Addition, fulfillment: Fulfillment): Observable<unknown> {
    const { product, price, info, shouldRemoveFromSavedForLater } = addition;
    const addition$ = CartService.addItemToCart({
      addToCartParams: { product, price, quantity: 1, fulfillment },
      trackingInformation: info,
    });
    const finish = () => {
      // The cart's own reload would count it, but a shopper who has left sees only the tab bar's number.
      if (!session.isInFront()) CartService.refresh();
      return shouldRemoveFromSavedForLater ? removeSavedEntry(product.id) : of(undefined);
    };
    return toItsEnd(addition$.pipe(switchMap(finish)));
  }

  /** Part of the move to the cart: an entry that is still there can be pressed, and bought, again. */
  function removeSavedEntry(productId: string): Observable<unknown> {
    const entry = getSavedForLaterItems(store.getState()).find((item) => item.productId === productId);
    if (!entry) return of(undefined);
    return store.dispatch(removeFromSavedForLater(entry.savedForLaterItemId)).pipe(
      tap(session.screen.scrollToTop),
      catchError((error) => {
        logger.error('Error removing the item from the SavedForLater list', error);
        ToastService.showErrorToast('There was a problem removing the item from the SavedForLater list.');
        return of(undefined);
      }),
    );
  }

  const askForFulfillment = (addition: Addition) =>
    ProductService.getProduct(addition.product.id).pipe(
      tap((product) => {
        if (!product) throw new Error(`The catalogue has no product ${addition.product.id}`);
        trackCartEvent('product details', 'add');
        state.set({
          openTray: 'Fulfillment',
          fulfillmentTrayItem: { ...addition, product, isEditing: false },
        });
      }),
    );

  function getDefaultFulfillment({ shippable }: OfferedProduct): Fulfillment | undefined {
    if (shippable) return { mode: FulfillmentMode.HomeShipping };
    const storeId = getDefaultStoreId(store.getState());
    return storeId ? { mode: FulfillmentMode.StorePickup, options: { storeId } } : undefined;
  }

  /** Ships the product, or else has it picked up at the shopper's store. If neither works, the tray asks. */
  function addWithDefaultFulfillment(addition: Addition) {
    if (state.get().isAddingItem) return;
    const fulfillment = getDefaultFulfillment(addition.product);
    const add$: Observable<unknown> = fulfillment
      ? add(addition, fulfillment).pipe(
          catchError((error) => {
            logger.error(
              `Error adding item as ${addition.product.shippable ? 'STH' : 'ISPU'} in cart`,
              error,
            );
            // The product may be in the cart by now, and another choice would add a second one.
            if (!isRefusal(error)) throw error;
            return askForFulfillment(addition);
          }),
        )
      : askForFulfillment(addition);
    session.run(add$.pipe(state.during('isAddingItem')), {
      error: (error) => {
        logger.error('Generic error while adding item to cart', error);
        ToastService.showErrorToast(defaultErrorMessage);
      },
    });
  }

  function saveFulfillment(item: FulfillmentTrayItem, fulfillment: Fulfillment): Observable<unknown> {
    if (!item.isEditing) return add(item, fulfillment);
    const line = findCurrentLine(session.cart.view, item.product);
    const addressId = getPreferredAddressId(store.getState());
    return CartService.changeLines(
      APIClient.cart.updateItem(getUpdateOrderItemParams(line, line.quantity, fulfillment, addressId)),
      { forceLock: true },
    );
  }

  return {
    addSavedProduct: (product: OfferedProduct, price: ProductPriceAsyncState, productIndexInList?: number) =>
      onUpdateInitiated(() => {
        AnalyticsService.trackGAEvent({
          category: EventCategory.SavedForLaterInCart,
          action: 'add_to_cart',
          label: product.id,
        });
        const info = {
          page: 'cart_checkout_page/saved_for_later',
          productIndexInList,
          listName: 'saved for later',
          listId: 'cart & checkout wishlist',
        };
        addWithDefaultFulfillment({ product, price, info, shouldRemoveFromSavedForLater: true });
      }),

    addRecommendedProduct: (
      product: OfferedProduct,
      price: ProductPriceAsyncState,
      listId?: string,
      productIndexInList?: number,
    ) =>
      onUpdateInitiated(() => {
        const page = 'cart_checkout_page/recommendations';
        const info = { page, productIndexInList, listName: 'certona module', listId };
        addWithDefaultFulfillment({ product, price, info, shouldRemoveFromSavedForLater: false });
      }),

    showProductDetails: ({ product, price }: { product: { id: string }; price: ProductPriceAsyncState }) =>
      state.set({ openTray: 'Product Details', selectedItem: { productId: product.id, price } }),

    onFulfillmentOptionChange(option: FulfillmentOption) {
      // Read now: picking a store closes the tray, which clears its item before the save ends.
      const { fulfillmentTrayItem: item, isSavingItem } = state.get();
      if (!item || isSavingItem) return;
      const fulfillment = toCartItemFulfillment(option);
      if (!fulfillment) {
        logger.warn('No fulfillment when adding to cart!');
        return;
      }
      session.run(saveFulfillment(item, fulfillment).pipe(state.during('isSavingItem')), {
        next: () => {
          // The shopper may have closed it, and opened another tray since.
          if (state.get().fulfillmentTrayItem === item) state.set({ openTray: undefined });
        },
        error: ToastService.showErrorToast,
      });
    },
  };
}
