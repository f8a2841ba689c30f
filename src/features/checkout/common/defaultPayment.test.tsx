import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { fakeWalletCard, walletLoaded } from '@test/wallet';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type DefaultPaymentMethod, getDefaultPaymentMethod } from '@/core/store/checkout';
import { ScaledText } from '@/ui/base/ScaledText';
import { UpdateDefaultPaymentPopup } from './UpdateDefaultPaymentPopup';
import { useLastSavedCreditCard } from './useLastSavedCreditCard';

async function accept(method: DefaultPaymentMethod, status = 200) {
  await signIn();
  const update = heldBack({ status, data: {} });
  const requests = serveApi({
    'PATCH /wallet/cards/new': update.respond,
    'GET /wallet/cards': { data: { cards: [] } },
  });
  const store = startStore();
  store.dispatch(walletLoaded(fakeWalletCard()));
  const onDismiss = jest.fn();
  render(<UpdateDefaultPaymentPopup isVisible onDismiss={onDismiss} usedPaymentMethod={method} />, { store });
  fireEvent.press(await screen.findByText('YES!'));
  // The order's confirmation waits for this, and must not wait for the wallet.
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(getDefaultPaymentMethod(store.getState())).toEqual(method);
  update.release();
  return () => requests.filter(({ method }) => method === 'patch');
}

test.each<[DefaultPaymentMethod, object[]]>([
  [{ type: 'paypal' }, []],
  [{ type: 'credit card', cardId: 'visa' }, []],
  [{ type: 'credit card', cardId: 'new' }, [{ data: { isDefault: true } }]],
])('accepting %j as the default', async (method, requests) => {
  const getUpdates = await accept(method);
  await waitFor(() => expect(getUpdates()).toMatchObject(requests));
});

test('the default is kept when the wallet refuses it', async () => {
  await accept({ type: 'credit card', cardId: 'new' }, 400);
  await screen.findByText('Oops, something went wrong! Could not set payment as default');
  expectLogged('error', 'Could not save payment as default');
});

const Probe = ({ id }: { id: string }) => (
  <ScaledText>{Object.values(useLastSavedCreditCard(id)).join('/')}</ScaledText>
);

test('a card that joins the wallet is tied to the payment of that moment', () => {
  const { store, rerender } = render(<Probe id="first" />);
  const load = (...ids: string[]) =>
    act(
      () =>
        void store.dispatch(
          walletLoaded(...ids.map((digitalWalletId) => fakeWalletCard({ digitalWalletId }))),
        ),
    );
  load('a', 'b');
  rerender(<Probe id="second" />);
  load('a', 'c');
  expect(screen.getByText('a/first')).toBeTruthy();
  load('a', 'd', 'c');
  expect(screen.getByText('d/second')).toBeTruthy();
});
