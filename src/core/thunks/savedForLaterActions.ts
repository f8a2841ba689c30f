import { doneIfGone } from '@client/core/streams/doneIfGone';
import { map } from 'rxjs';
import { actions } from '../store/savedForLater';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';
import { SavedForLaterService } from './SavedForLaterService';

export const getSavedForLaterItems = createCancellableThunk(actions.getSavedForLaterItems, () =>
  SavedForLaterService.getSavedForLater(),
);

export const addToSavedForLater = createChangeThunk(actions.addToSavedForLater, (item) =>
  SavedForLaterService.addItemToSavedForLater(item),
);

/** Takes the id of the entry, not of its product. */
export const removeFromSavedForLater = createChangeThunk(
  actions.removeFromSavedForLater,
  (savedForLaterItemId) =>
    doneIfGone(SavedForLaterService.removeItemFromSavedForLater(savedForLaterItemId)).pipe(
      map(() => ({ savedForLaterItemId })),
    ),
);
