import { map, type Observable } from 'rxjs';
import type { DeliveryEstimate, DeliveryInfoRequest } from '../../contract/catalog/sameDayDelivery';
import type {
  AddCartItemParams,
  Cart,
  FreeShippingThreshold,
  LightCart,
  PartialOrderItemsResponse,
  PickupPerson,
  UpdateCartItemParams,
  UpdateCartItemResponse,
} from '../../contract/commerce/cart';
import type {
  AddCartItemsResponse,
  FreeShippingThresholdResponse,
  PickupPersonResponse,
  ShippingAddressResponse,
  ShippingMethodResponse,
  ShippingMethodsResponse,
} from '../../contract/commerce/cartRoutes';
import { GenericUserNotAllowedError } from '../../contract/errors/typedErrors';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import type { CartWatcherService } from '../../core/identity/CartWatcherService';
import { catchAs } from '../../core/streams/catchAs';
import type { ObservableQueue } from '../../core/streams/ObservableQueue';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

type SharedOperation =
  | 'getCart'
  | 'getLightCart'
  | 'deleteCart'
  | 'getLightCartWithoutRecalculate'
  | 'getPartialOrderItems'
  | 'getFreeShippingThreshold'
  | 'getShippingMethod'
  | 'getPickupPerson'
  | 'getShippingAddress';

/**
 * The user's cart. The server can't handle concurrent requests for it, so they are queued, together
 * with those for promotion codes.
 */
