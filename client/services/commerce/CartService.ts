import { catchError, identity, type MonoTypeOperatorFunction, map, type Observable, of } from 'rxjs';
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
import type { HttpConfig } from '../../contract/registry/http';
import type { AuthInterface, AuthRequestOptions } from '../../core/identity/AuthInterface';
import type { CartWatcherService } from '../../core/identity/CartWatcherService';
import type { ObservableQueue } from '../../core/streams/ObservableQueue';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';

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

  constructor(
    private readonly auth: AuthInterface,
    private readonly cartWatcher: Pick<CartWatcherService, 'watch' | 'endOrder' | 'events'>,
    sharedRequests: Partial<Record<SharedOperation, boolean>> = {},
    private readonly requestQueue: Pick<ObservableQueue, 'enqueue'>,
  ) {
    const share = <Value>(operation: SharedOperation, send: () => Observable<Value>) =>
      optionallySharedRequest(sharedRequests[operation], send);
    const getLightCart = (shouldRecalculate: boolean) => () =>
      this.send<LightCart>(() => ({ method: 'GET', url: '/cart/light', params: { shouldRecalculate } }));

    this.getCart = share('getCart', () => this.send<Cart>(() => ({ method: 'GET', url: '/cart' })));
    this.getLightCart = share('getLightCart', getLightCart(true));
    this.getLightCartWithoutRecalculate = share('getLightCartWithoutRecalculate', getLightCart(false));
    this.deleteCart = share('deleteCart', () =>
      this.enqueue(
        () => ({ method: 'DELETE', url: '/cart', expectJson: false }),
        (request$) => cartWatcher.endOrder(request$),
      ),
    );
    this.getPartialOrderItems = share('getPartialOrderItems', () =>
      this.enqueue<PartialOrderItemsResponse>(
        () => ({ method: 'GET', url: '/cart/partialItems' }),
        (request$) => cartWatcher.watch(request$),
      ).pipe(
        catchError((failure: unknown) => {
          if (failure instanceof GenericUserNotAllowedError) return of({ partialOrderItems: [] });
          throw failure;
        }),
      ),
    );
    this.getFreeShippingThreshold = share('getFreeShippingThreshold', () =>
      this.enqueue<FreeShippingThresholdResponse>(
        () => ({ method: 'GET', url: '/cart/freeShippingThreshold' }),
        undefined,
        'not-required',
      ).pipe(map(({ freeShippingThreshold }) => freeShippingThreshold)),
    );
    this.getShippingMethod = share('getShippingMethod', () =>
      this.send<ShippingMethodResponse>(() => ({ method: 'GET', url: '/cart/shippingMethod' })).pipe(
        map(({ shipModeId }) => shipModeId),
      ),
    );
    this.getShippingAddress = share('getShippingAddress', () =>
      this.send<ShippingAddressResponse>(() => ({ method: 'GET', url: '/cart/shippingAddress' })),
    );
    this.getPickupPerson = share('getPickupPerson', () =>
      this.send<PickupPersonResponse>(() => ({ method: 'GET', url: '/cart/pickupPerson' })),
    );
  }

  /** Emits when the cart's order changes for a reason other than this device. */
  get events() {
    return this.cartWatcher.events;
  }

  /** Starts checkout: recalculates the prices and locks the cart until it changes again. */
  recalculateLockAndGetCart() {
    return this.send<Cart>(() => ({ method: 'POST', url: '/cart/recalculateLockAndGetCart' }));
  }

  /** Like `recalculateLockAndGetCart`, without the same-day delivery information. */
  recalculateLockAndGetLightCart() {
    return this.send<LightCart>(() => ({ method: 'POST', url: '/cart/light/recalculateLockAndGetCart' }));
  }

  // Lines

  addItem(item: AddCartItemParams) {
    return this.send<{ orderId: string; items: [{ orderItemId: string }] }>(
      () => ({ method: 'POST', url: '/cart/items', data: { items: [item] } }),
      'promote-to-guest',
    ).pipe(map(({ orderId, items: [{ orderItemId }] }) => ({ orderId, orderItemId })));
  }

  addItems(items: AddCartItemParams[], isBundle = false) {
    return this.send<AddCartItemsResponse>(
      () => ({ method: 'POST', url: '/cart/items', data: { items, isBundle } }),
      'promote-to-guest',
    );
  }

  updateItem({ orderItemId, ...changes }: UpdateCartItemParams) {
    return this.send(() => ({ method: 'PATCH', url: path`/cart/items/${orderItemId}`, data: changes }));
  }

  updateItems(items: UpdateCartItemParams[]) {
    return this.send(() => ({ method: 'PATCH', url: '/cart/items', data: { items } }));
  }

  deleteItem(orderItemId: string) {
    return this.send(() => ({ method: 'DELETE', url: path`/cart/items/${orderItemId}` }));
  }

  deleteItems(orderItemIds: string[]) {
    const params = { orderItemIds: orderItemIds.join(',') };
    return this.send(() => ({ method: 'DELETE', url: '/cart/items', params }));
  }

  // Shipping and same-day delivery

  /** Uses the cart's own address when no ZIP code is passed. */
  getShippingMethods(zipCode?: string) {
    const params = zipCode ? { zipCode } : undefined;
    return this.send<ShippingMethodsResponse>(() => ({
      method: 'GET',
      url: '/cart/shippingMethods',
      params,
    })).pipe(map(({ shipModes }) => shipModes));
  }

  updateShippingMethod(shipModeId: string) {
    return this.send(() => ({ method: 'PUT', url: '/cart/shippingMethod', data: { shipModeId } }));
  }

  setShippingAddress(addressId: string) {
    return this.send(() => ({ method: 'PUT', url: '/cart/shippingAddress/', data: { addressId } }));
  }

  /** Moves the same-day items to the delivery window that is currently offered. */
  updateDeliveryWindow() {
    return this.send(() => ({ method: 'PATCH', url: '/cart/deliveryWindow' }));
  }

  /** Estimates delivery for the given products plus the cart's same-day items. */
  estimate(request: DeliveryInfoRequest) {
    return this.enqueue<DeliveryEstimate>(() => ({ method: 'POST', url: '/cart/estimate', data: request }));
  }

  // The pickup person

  createPickupPerson(person: PickupPerson) {
    return this.savePickupPerson(person, false);
  }

  updatePickupPerson(person: PickupPerson) {
    return this.savePickupPerson(person, true);
  }

  savePickupPerson(person: PickupPerson, isUpdate: boolean) {
    const method = isUpdate ? 'PATCH' : 'POST';
    return this.send<PickupPersonResponse>(() => ({ method, url: '/cart/pickupPerson', data: person }));
  }

  deletePickupPerson() {
    return this.send<PickupPersonResponse>(() => ({ method: 'DELETE', url: '/cart/pickupPerson' }));
  }

  /** Sends a request whose response includes the cart's order id. */
  private send<Body extends { orderId: string } = UpdateCartItemResponse>(
    describe: () => HttpConfig,
    authentication?: AuthRequestOptions['authentication'],
  ) {
    return this.enqueue<Body>(describe, (request$) => this.cartWatcher.watch(request$), authentication);
  }

  /** Queues a request. The watcher sees each response before the next request is sent. */
  private enqueue<Body>(
    describe: () => HttpConfig,
    notifyWatcher: MonoTypeOperatorFunction<Body> = identity,
    authentication: AuthRequestOptions['authentication'] = 'required',
  ) {
    return this.requestQueue.enqueue(
      requestBody<Body>(this.auth, describe, { authentication }).pipe(notifyWatcher),
    );
  }
}
