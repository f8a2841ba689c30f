import type { LightCart } from '@client/contract/commerce/cart';
import { fakeCart } from '@test/fakes';
import { serveApi, signIn } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { Subscription } from 'rxjs';
import { NavigationService } from '@/core/navigation/NavigationService';
import { CartLoader } from './CartLoader';
import { CheckoutSession } from './CheckoutSession';

export const LOCK = 'POST /cart/light/recalculateLockAndGetCart';
export const LOAD = 'GET /cart/light';
export const DELETE_PAYMENTS = 'DELETE /cart/paymentInstruction';

export const ok = { data: { orderId: '111' } };
export const refusal = (name = 'BadRequestError') => ({ status: 400, data: { name, message: 'Refused' } });

/** Lets every request that has a response complete. */
export const settle = () => jest.advanceTimersByTimeAsync(100);

let cleanup = Subscription.EMPTY;
beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  cleanup.unsubscribe();
  jest.restoreAllMocks();
});

/** A member's session after its first reset. `responses` may be changed later; `sent()` lists the requests since. */
export async function openSession(given: Parameters<typeof serveApi>[0] = {}, cart: LightCart = fakeCart()) {
  const responses: typeof given = {
    [DELETE_PAYMENTS]: ok,
    'GET /cart/shippingAddress': ok,
    [LOCK]: { data: cart },
    [LOAD]: { data: cart },
    ...given,
  };
  const requests = serveApi(responses);
  const sent = () => requests.map(({ method, url }) => `${method.toUpperCase()} ${url}`);
  const store = startStore();
  await Promise.all([signIn(), settle()]);
  NavigationService.setDispatch(() => {});
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
  const screen = {
    scrollToTop: jest.fn(),
    resetCvc: jest.fn(),
    getCategoryPaths: () => ({}),
    isFocused: jest.fn(() => true),
  };
  cleanup = new Subscription();
  const session = new CheckoutSession(new CartLoader(store), store, screen, cleanup);
  session.open();
  await settle();
  const opening = sent();
  requests.length = 0;
  const close = () => cleanup.unsubscribe();
  return {
    session,
    state: session.state,
    store,
    screen,
    close,
    responses,
    requests,
    sent,
    opening,
    navigate,
  };
}
