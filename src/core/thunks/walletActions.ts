import { APIClient } from '../api/APIClient';
import { actions } from '../store/wallet';
import { createCancellableThunk } from './createCancellableThunk';

export const fetchWalletCards = createCancellableThunk(actions.fetchWalletCards, () =>
  APIClient.wallet.getCards(),
);

// The list of cards stays as it is until it is fetched again.

export const saveWalletCard = createCancellableThunk(actions.saveWalletCard, (card) =>
  APIClient.wallet.saveCard(card),
);

/** Changes what is given and leaves the rest. */
export const updateWalletCard = createCancellableThunk(actions.updateWalletCard, (changes) =>
  APIClient.wallet.updateCard(changes),
);

export const deleteWalletCard = createCancellableThunk(actions.deleteWalletCard, (cardId) =>
  APIClient.wallet.deleteCard(cardId),
);
