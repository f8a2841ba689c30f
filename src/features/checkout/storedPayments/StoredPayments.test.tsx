import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { cardGateway, fakeBillingAddress, fakeWalletCard } from '@test/wallet';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { getIsLoadingWalletCards } from '@/core/store/wallet';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import * as alerts from '@/platform/system/alert';
import { StoredPayments } from './StoredPayments';

const conflict = { status: 409, data: { name: ErrorNames.CONFLICT, message: 'Duplicate' } };

async function open(responses: Parameters<typeof serveApi>[0] = {}) {
  await signIn();
  let cards = [fakeWalletCard({ nickName: 'Old' })];
  const requests = serveApi({
    ...cardGateway,
    'GET /user/addresses': { data: { addresses: [fakeBillingAddress()] } },
    'GET /wallet/cards': () => ({ data: { cards } }),
    'DELETE /wallet/cards/visa': () => {
      cards = [];
      return { data: '' };
    },
    ...responses,
  });
  return { requests, ...render(<StoredPayments />, { route: 'StoredPayments' }) };
}

const answerAlerts = (answer: string) =>
  jest
    .spyOn(alerts, 'showAlert')
    .mockImplementation((_title, _message, buttons) =>
      buttons?.find(({ text }) => text === answer)?.onPress?.(),
    );

async function saveTheSameCard(answer: string) {
  answerAlerts(answer);
  fireEvent.changeText(await screen.findByPlaceholderText('Card Number'), '4111111111111111');
  fireEvent.changeText(screen.getByPlaceholderText('MM/YY'), '539');
  fireEvent.changeText(screen.getByPlaceholderText('CVV/CVC'), '123');
  fireEvent(screen.getByLabelText('Address'), 'select', 'home');
  await waitFor(() => expect(screen.getByLabelText('Save Card')).toBeEnabled());
  fireEvent.press(screen.getByLabelText('Save Card'));
}

test('an incomplete card hides neither the others nor the form for a new one', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const incomplete = fakeWalletCard({ digitalWalletId: 'other', expirationDate: undefined });
  await open({ 'GET /wallet/cards': { data: { cards: [incomplete, fakeWalletCard({ nickName: 'Old' })] } } });
  await screen.findByText('Old');
  expect(screen.getByPlaceholderText('Card Number')).toBeVisible();
});

test('the form stays open while the wallet loads again after a gap in the connection', async () => {
  await open();
  const field = await screen.findByPlaceholderText('Card Number');
  serveApi({ 'GET /user/addresses': heldBack({}).respond, 'GET /wallet/cards': heldBack({}).respond });
  act(() => networkIsBack$.next());
  expect(field).toBeVisible();
});

test('a refused duplicate leaves the stored card and what was typed', async () => {
  await open({ 'POST /wallet/cards': conflict });
  await saveTheSameCard('NO');
  await screen.findByText('Oops, something went wrong! Card has already been saved in wallet.');
  await screen.findByDisplayValue('4111 1111 1111 1111');
  expect(screen.getByText('Old')).toBeTruthy();
});

test('a deleted card leaves the list although its replacement is refused', async () => {
  await open({ 'POST /wallet/cards': conflict });
  await saveTheSameCard('YES');
  await waitFor(() => expectLogged('error', 'Error saving wallet card'));
  await waitFor(() =>
    expect(screen.queryByText('Old', { includeHiddenElements: true })).not.toBeOnTheScreen(),
  );
});

test('a failed update keeps the edit modal open, from which the card can be deleted', async () => {
  const { requests } = await open({ 'PATCH /wallet/cards/visa': conflict });
  await screen.findByPlaceholderText('Card Number');
  fireEvent.press(await screen.findByLabelText('Edit Card'));
  await screen.findByText('XXXXXXXXXXXX1111');
  fireEvent.changeText(screen.getByDisplayValue('Old'), '');
  fireEvent.press(screen.getByLabelText('Update Card'));
  await screen.findByText('Oops, something went wrong! There was a problem updating your card!');
  expect(requests.at(-1)?.data).toEqual({ nickName: '', address: fakeBillingAddress() });

  answerAlerts('DELETE');
  fireEvent.press(screen.getByText('Delete'));
  await waitFor(() => expect(screen.queryByText(/^(Old|Edit Payment Card)$/)).not.toBeOnTheScreen());
});