export class CartService {
  readonly getCart: () => Observable<Cart>;
  readonly getLightCart: () => Observable<LightCart>;
  readonly getLightCartWithoutRecalculate: () => Observable<LightCart>;
  readonly deleteCart: () => Observable<unknown>;
  /** Fetches the cart's items without prices. Empty for a user without an identity. */
  readonly getPartialOrderItems: () => Observable<PartialOrderItemsResponse>;
  readonly getFreeShippingThreshold: () => Observable<FreeShippingThreshold | undefined>;
  /** The id of the chosen shipping method. */
  readonly getShippingMethod: () => Observable<string | undefined>;
  readonly getShippingAddress: () => Observable<ShippingAddressResponse>;
  readonly getPickupPerson: () => Observable<PickupPersonResponse>;
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    private readonly cartWatcher: Pick<CartWatcherService, 'watch' | 'endOrder' | 'events'>,
    sharedRequests: Partial<Record<SharedOperation, boolean>> = {},
    private readonly requestQueue: Pick<ObservableQueue, 'enqueue'>,
  ) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
    const share = <Value>(operation: SharedOperation, send: () => Observable<Value>) =>
      optionallySharedRequest(sharedRequests[operation], send);
    const getLightCart = (shouldRecalculate: boolean) => () =>
      this.queue(this.api.get<LightCart>('/cart/light', { shouldRecalculate }));

    this.getCart = share('getCart', () => this.queue(this.api.get<Cart>('/cart')));
    this.getLightCart = share('getLightCart', getLightCart(true));
    this.getLightCartWithoutRecalculate = share('getLightCartWithoutRecalculate', getLightCart(false));
    this.deleteCart = share('deleteCart', () =>
      requestQueue.enqueue(cartWatcher.endOrder(this.api.delete('/cart', undefined, { expectJson: false }))),
    );
    this.getPartialOrderItems = share('getPartialOrderItems', () =>
      this.queue(this.api.get<PartialOrderItemsResponse>('/cart/partialItems')).pipe(
        catchAs(GenericUserNotAllowedError, { partialOrderItems: [] }),
      ),
    );
    this.getFreeShippingThreshold = share('getFreeShippingThreshold', () =>
      requestQueue
        .enqueue(
          this.api.get<FreeShippingThresholdResponse>('/cart/freeShippingThreshold', undefined, {
            authentication: 'not-required',
          }),
        )
        .pipe(map(({ freeShippingThreshold }) => freeShippingThreshold)),
    );
    this.getShippingMethod = share('getShippingMethod', () =>
      this.queue(this.api.get<ShippingMethodResponse>('/cart/shippingMethod')).pipe(
        map(({ shipModeId }) => shipModeId),
      ),
    );
    this.getShippingAddress = share('getShippingAddress', () =>
      this.queue(this.api.get<ShippingAddressResponse>('/cart/shippingAddress')),
    );
    this.getPickupPerson = share('getPickupPerson', () =>
      this.queue(this.api.get<PickupPersonResponse>('/cart/pickupPerson')),
    );
  }

  /** Emits when the cart's order changes for a reason other than this device. */
  get events() {
    return this.cartWatcher.events;
  }

  /** Starts checkout: recalculates the prices and locks the cart until it changes again. */
  recalculateLockAndGetCart() {
    return this.queue(this.api.post<Cart>('/cart/recalculateLockAndGetCart'));
  }

  /** Like `recalculateLockAndGetCart`, without the same-day delivery information. */
  recalculateLockAndGetLightCart() {
    return this.queue(this.api.post<LightCart>('/cart/light/recalculateLockAndGetCart'));
  }

  // Lines

  addItem(item: AddCartItemParams) {
    return this.queue(
      this.api.post<{ orderId: string; items: [{ orderItemId: string }] }>(
        '/cart/items',
        { items: [item] },
        { authentication: 'promote-to-guest' },
      ),
    ).pipe(map(({ orderId, items: [{ orderItemId }] }) => ({ orderId, orderItemId })));
  }

  addItems(items: AddCartItemParams[], isBundle = false) {
    return this.queue(
      this.api.post<AddCartItemsResponse>(
        '/cart/items',
        { items, isBundle },
        { authentication: 'promote-to-guest' },
      ),
    );
  }

  updateItem({ orderItemId, ...changes }: UpdateCartItemParams) {
    return this.queue(this.api.patch<UpdateCartItemResponse>(path`/cart/items/${orderItemId}`, changes));
  }

  updateItems(items: UpdateCartItemParams[]) {
    return this.queue(this.api.patch<UpdateCartItemResponse>('/cart/items', { items }));
  }

  deleteItem(orderItemId: string) {
    return this.queue(this.api.delete<UpdateCartItemResponse>(path`/cart/items/${orderItemId}`));
  }

  deleteItems(orderItemIds: string[]) {
    const params = { orderItemIds: orderItemIds.join(',') };
    return this.queue(this.api.delete<UpdateCartItemResponse>('/cart/items', params));
  }

  // Shipping and same-day delivery

  /** Uses the cart's own address when no ZIP code is passed. */
  getShippingMethods(zipCode?: string) {
    const params = zipCode ? { zipCode } : undefined;
    return this.queue(this.api.get<ShippingMethodsResponse>('/cart/shippingMethods', params)).pipe(
      map(({ shipModes }) => shipModes),
    );
  }

  updateShippingMethod(shipModeId: string) {
    return this.queue(this.api.put<UpdateCartItemResponse>('/cart/shippingMethod', { shipModeId }));
  }

  setShippingAddress(addressId: string) {
    return this.queue(this.api.put<UpdateCartItemResponse>('/cart/shippingAddress/', { addressId }));
  }

  /** Moves the same-day items to the delivery window that is currently offered. */
  updateDeliveryWindow() {
    return this.queue(this.api.patch<UpdateCartItemResponse>('/cart/deliveryWindow'));
  }

  /** Estimates delivery for the given products plus the cart's same-day items. */
  estimate(request: DeliveryInfoRequest) {
    return this.requestQueue.enqueue(this.api.post<DeliveryEstimate>('/cart/estimate', request));
  }

  // The pickup person

  createPickupPerson(person: PickupPerson) {
    return this.savePickupPerson(person, false);
  }

  updatePickupPerson(person: PickupPerson) {
    return this.savePickupPerson(person, true);
  }

  savePickupPerson(person: PickupPerson, isUpdate: boolean) {
    const method = isUpdate ? 'patch' : 'post';
    return this.queue(this.api[method]<PickupPersonResponse>('/cart/pickupPerson', person));
  }

  deletePickupPerson() {
    return this.queue(this.api.delete<PickupPersonResponse>('/cart/pickupPerson'));
  }

  /** Queues a request whose response names the cart's order. The watcher sees it before the next request is sent. */
  private queue<Body extends { orderId?: string }>(request$: Observable<Body>) {
    return this.requestQueue.enqueue(this.cartWatcher.watch(request$));
  }
}
