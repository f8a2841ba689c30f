import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { setReachable } from '@test/setReachable';
import { startStore } from '@test/startStore';
import { fakeWalletCard } from '@test/wallet';
import { act, screen, waitFor } from '@testing-library/react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { type DefaultPaymentMethod, getDefaultPaymentMethod } from '@/core/store/checkout';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { setDefaultPaymentMethod } from '@/core/thunks/checkoutActions';
import { ScaledText } from '@/ui/base/ScaledText';
import { useStoredPayments } from './useStoredPayments';

function Probe({ isRegistered = true }) {
  const { storedPaymentsLoaded, storedCardId } = useStoredPayments(isRegistered);
  return <ScaledText>{`${storedCardId}, ${storedPaymentsLoaded ? 'loaded' : 'unknown'}`}</ScaledText>;
}

beforeEach(async () => {
  await signIn();
  setFlag(LaunchDarklyFlags.EnableStoredPayments, true);
});

const walletOf = (...cardIds: string[]) => ({
  data: { cards: cardIds.map((digitalWalletId) => fakeWalletCard({ digitalWalletId })) },
});

test.each<[DefaultPaymentMethod, string[], DefaultPaymentMethod | undefined]>([
  [{ type: 'credit card', cardId: 'old' }, ['new'], { type: 'credit card', cardId: 'new' }],
  [{ type: 'credit card', cardId: 'old' }, [], undefined],
  [{ type: 'paypal' }, ['new'], { type: 'paypal' }],
])('what was remembered as %j is with the default cards %j', async (remembered, cardIds, expected) => {
  serveApi({ 'GET /wallet/cards': walletOf(...cardIds) });
  const store = startStore();
  store.dispatch(setDefaultPaymentMethod(remembered));
  render(<Probe />, { store });
  await screen.findByText(`${cardIds[0]}, loaded`);
  expect(getDefaultPaymentMethod(store.getState())).toEqual(expected);
});

test('a wallet that could not be loaded is known once the network is back', async () => {
  const responses: Parameters<typeof serveApi>[0] = {
    'GET /wallet/cards': () => Promise.reject(new Error('Network request failed')),
  };
  const requests = serveApi(responses);
  setReachable(false);
  render(<Probe />, { route: 'CartCheckout' });
  await waitFor(() => expectLogged('error', 'Failed action in observable thunk'));
  expect(screen.getByText('undefined, unknown')).toBeOnTheScreen();

  responses['GET /wallet/cards'] = walletOf('visa');
  requests.length = 0;
  act(() => {
    setReachable(true);
    networkIsBack$.next();
  });
  await screen.findByText('visa, loaded');
  expect(requests).toHaveLength(1);
});

test('whoever signs in again gets the wallet loaded anew', async () => {
  const responses: Parameters<typeof serveApi>[0] = { 'GET /wallet/cards': walletOf('visa') };
  serveApi(responses);
  render(<Probe />);
  await screen.findByText('visa, loaded');
  screen.rerender(<Probe isRegistered={false} />);
  const second = heldBack(walletOf('visa'));
  responses['GET /wallet/cards'] = second.respond;
  screen.rerender(<Probe />);
  expect(screen.getByText('visa, unknown')).toBeOnTheScreen();
  second.release();
  await screen.findByText('visa, loaded');
});
