import type { AddSavedForLaterItemParams } from '@client/contract/commerce/savedForLater';
import { map } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { createFreshRead } from '../streams/createFreshRead';

const list = createFreshRead(() => APIClient.savedForLaterService.getSavedForLater());

/** The API calls for products saved for later. */
export const SavedForLaterService = {
  getSavedForLater: list.read,

  /** The API's response omits the product id, which the store needs. */
  addItemToSavedForLater: (item: AddSavedForLaterItemParams) =>
    APIClient.savedForLaterService.addItemToSavedForLater(item).pipe(
      list.markChange(),
      map((added) => ({ ...added, productId: item.productId })),
    ),

  /** Doesn't update the store. */
  addItemsToSavedForLater: (items: AddSavedForLaterItemParams[]) =>
    APIClient.savedForLaterService.addItemsToSavedForLater({ items }).pipe(list.markChange()),

  removeItemFromSavedForLater: (savedForLaterItemId: string) =>
    APIClient.savedForLaterService.removeItemFromSavedForLater(savedForLaterItemId).pipe(list.markChange()),
};
