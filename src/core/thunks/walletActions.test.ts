import { serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { fakeWalletCard } from '@test/wallet';
import { lastValueFrom } from 'rxjs';
import { getDefaultWalletCard } from '../store/wallet';
import { deleteWalletCard, updateWalletCard } from './walletActions';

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
