import type { AddCartItemParams, UpdateCartItemParams } from '@client/contract/commerce/cart';
import { isRefusal } from '@client/core/streams/isRefusal';
import { BehaviorSubject, map, type Observable, Subject, tap } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import type { TrackedProduct } from '../analytics/productEvents';
import { APIClient } from '../api/APIClient';
import type { ProductPriceAsyncState } from '../catalog/ProductPriceAsyncState';
import { countProduct, getPartialOrderItems } from '../store/cart';
import { readStore } from '../store/readStore';
import { manageIsLoadingFlag } from '../streams/manageIsLoadingFlag';
import { rereadIfLost } from '../streams/rereadIfLost';
import { toItsEnd } from '../streams/toItsEnd';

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

/** Changes the cart, and lets any caller ask the open cart screen to reload. */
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
  private readonly changesUnderWay$ = new BehaviorSubject(0);
  /** Whether a change of the cart is on its way. An order has to wait for it, or it would go without it. */
  readonly isChanging$ = this.changesUnderWay$.pipe(map((count) => count > 0));

  /** Makes the cart screen discard its payments and start over. */
  reset(): void {
    this.resetSubject$.next(true);
  }

  /** Reloads the open cart, or without one what the other screens show of it. */
  refresh(options: RefreshOptions = {}): void {
    if (this.refreshSubject$.observed) this.refreshSubject$.next(options);
    else this.refreshPartialItemsSubject$.next(true);
  }

  isChanging = (): boolean => this.changesUnderWay$.value > 0;

  /**
   * Every change of the cart goes through here, and so do those of its promotions and payments. It runs to its end, and
   * the open cart reloads, unless the change was refused. Pass `false` if it leaves lines and prices as they are.
   *
   *     run(() => CartService.change(APIClient.cart.deletePickupPerson(), false), { complete: clear, error: show });
   */
  change<Result>(change$: Observable<Result>, refresh: RefreshOptions | false = {}): Observable<Result> {
    if (!refresh) return this.countUntilEnd(change$);
    return this.countUntilEnd(
      change$.pipe(
        tap({
          next: () => this.refresh(refresh),
          error: (failure) => {
            if (!isRefusal(failure)) this.refresh();
          },
        }),
      ),
    );
  }

  /** For a change of lines. It is refused if another device has removed one of them, so the open cart reloads then too. */
  changeLines = <Result>(change$: Observable<Result>, refresh?: RefreshOptions): Observable<Result> =>
    this.change(
      change$.pipe(
        tap({
          error: (failure) => {
            if (isRefusal(failure)) this.refresh();
          },
        }),
      ),
      refresh,
    );

  /** Changes several lines with one request. */
  updateItems = (updates: UpdateCartItemParams[]) =>
    this.changeLines(APIClient.cart.updateItems(updates), { forceLock: true });

  /** Applies the code of a promotion or reward. `onApplied` reports it, even if the shopper has left by then. */
  applyCode = (
    code: string,
    { onApplied, ...refresh }: RefreshOptions & { onApplied?: () => void } = {},
  ): Observable<unknown> =>
    this.change(APIClient.promo.applyCode(code).pipe(tap(() => onApplied?.())), refresh);

  /** Removes a code, or a reward by its coupon type. */
  cancelCode = (code: string): Observable<unknown> => this.change(APIClient.promo.cancelCode(code));

  addItemToCart = (request: AddToCartRequest): Observable<{ orderId: string }> =>
    this.add([request], APIClient.cart.addItem(toCartItem(request)), true);

  /** Adds all products with one request. */
  addItemsToCart = (requests: AddToCartRequest[]): Observable<{ orderId: string }> =>
    this.add(requests, APIClient.cart.addItems(requests.map(toCartItem)), false);

  /** If only the response was lost, the cart holds the products, and they count as added: another press would double them. */
  private add(
    requests: AddToCartRequest[],
    addition$: Observable<{ orderId: string }>,
    shouldTrackPrice: boolean,
  ): Observable<{ orderId: string }> {
    const added = requests.map(toCartItem);
    const before = readStore(getPartialOrderItems) ?? [];
    return this.countUntilEnd(
      addition$.pipe(
        map(({ orderId }) => ({ orderId })),
        rereadIfLost(
          () => APIClient.cart.getPartialOrderItems(),
          ({ orderId, partialOrderItems: now }) => {
            const isInCart = ({ productId }: AddCartItemParams) =>
              countProduct(now, productId) >=
              countProduct(before, productId) + countProduct(added, productId);
            return orderId && added.every(isInCart) ? { orderId } : undefined;
          },
        ),
        tap({
          next: () => {
            for (const request of requests) report(request, shouldTrackPrice);
            this.announceAddition(
              requests.some(({ addToCartParams }) => addToCartParams.refreshPartialItems),
            );
          },
          error: (failure) => {
            if (!isRefusal(failure)) this.announceAddition(true);
          },
        }),
      ),
    );
  }

  private countUntilEnd<Result>(change$: Observable<Result>): Observable<Result> {
    const count = (isRunning: boolean) =>
      this.changesUnderWay$.next(this.changesUnderWay$.value + (isRunning ? 1 : -1));
    return toItsEnd(change$.pipe(manageIsLoadingFlag(count)));
  }

  private announceAddition(refreshPartialItems: boolean): void {
    this.additionsSubject$.next();
    if (refreshPartialItems) this.refreshPartialItemsSubject$.next(true);
  }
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
