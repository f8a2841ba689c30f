import { NEVER, of, Subject, throwError } from 'rxjs';
import { InvalidPaymentError } from '../../contract/errors/typedErrors';
import { CartWatcherService } from './CartWatcherService';

it('reports an order that this device did not start', () => {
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

it.each<[string, (watcher: CartWatcherService) => void]>([
  ['the last reset', (watcher) => watcher.reset()],
  ['a change that is under way', (watcher) => watcher.pause()],
  ['a change that has ended', (watcher) => watcher.pause()()],
])('keeps no order id from a request that began before %s', (_, change) => {
  const watcher = new CartWatcherService();
  const listener = jest.fn();
  watcher.events.on('unexpected-order-change', listener);
  const late$ = new Subject<{ orderId: string }>();

  watcher.onRequest('2');
  watcher.watch(late$).subscribe();
  change(watcher);
  late$.next({ orderId: '1' });
  watcher.watch(of({ orderId: '2' })).subscribe();
  expect(listener).not.toHaveBeenCalled();
});

it.each([
  ['was refused', throwError(() => new InvalidPaymentError()), 1],
  ['was cancelled', NEVER, 1],
  ['may have happened', throwError(() => new Error('Network request failed')), 0],
])('knows whether to expect the same order after a change that %s', (_, change$, alarms) => {
  const watcher = new CartWatcherService();
  const listener = jest.fn();
  watcher.events.on('unexpected-order-change', listener);
  watcher.onRequest('1');

  watcher
    .endOrder(change$)
    .subscribe({ error: () => {} })
    .unsubscribe();
  watcher.watch(of({ orderId: '2' })).subscribe();
  expect(listener).toHaveBeenCalledTimes(alarms);
});
