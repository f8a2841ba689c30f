import { actions } from '../store/savedForLater';
import { createCancellableThunk } from './createCancellableThunk';
import { SavedForLaterService } from './SavedForLaterService';

export const getSavedForLaterItems = createCancellableThunk(actions.getSavedForLaterItems, () =>
  SavedForLaterService.getSavedForLater(),
);

export const addToSavedForLater = createCancellableThunk(actions.addToSavedForLater, (item) =>
  SavedForLaterService.addItemToSavedForLater(item),
);

/** Takes the id of the entry, not of its product. */
export const removeFromSavedForLater = createCancellableThunk(
  actions.removeFromSavedForLater,
  (savedForLaterItemId) => SavedForLaterService.removeItemFromSavedForLater(savedForLaterItemId),
);
