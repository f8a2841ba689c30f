import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import { doneIfGone } from '@client/core/streams/doneIfGone';
import { map } from 'rxjs';
import { actions } from '../store/savedForLater';
import { rereadIfLost } from '../streams/rereadIfLost';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';
import { SavedForLaterService } from './SavedForLaterService';

export const getSavedForLaterItems = createCancellableThunk(actions.getSavedForLaterItems, () =>
  SavedForLaterService.getSavedForLater(),
);

export const addToSavedForLater = createChangeThunk(actions.addToSavedForLater, (item, _getState, dispatch) =>
  SavedForLaterService.addItemToSavedForLater(item).pipe(
    rereadIfLost(
      () => dispatch(getSavedForLaterItems()),
      ({ items }): Pick<SavedForLaterItem, 'productId' | 'savedForLaterItemId'> | undefined =>
        items.find(({ productId }) => productId === item.productId),
    ),
  ),
);

/** Takes the id of the entry, not of its product. */
export const removeFromSavedForLater = createChangeThunk(
  actions.removeFromSavedForLater,
  (savedForLaterItemId, _getState, dispatch) =>
    doneIfGone(SavedForLaterService.removeItemFromSavedForLater(savedForLaterItemId)).pipe(
      map(() => ({ savedForLaterItemId })),
      rereadIfLost(
        () => dispatch(getSavedForLaterItems()),
        ({ items }) =>
          items.some((item) => item.savedForLaterItemId === savedForLaterItemId)
            ? undefined
            : { savedForLaterItemId },
      ),
    ),
);
