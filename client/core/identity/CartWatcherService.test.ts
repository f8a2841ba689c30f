import { CartWatcherService } from './CartWatcherService';

it('tells of an order that nobody here has begun', () => {
  const watcher = new CartWatcherService();
  const listener = jest.fn();
  const stop = watcher.events.on('unexpected-order-change', listener);

  for (const orderId of ['1', '1']) watcher.onRequest(orderId);
  watcher.reset();
  watcher.onRequest('2');
  expect(listener).not.toHaveBeenCalled();

  for (const orderId of ['3', '3']) watcher.onRequest(orderId);
  expect(listener).toHaveBeenCalledTimes(1);

  stop();
  watcher.onRequest('4');
  expect(listener).toHaveBeenCalledTimes(1);
});
