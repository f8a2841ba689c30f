import type { AddSavedForLaterItemParams } from '@client/contract/commerce/savedForLater';
import { map } from 'rxjs';
import { APIClient } from '../api/APIClient';

/** The products that the user may buy another time, at the API. */
export const SavedForLaterService = {
  getSavedForLater: () => APIClient.savedForLaterService.getSavedForLater(),

  /** The API names only the new entry; the store needs the product, too. */
  addItemToSavedForLater: (item: AddSavedForLaterItemParams) =>
    APIClient.savedForLaterService
      .addItemToSavedForLater(item)
      .pipe(map((added) => ({ ...added, productId: item.productId }))),

  /** Leaves the store as it is. */
  addItemsToSavedForLater: (items: AddSavedForLaterItemParams[]) =>
    APIClient.savedForLaterService.addItemsToSavedForLater({ items }),

  removeItemFromSavedForLater: (savedForLaterItemId: string) =>
    APIClient.savedForLaterService.removeItemFromSavedForLater(savedForLaterItemId),
};
