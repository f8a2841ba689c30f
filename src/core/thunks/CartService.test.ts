import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { BadCommunicationError, BadRequestError } from '@client/contract/errors/typedErrors';
import { catchError, firstValueFrom, of, Subject, throwError } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { APIClient } from '../api/APIClient';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { CartService } from './CartService';
import { updateCartState } from './cartActions';
import { startApp } from './thunkFixture';

type Request = Parameters<typeof CartService.addItemToCart>[0];

const fulfillment = { mode: FulfillmentMode.HomeShipping } as const;
const trackingInformation = { page: 'product_list_page', listName: 'search plp' };

const request = (id: string, refreshPartialItems?: boolean) =>
  ({
    addToCartParams: {
      product: { id },
      price: { id, loading: false },
      quantity: 2,
      fulfillment,
      refreshPartialItems,
    },
    trackingInformation,
  }) as Request;

/** The data sent to analytics for a product. */
const report = (id: string, shouldTrackPrice: boolean) => [
  { productId: id, quantity: 2, fulfillment },
  { id },
  { id, loading: false },
  { ...trackingInformation, shouldTrackPrice },
];

let app: Awaited<ReturnType<typeof startApp>>;
let events: unknown[];
beforeEach(async () => {
  events = [];
  jest.spyOn(AnalyticsService, 'trackAddToCart').mockImplementation((...values) => void events.push(values));
  app = await startApp();
});

it('reports what it has added, and then has the cart loaded again if asked to', async () => {
  CartService.refreshPartialItems$.subscribe(() => events.push('refresh'));
  const responses = { 'POST /cart/items': { orderId: '5', items: [{ orderItemId: '7' }] } };
  app.respond(responses);
  expect(await firstValueFrom(CartService.addItemToCart(request('1', true)))).toEqual({ orderId: '5' });
  app.respond(responses);
  await firstValueFrom(CartService.addItemToCart(request('2')));
  expect(events).toEqual([report('1', true), 'refresh', report('2', true)]);
});

it('adds several products with one request', async () => {
  app.respond({ 'POST /cart/items': { orderId: '5', items: [] } });
  const result = await firstValueFrom(CartService.addItemsToCart([request('1'), request('2')]));
  expect(result).toEqual({ orderId: '5' });
  expect(app.sent()).toEqual(['POST /cart/items']);
  expect(app.server.requests.at(-1)?.data).toEqual({
    items: [report('1', false)[0], report('2', false)[0]],
    isBundle: false,
  });
  expect(events).toEqual([report('1', false), report('2', false)]);
});

it('reports nothing when the server refuses', async () => {
  app.server.refuseNext('POST /cart/items', ErrorNames.UNAVAILABLE_PRODUCT_QUANTITY);
  await expect(firstValueFrom(CartService.addItemToCart(request('1', true)))).rejects.toMatchObject({
    message: 'Refused',
  });
  expect(events).toEqual([]);
});

it.each([
  ['addItem', () => CartService.addItemToCart(request('1'))],
  ['addItems', () => CartService.addItemsToCart([request('1')])],
] as const)('has the cart loaded again when only the response of %s may be lost', async (method, add) => {
  const refresh = jest.fn();
  const refreshes = CartService.refreshPartialItems$.subscribe(refresh);
  const failure = new NetworkUnreachableError();
  jest.spyOn(APIClient.cart, method).mockReturnValueOnce(throwError(() => failure));
  await expect(firstValueFrom<unknown>(add())).rejects.toBe(failure);
  expect(refresh).toHaveBeenCalledTimes(1);
  refreshes.unsubscribe();
});

it.each([
  ['holds two more', 3, { orderId: '5' }, 1],
  ['holds one more', 2, 'Lost', 0],
])(
  'two products whose response was lost count as added if the cart %s',
  async (_, quantity, result, reports) => {
    const line = { orderItemId: '7', productId: '1', fulfillment };
    const before = { partialOrderItems: [{ ...line, quantity: 1 }], freeShippingThreshold: undefined };
    app.dispatch(updateCartState(before));
    app.respond({ 'GET /cart/partialItems': { orderId: '5', partialOrderItems: [{ ...line, quantity }] } });
    jest.spyOn(APIClient.cart, 'addItem').mockReturnValueOnce(throwError(() => 'Lost'));
    const outcome$ = CartService.addItemToCart(request('1')).pipe(catchError((failure) => of(failure)));
    expect(await firstValueFrom(outcome$)).toEqual(result);
    expect(events.filter(Array.isArray)).toHaveLength(reports);
  },
);

it.each<[string, 'change' | 'changeLines', unknown, unknown[]]>([
  ['is done', 'change', undefined, [{ forceLock: true }]],
  ['may be done', 'change', new BadCommunicationError(), [{}]],
  ['was refused', 'change', new BadRequestError(), []],
  ['of lines was refused', 'changeLines', new BadRequestError(), [{}]],
  ['of lines may be done', 'changeLines', new BadCommunicationError(), [{}]],
])(
  'lets an order wait for a change, and reloads the open cart when it %s',
  (_, method, failure, expected) => {
    const refreshes: unknown[] = [];
    const isChanging: boolean[] = [];
    const listeners = [
      CartService.refresh$.subscribe((options) => refreshes.push(options)),
      CartService.isChanging$.subscribe((value) => isChanging.push(value)),
    ];
    const change$ = new Subject<void>();
    CartService[method](change$, { forceLock: true }).subscribe({ error: ignoreLoggedError }).unsubscribe();
    expect(CartService.isChanging()).toBe(true);
    if (failure) change$.error(failure);
    else change$.next();
    change$.complete();
    expect(refreshes).toEqual(expected);
    expect(isChanging).toEqual([false, true, false]);
    for (const listener of listeners) listener.unsubscribe();
  },
);

it('without an open cart, a change reloads what the other screens show of it', () => {
  const reload = jest.fn();
  const listener = CartService.refreshPartialItems$.subscribe(reload);
  CartService.change(of(null)).subscribe();
  expect(reload).toHaveBeenCalledTimes(1);
  listener.unsubscribe();
});

it('passes reload requests to the cart screen', () => {
  CartService.reset$.subscribe((value) => events.push(value));
  CartService.refresh$.subscribe((value) => events.push(value));
  CartService.reset();
  CartService.refresh();
  CartService.refresh({ forceLock: true });
  expect(events).toEqual([true, {}, { forceLock: true }]);
});
