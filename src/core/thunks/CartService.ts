import type { AddCartItemParams } from '@client/contract/commerce/cart';
import { isRefusal } from '@client/core/streams/isRefusal';
import { map, type Observable, Subject, tap } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import type { TrackedProduct } from '../analytics/productEvents';
import { APIClient } from '../api/APIClient';
import type { ProductPriceAsyncState } from '../catalog/ProductPriceAsyncState';

type AddToCartInformation = Parameters<typeof AnalyticsService.trackAddToCart>[3];

interface AddToCartRequest {
  addToCartParams: {
    product: TrackedProduct;
    price: ProductPriceAsyncState;
    /** Reload the cart's contents into the store. */
    refreshPartialItems?: boolean;
  } & Pick<AddCartItemParams, 'quantity' | 'fulfillment'>;
  /** Where the user saw the product. */
  trackingInformation: Omit<AddToCartInformation, 'shouldTrackPrice'>;
}

interface RefreshOptions {
  /** Lock the cart for the checkout again, before it is loaded. */
  forceLock?: boolean;
  /** Report the shipping information once it is loaded. */
  shouldTrackShippingInfo?: boolean;
  /** The promotion code to report once it is loaded. */
  promoCodeToTrack?: string;
}

/** Adds products to the cart, and lets any caller ask the open cart screen to reload. */
class CartServiceImpl {
  private readonly resetSubject$ = new Subject<true>();
  private readonly refreshSubject$ = new Subject<RefreshOptions>();
  private readonly refreshPartialItemsSubject$ = new Subject<true>();
  private readonly additionsSubject$ = new Subject<void>();
  readonly reset$ = this.resetSubject$.asObservable();
  readonly refresh$ = this.refreshSubject$.asObservable();
  readonly refreshPartialItems$ = this.refreshPartialItemsSubject$.asObservable();
  /** Emits when any screen has added products to the cart, or may have done so. */
  readonly additions$ = this.additionsSubject$.asObservable();

  /** Makes the cart screen discard its payments and start over. */
  reset(): void {
    this.resetSubject$.next(true);
  }

  refresh(options: RefreshOptions = {}): void {
    this.refreshSubject$.next(options);
  }

  addItemToCart(request: AddToCartRequest): Observable<{ orderId: string }> {
    return APIClient.cart.addItem(toCartItem(request)).pipe(
      map(({ orderId }) => ({ orderId })),
      tap({
        next: () => {
          report(request, true);
          this.announceAddition(!!request.addToCartParams.refreshPartialItems);
        },
        error: this.handleFailedAddition,
      }),
    );
  }

  /** Adds all products with one request. */
  addItemsToCart(requests: AddToCartRequest[]): Observable<{ orderId: string }> {
    return APIClient.cart.addItems(requests.map(toCartItem)).pipe(
      map(({ orderId }) => ({ orderId })),
      tap({
        next: () => {
          for (const request of requests) report(request, false);
          this.announceAddition(false);
        },
        error: this.handleFailedAddition,
      }),
    );
  }

  private announceAddition(refreshPartialItems: boolean): void {
    this.additionsSubject$.next();
    if (refreshPartialItems) this.refreshPartialItemsSubject$.next(true);
  }

  /** If only the response was lost, the products are in the cart, and another press would add them twice. */
  private readonly handleFailedAddition = (error: unknown): void => {
    if (!isRefusal(error)) this.announceAddition(true);
  };
}

const toCartItem = ({ addToCartParams }: AddToCartRequest): AddCartItemParams => ({
  productId: addToCartParams.product.id,
  quantity: addToCartParams.quantity,
  fulfillment: addToCartParams.fulfillment,
});

function report(request: AddToCartRequest, shouldTrackPrice: boolean): void {
  const { product, price } = request.addToCartParams;
  AnalyticsService.trackAddToCart(toCartItem(request), product, price, {
    ...request.trackingInformation,
    shouldTrackPrice,
  });
}

export const CartService = new CartServiceImpl();
