import { expectLogged } from '@test/log';
import { serveApi } from '@test/serveApi';
import { setReachable } from '@test/setReachable';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Observable } from 'rxjs';
import { logger } from '@/core/api/logger';
import { NetworkStateSourceImpl } from '@/platform/device/NetworkStateSourceImpl';
import { permissions } from '@/platform/device/permissions';
import { setUnhandledErrorHandler } from '@/platform/runtime/setUnhandledErrorHandler';

jest.mock('@/platform/runtime/setUnhandledErrorHandler', () => ({ setUnhandledErrorHandler: jest.fn() }));
jest.mock('@/ui/base/useTypefaces', () => ({ useTypefaces: () => true }));

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

let App: typeof import('./App').App;
beforeAll(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'info').mockReturnValue();
  jest.spyOn(NetworkStateSourceImpl, 'addNetworkStateChangeListener').mockReturnValue(() => {});
  jest.spyOn(permissions, 'check').mockResolvedValue('blocked');
  serveApi({
    'GET /serverStatus': { data: { status: 200 } },
    'GET /config/native_app/sourceUrl': { data: { source: 'https://www.example' } },
    'GET /user/defaultStoreId': { data: {} },
    'GET /user/vehicles': { data: { vehicles: [] } },
    'GET /products/brands': { data: { productBrands: [] } },
    'GET /cart/freeShippingThreshold': { data: { amount: 35, currency: 'USD' } },
  });
  // Loading `App` creates the store, which starts by reading storage.
  App = require('./App').App;
});

it('starts with the home screen, and says when there is no internet', async () => {
  jest.useFakeTimers();
  render(<App />);
  await pass(1000);
  expect(screen.getByTestId('home')).toBeVisible();

  expect(screen.queryByText('No Network')).toBeNull();
  act(() => setReachable(false));
  await pass(1000);
  expect(screen.getByText('No Network')).toBeVisible();
  act(() => setReachable(true));
  await pass(1000);
  expect(screen.queryByText('No Network')).toBeNull();

  // The phone may be wrong.
  act(() => setReachable(false));
  await pass(1000);
  fireEvent.press(screen.getByText('Try Anyway'));
  await pass(1000);
  expect(screen.queryByText('No Network')).toBeNull();
});

it.each([
  [true, 'Global unhandled fatal error'],
  [false, 'Global unhandled error'],
])('sends the log with an error that nobody caught, fatal: %s', (isFatal, message) => {
  const send = jest.fn();
  jest.spyOn(logger, 'flush').mockReturnValue(new Observable(send));
  jest.mocked(setUnhandledErrorHandler).mock.lastCall?.[0](new Error('no'), isFatal);
  expectLogged('error', message);
  expect(send).toHaveBeenCalledTimes(1);
});
