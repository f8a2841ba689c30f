import { APIClient } from '../api/APIClient';
import { actions } from '../store/wallet';
import { createCancellableThunk } from './createCancellableThunk';

// The card modal takes no touches while the wallet is loading, so a cancelled request must end that too.
const cancel = actions.cancelWalletRequest;

export const fetchWalletCards = createCancellableThunk({ ...actions.fetchWalletCards, cancel }, () =>
  APIClient.wallet.getCards(),
);

// The list of cards stays as it is until it is fetched again.

export const saveWalletCard = createCancellableThunk({ ...actions.saveWalletCard, cancel }, (card) =>
  APIClient.wallet.saveCard(card),
);

/** Updates only the given fields. */
export const updateWalletCard = createCancellableThunk({ ...actions.updateWalletCard, cancel }, (changes) =>
  APIClient.wallet.updateCard(changes),
);

export const deleteWalletCard = createCancellableThunk({ ...actions.deleteWalletCard, cancel }, (cardId) =>
  APIClient.wallet.deleteCard(cardId),
);
