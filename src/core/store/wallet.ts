import type { GetWalletCardsResponse, WalletCard } from '@client/contract/commerce/wallet';
import type { WalletService } from '@client/services/commerce/WalletService';
import { createAction, createReducer } from '@reduxjs/toolkit';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import type { RootState } from './RootState';

export interface WalletState {
  wallet: WalletCard[];
  isLoadingCards: boolean;
}

type CardToSave = Parameters<WalletService['saveCard']>[0];
type CardChanges = Parameters<WalletService['updateCard']>[0];

export const actions = {
  cancelWalletRequest: createAction('CANCEL_WALLET_REQUEST'),
  fetchWalletCards: createAsyncActions(
    'FETCH_WALLET_CARDS',
    carrying<void>,
    carrying<GetWalletCardsResponse>,
  ),
  deleteWalletCard: createAsyncActions('DELETE_WALLET_CARD', carrying<string>, carrying<unknown>),
  saveWalletCard: createAsyncActions('SAVE_WALLET_CARD', carrying<CardToSave>, carrying<WalletCard>),
  updateWalletCard: createAsyncActions('UPDATE_WALLET_CARD', carrying<CardChanges>, carrying<void>),
};

const initialState: WalletState = { wallet: [], isLoadingCards: false };

const startLoading = (state: WalletState) => {
  state.isLoadingCards = true;
};
const endLoading = (state: WalletState) => {
  state.isLoadingCards = false;
};

export const walletReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(cleanUserLocalStorage, () => initialState)
    .addCase(actions.cancelWalletRequest, endLoading)
    .addCase(actions.fetchWalletCards.request, startLoading)
    .addCase(actions.fetchWalletCards.success, (_state, { payload }) => ({
      wallet: payload.cards,
      isLoadingCards: false,
    }))
    .addCase(actions.fetchWalletCards.failure, endLoading);
  for (const change of [actions.deleteWalletCard, actions.saveWalletCard, actions.updateWalletCard]) {
    builder
      .addCase(change.request, startLoading)
      .addCase(change.success, endLoading)
      .addCase(change.failure, endLoading);
  }
});

export const getWalletCards = ({ wallet }: RootState) => wallet.wallet;
export const getDefaultWalletCard = (state: RootState) =>
  getWalletCards(state).find(({ isDefault }) => isDefault);
export const getIsLoadingWalletCards = ({ wallet }: RootState) => wallet.isLoadingCards;
