import { doneIfGone } from '@client/core/streams/doneIfGone';
import {
  concat,
  ignoreElements,
  type MonoTypeOperatorFunction,
  of,
  onErrorResumeNextWith,
  switchMap,
} from 'rxjs';
import { APIClient } from '../api/APIClient';
import type { AppDispatch } from '../store/RootState';
import { actions } from '../store/wallet';
import { createFreshRead } from '../streams/createFreshRead';
import { rereadIfLost } from '../streams/rereadIfLost';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';

const cards = createFreshRead(() => APIClient.wallet.getCards());

export const fetchWalletCards = createCancellableThunk(
  // The card modal takes no touches while the wallet is loading, so a cancelled request must end that too.
  { ...actions.fetchWalletCards, cancel: actions.cancelWalletRequest },
  () => cards.read(),
);

// The response to a change doesn't tell what the list holds now, so each change loads it before it reports its outcome.

export const saveWalletCard = createChangeThunk(actions.saveWalletCard, (card, _getState, dispatch) =>
  APIClient.wallet.saveCard(card).pipe(reloadCards(dispatch)),
);

/** Updates only the given fields. */
export const updateWalletCard = createChangeThunk(actions.updateWalletCard, (changes, _getState, dispatch) =>
  APIClient.wallet.updateCard(changes).pipe(reloadCards(dispatch)),
);

export const deleteWalletCard = createChangeThunk(actions.deleteWalletCard, (cardId, _getState, dispatch) =>
  doneIfGone(APIClient.wallet.deleteCard(cardId)).pipe(reloadCards(dispatch)),
);

const reloadCards =
  <Value>(dispatch: AppDispatch): MonoTypeOperatorFunction<Value> =>
  (change$) =>
    change$.pipe(
      cards.markChange(),
      switchMap((value) =>
        concat(dispatch(fetchWalletCards()).pipe(ignoreElements(), onErrorResumeNextWith()), of(value)),
      ),
      rereadIfLost(() => dispatch(fetchWalletCards())),
    );
