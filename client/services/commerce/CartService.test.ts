import { lastValueFrom, map, mergeMap, type Observable, throwError, timer } from 'rxjs';
import { FulfillmentMode } from '../../contract/commerce/fulfillmentEnums';
import {
  BadRequestError,
  GenericUserNotAllowedError,
  InvalidPromoCodeError,
} from '../../contract/errors/typedErrors';
import { CartWatcherService } from '../../core/identity/CartWatcherService';
import { ObservableQueue } from '../../core/streams/ObservableQueue';
import { scriptedAuth } from '../scriptedAuth';
import { CartService } from './CartService';
import { PromoService } from './PromoService';

const item = { productId: '9', quantity: 1, fulfillment: { mode: FulfillmentMode.HomeShipping as const } };
const added = { orderId: '1', items: [{ orderItemId: '2' }] };

function setUp(script: Record<string, unknown>, shared = {}) {
  const auth = scriptedAuth(script);
  const watcher = new CartWatcherService();
  jest.spyOn(watcher, 'onRequest');
  jest.spyOn(watcher, 'reset');
  const queue = new ObservableQueue();
  const cart = new CartService(auth, watcher, shared, queue);
  return { auth, watcher: jest.mocked(watcher), cart, promo: new PromoService(auth, watcher, queue) };
}

it('sends one request at a time, in subscription order, including promotion codes', async () => {
  jest.useFakeTimers({ now: 0 });
  const log: string[] = [];
  const note = (text: string) => log.push(`${Date.now()} ${text}`);
  const slow = (respond: () => unknown) => () => {
    note('sent');
    return timer(10).pipe(map(respond));
  };
  const { auth, cart, promo, watcher } = setUp({
    'POST /cart/items': slow(() => added),
    'POST /cart/promotion': () => {
      note('sent');
      return timer(10).pipe(mergeMap(() => throwError(() => new InvalidPromoCodeError())));
    },
    'GET /cart/light': slow(() => ({ orderId: '1' })),
  });
  watcher.onRequest.mockImplementation((orderId) => note(`watcher ${orderId}`));
  const send = (name: string, request$: Observable<unknown>) =>
    request$.subscribe({ next: () => note(name), error: () => note(`${name} failed`) });

  const late$ = cart.getLightCart();
  send('item', cart.addItem(item));
  send('code', promo.applyCode('SAVE'));
  send('left', cart.deleteItem('2')).unsubscribe();
  send('cart', late$);
  await jest.advanceTimersByTimeAsync(100);

  expect(auth.calls()).toEqual(['POST /cart/items', 'POST /cart/promotion', 'GET /cart/light']);
  expect(log).toEqual([
    '0 sent',
    '10 watcher 1',
    '10 item',
    '10 sent',
    '20 code failed',
    '20 sent',
    '30 watcher 1',
    '30 cart',
  ]);
});

type Case = [
  call: string,
  respond: unknown,
  run: (cart: CartService) => Observable<unknown>,
  result: unknown,
  reported: string[],
  resets?: number,
];

it.each<Case>([
  ['POST /cart/items', added, (cart) => cart.addItem(item), { orderId: '1', orderItemId: '2' }, ['1']],
  ['DELETE /cart', '', (cart) => cart.deleteCart(), '', [], 1],
  ['GET /cart/freeShippingThreshold', {}, (cart) => cart.getFreeShippingThreshold(), undefined, []],
  [
    'GET /cart/partialItems',
    { orderId: '1', partialOrderItems: [] },
    (cart) => cart.getPartialOrderItems(),
    { orderId: '1', partialOrderItems: [] },
    ['1'],
  ],
  [
    'GET /cart/partialItems',
    { partialOrderItems: [] },
    (cart) => cart.getPartialOrderItems(),
    { partialOrderItems: [] },
    [],
  ],
  [
    'GET /cart/partialItems',
    throwError(() => new GenericUserNotAllowedError()),
    (cart) => cart.getPartialOrderItems(),
    { partialOrderItems: [] },
    [],
  ],
])('%s with the response %j', async (call, respond, run, result, reported, resets = 0) => {
  const { cart, watcher } = setUp({ [call]: respond });
  await expect(lastValueFrom(run(cart))).resolves.toEqual(result);
  expect(watcher.onRequest.mock.calls.flat()).toEqual(reported);
  expect(watcher.reset).toHaveBeenCalledTimes(resets);
});

it('passes errors on without notifying the watcher', async () => {
  const failure = throwError(() => new BadRequestError());
  const { cart, watcher } = setUp({ 'DELETE /cart': failure, 'GET /cart/partialItems': failure });
  await expect(lastValueFrom(cart.deleteCart())).rejects.toBeInstanceOf(BadRequestError);
  await expect(lastValueFrom(cart.getPartialOrderItems())).rejects.toBeInstanceOf(BadRequestError);
  expect(watcher.reset).not.toHaveBeenCalled();
  expect(watcher.onRequest).not.toHaveBeenCalled();
});

it('shares one light cart among parallel callers when enabled', async () => {
  const { auth, cart } = setUp({ 'GET /cart/light': { orderId: '1' } }, { getLightCart: true });
  const send = () => lastValueFrom(cart.getLightCart());
  const [first, ...others] = await Promise.all([send(), send(), send()]);
  expect(others).toEqual([first, first]);
  expect(auth.requests).toHaveLength(1);
  await send();
  expect(auth.requests).toHaveLength(2);
});

it('sends only what it was given', async () => {
  const done = { orderId: '1' };
  const { auth, cart } = setUp({
    'GET /cart/shippingMethods': { ...done, shipModes: [] },
    'DELETE /cart/items': done,
    'PATCH /cart/items/a%2Fb': done,
  });
  await lastValueFrom(cart.getShippingMethods(''));
  await lastValueFrom(cart.getShippingMethods('12345'));
  await lastValueFrom(cart.deleteItems(['1', '2']));
  await lastValueFrom(cart.updateItem({ orderItemId: 'a/b' }));
  expect(auth.requests.map(({ params, data }) => params ?? data)).toEqual([
    undefined,
    { zipCode: '12345' },
    { orderItemIds: '1,2' },
    {},
  ]);
});
