import { NavigationService } from '../navigation/NavigationService';
import { toasts$ } from '../toasts/Toast';
import { CartService } from './CartService';
import { CartWatcherService } from './CartWatcherService';
import { getPartialOrderItems } from './cartActions';
import { startApp } from './thunkFixture';

it('takes the user to their cart when another device has changed it', async () => {
  jest.useFakeTimers();
  const app = await startApp();
  const events: string[] = [];
  NavigationService.setDispatch(({ payload }) => events.push(`open ${Object(payload).name}`));
  CartService.reset$.subscribe(() => events.push('reset'));
  CartWatcherService.initialize();

  app.respond({
    'GET /cart/partialItems': { orderId: '5', partialOrderItems: [] },
    'GET /user/defaultStoreId': { defaultStoreId: '8968' },
    'GET /user/vehicles': { vehicles: [{ id: '1' }] },
  });
  await app.run(getPartialOrderItems());
  expect(events).toEqual([]);
  app.respond({ 'GET /cart/partialItems': { orderId: '6', partialOrderItems: [] } });
  await app.run(getPartialOrderItems());
  await jest.advanceTimersByTimeAsync(0);

  expect(events).toEqual(['reset', 'open CartCheckout']);
  expect([...toasts$.value.keys()].map(({ message }) => message)).toEqual([
    'Your cart has changed due to an interaction on another device.',
  ]);
  expect(app.getState()).toMatchObject({
    stores: { defaultStoreId: '8968' },
    garage: { vehicles: [{ id: '1' }] },
  });
});
