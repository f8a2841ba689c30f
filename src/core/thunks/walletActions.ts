import { doneIfGone } from '@client/core/streams/doneIfGone';
import { concat, ignoreElements, type Observable, of, onErrorResumeNextWith, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import type { AppDispatch } from '../store/RootState';
import { actions } from '../store/wallet';
import { createServerRecord } from '../streams/createServerRecord';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';

const cards = createServerRecord(() => APIClient.wallet.getCards());

export const fetchWalletCards = createCancellableThunk(
  // The card modal takes no touches while the wallet is loading, so a cancelled request must end that too.
  { ...actions.fetchWalletCards, cancel: actions.cancelWalletRequest },
  cards.read,
);

/** The response to a change doesn't tell what the list holds now, so it is loaded before the outcome is reported. */
const changeCards = <Value>(change$: Observable<Value>, dispatch: AppDispatch): Observable<Value> =>
  cards
    .change(change$)
    .pipe(
      switchMap((value) =>
        concat(dispatch(fetchWalletCards()).pipe(ignoreElements(), onErrorResumeNextWith()), of(value)),
      ),
    );

export const saveWalletCard = createChangeThunk(actions.saveWalletCard, (card, _getState, dispatch) =>
  changeCards(APIClient.wallet.saveCard(card), dispatch),
);

/** Updates only the given fields. */
export const updateWalletCard = createChangeThunk(actions.updateWalletCard, (changes, _getState, dispatch) =>
  changeCards(APIClient.wallet.updateCard(changes), dispatch),
);

export const deleteWalletCard = createChangeThunk(actions.deleteWalletCard, (cardId, _getState, dispatch) =>
  changeCards(doneIfGone(APIClient.wallet.deleteCard(cardId)), dispatch),
);
