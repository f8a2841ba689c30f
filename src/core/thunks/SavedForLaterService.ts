import type { AddSavedForLaterItemParams } from '@client/contract/commerce/savedForLater';
import { map } from 'rxjs';
import { APIClient } from '../api/APIClient';

/** The API calls for products saved for later. */
export const SavedForLaterService = {
  getSavedForLater: () => APIClient.savedForLaterService.getSavedForLater(),

  /** The API's response omits the product id, which the store needs. */
  addItemToSavedForLater: (item: AddSavedForLaterItemParams) =>
    APIClient.savedForLaterService
      .addItemToSavedForLater(item)
      .pipe(map((added) => ({ ...added, productId: item.productId }))),

  /** Doesn't update the store. */
  addItemsToSavedForLater: (items: AddSavedForLaterItemParams[]) =>
    APIClient.savedForLaterService.addItemsToSavedForLater({ items }),

  removeItemFromSavedForLater: (savedForLaterItemId: string) =>
    APIClient.savedForLaterService.removeItemFromSavedForLater(savedForLaterItemId),
};
