import type { WalletCard } from '@client/contract/commerce/wallet';
import { createAppStateStore } from './createAppStateStore';
import { actions } from './wallet';

const card = { digitalWalletId: '1' } as WalletCard;

it('is loading through every change, and changes only when fetched', () => {
  const { dispatch, getState } = createAppStateStore();
  const wallet = () => getState().wallet;
  dispatch(actions.fetchWalletCards.request());
  expect(wallet()).toEqual({ wallet: [], isLoadingCards: true });
  dispatch(actions.fetchWalletCards.success({ cards: [card] }));
  expect(wallet()).toEqual({ wallet: [card], isLoadingCards: false });

  for (const [request, outcome] of [
    [actions.deleteWalletCard.request('1'), actions.deleteWalletCard.success('')],
    [actions.saveWalletCard.request({} as never), actions.saveWalletCard.success(card)],
    [actions.updateWalletCard.request({ cardId: '1' }), actions.updateWalletCard.failure(new Error())],
    [actions.fetchWalletCards.request(), actions.fetchWalletCards.failure(new Error())],
  ] as const) {
    dispatch(request);
    expect(wallet()).toEqual({ wallet: [card], isLoadingCards: true });
    dispatch(outcome);
    expect(wallet()).toEqual({ wallet: [card], isLoadingCards: false });
  }
});
