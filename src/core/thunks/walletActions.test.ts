import { heldBack, serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { fakeWalletCard, walletLoaded } from '@test/wallet';
import { lastValueFrom } from 'rxjs';
import { getDefaultWalletCard, getWalletCards } from '../store/wallet';
import { deleteWalletCard, fetchWalletCards, updateWalletCard } from './walletActions';

it('lets no older list undo a choice that has overtaken it', async () => {
  const { dispatch, getState } = startStore();
  let defaultId = 'a';
  let choice: Promise<unknown> | undefined;
  serveApi({
    'DELETE /wallet/cards/c': { data: '' },
    'PATCH /wallet/cards/b': () => {
      defaultId = 'b';
      return { data: {} };
    },
    'GET /wallet/cards': async () => {
      const cards = [fakeWalletCard({ digitalWalletId: defaultId })];
      if (!choice) {
        choice = lastValueFrom(dispatch(updateWalletCard({ cardId: 'b', isDefault: true })));
        await new Promise((resolve) => setTimeout(resolve, 50));
      }
      return { data: { cards } };
    },
  });
  await lastValueFrom(dispatch(deleteWalletCard('c')));
  await choice;
  expect(getDefaultWalletCard(getState())?.digitalWalletId).toBe('b');
});

it.each([true, false])(
  'shows what the wallet holds after a change whose response is lost, with an older list on its way: %s',
  async (isLoading) => {
    const { dispatch, getState } = startStore();
    const card = fakeWalletCard({ digitalWalletId: 'c' });
    dispatch(walletLoaded(card));
    const older = heldBack({ data: { cards: [card] } });
    const lists = isLoading ? [older.respond] : [];
    serveApi({
      'DELETE /wallet/cards/c': async () => {
        setTimeout(older.release, 20);
        return { status: 504 };
      },
      'GET /wallet/cards': (request) => lists.shift()?.(request) ?? { data: { cards: [] } },
    });
    if (isLoading) dispatch(fetchWalletCards()).subscribe();
    await expect(lastValueFrom(dispatch(deleteWalletCard('c')))).rejects.toBeDefined();
    expect(getWalletCards(getState())).toEqual([]);
  },
);

it('reports no failure if only the response to a change was lost', async () => {
  const responses = [{ status: 504 }, { data: {} }];
  const { dispatch } = startStore();
  const requests = serveApi({
    'PATCH /wallet/cards/b': () => responses.shift() ?? {},
    'GET /wallet/cards': { data: { cards: [] } },
  });
  await lastValueFrom(dispatch(updateWalletCard({ cardId: 'b', isDefault: true })));
  expect(requests.map(({ method }) => method)).toEqual(['patch', 'patch', 'get']);
});
