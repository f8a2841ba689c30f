import type { AddSavedForLaterItemParams } from '@client/contract/commerce/savedForLater';
import { map } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { createServerRecord } from '../streams/createServerRecord';

const list = createServerRecord(() => APIClient.savedForLaterService.getSavedForLater());

/** The API calls for products saved for later. */
export const SavedForLaterService = {
  getSavedForLater: list.read,

  /** The API's response omits the product id, which the store needs. */
  addItemToSavedForLater: (item: AddSavedForLaterItemParams) =>
    list
      .change(APIClient.savedForLaterService.addItemToSavedForLater(item))
      .pipe(map((added) => ({ ...added, productId: item.productId }))),

  /** Doesn't update the store. */
  addItemsToSavedForLater: (items: AddSavedForLaterItemParams[]) =>
    list.change(APIClient.savedForLaterService.addItemsToSavedForLater({ items })),

  removeItemFromSavedForLater: (savedForLaterItemId: string) =>
    list.change(APIClient.savedForLaterService.removeItemFromSavedForLater(savedForLaterItemId)),
};