test.each([
  ['saved', 'Update Card', 'PATCH', [fakeWalletCard()]],
  ['deleted', 'Delete', 'DELETE', []],
])(
  'a %s card leaves only after a picker that is still open over it, which an iPhone would close instead',
  async (_, button, method, cards) => {
    answerAlerts('DELETE');
    const changed = heldBack({ data: {} });
    const wallets = [cards, [fakeWalletCard()]];
    await open({
      'GET /wallet/cards': () => ({ data: { cards: wallets.pop() } }),
      [`${method} /wallet/cards/visa`]: changed.respond,
    });
    fireEvent.press(await screen.findByLabelText('Edit Card'));
    const modal = within(await screen.findByLabelText('Edit Payment Card'));
    fireEvent.press(modal.getByLabelText(button));
    fireEvent.press(modal.getByText('77 East Gay Street'));
    fireEvent.press(modal.getByRole('combobox'));
    changed.release();
    await waitFor(() => expect(screen.queryByText('Edit Payment Card')).not.toBeOnTheScreen());
    const isPresented = () => screen.UNSAFE_getAllByType(Modal).some(({ props }) => props.visible);
    expect(isPresented()).toBe(true);
    await waitFor(() => expect(isPresented()).toBe(false));
  },
);

test('a deletion that ends late closes no other card', async () => {
  const deleted = heldBack({ data: '' });
  const other = fakeWalletCard({ digitalWalletId: 'other', nickName: 'Other' });
  const wallets = [[other], [fakeWalletCard({ nickName: 'Old' }), other]];
  await open({
    'GET /wallet/cards': () => ({ data: { cards: wallets.pop() } }),
    'DELETE /wallet/cards/visa': deleted.respond,
  });
  answerAlerts('DELETE');
  const edit = async (index: number) => {
    await screen.findByText('Old');
    fireEvent.press(screen.getAllByLabelText('Edit Card')[index] ?? screen.root);
    await screen.findByText('Edit Payment Card');
  };
  await edit(0);
  fireEvent.press(screen.getByText('Delete'));
  fireEvent.press(screen.getAllByLabelText(/back/i).at(-1) ?? screen.root);
  await waitFor(() => expect(screen.queryByText('Edit Payment Card')).not.toBeOnTheScreen());
  await edit(1);
  deleted.release();
  await waitFor(() => expect(screen.queryByText('Old')).not.toBeOnTheScreen());
  await waitFor(() => expect(screen.getByLabelText('Update Card')).toBeEnabled());
  expect(screen.getByText('Edit Payment Card')).toBeOnTheScreen();
});

test('a wallet that cannot be loaded leaves the form for a new card, without a message', async () => {
  await open({ 'GET /wallet/cards': conflict });
  await screen.findByPlaceholderText('Card Number');
  expect(screen.queryByText(/^Oops/)).toBeNull();
});

test('leaving before the wallet has loaded does not leave it loading', async () => {
  const { store, unmount } = await open({ 'GET /wallet/cards': () => new Promise(() => {}) });
  await waitFor(() => expect(getIsLoadingWalletCards(store.getState())).toBe(true));
  unmount();
  expect(getIsLoadingWalletCards(store.getState())).toBe(false);
});

describe('while a change of one card is slow', () => {
  const numbers = { a: '0000', b: '1111', c: '2222' };
  const cardsWith = (fields: (id: string) => Parameters<typeof fakeWalletCard>[0]) =>
    Object.entries(numbers).map(([id, lastDigits]) =>
      fakeWalletCard({ digitalWalletId: id, maskedPan: `411111XXXXXX${lastDigits}`, ...fields(id) }),
    );
  const radio = (id: keyof typeof numbers) =>
    screen.findByLabelText(`Credit card ending in ${[...numbers[id]].join(' ')}`);

  test.each<[string, (keyof typeof numbers)[]]>([
    ['another card', ['b', 'c']],
    ['the first choice again', ['b', 'c', 'b']],
  ])('the latest choice wins: %s', async (_, choices) => {
    const chosen = ['a'];
    const choose = (id: string) => () => {
      chosen.push(id);
      return { data: {} };
    };
    const slow = heldBack(choose('b'));
    await open({
      'GET /wallet/cards': () => ({
        data: { cards: cardsWith((id) => ({ isDefault: id === chosen.at(-1) })) },
      }),
      'PATCH /wallet/cards/a': choose('a'),
      'PATCH /wallet/cards/b': slow.respond,
      'PATCH /wallet/cards/c': choose('c'),
    });
    for (const id of choices) fireEvent.press(await radio(id));
    slow.release();
    await waitFor(() => expect(chosen).toEqual(['a', ...choices]));
    await waitFor(async () => expect(await radio(choices.at(-1) ?? 'a')).toBeSelected());
  });

  test('the next expired card is deleted, too', async () => {
    const deleted = { data: '' };
    const slow = heldBack(deleted);
    const { requests } = await open({
      'GET /wallet/cards': { data: { cards: cardsWith(() => ({ expirationDate: '01/2020' })) } },
      'DELETE /wallet/cards/b': slow.respond,
      'DELETE /wallet/cards/c': deleted,
    });
    await radio('b');
    for (const digits of ['1 1 1 1', '2 2 2 2'])
      fireEvent.press(screen.getByHintText(`Deletes the expired card ending in ${digits}`));
    slow.release();
    await waitFor(() => expect(requests).toContainEqual(expect.objectContaining({ url: '/wallet/cards/c' })));
  });
});
