/*
 * Lists, adds and removes the products that a user has saved for later. The state is the
 * savedForLater array on the session's user, which the routes replace instead of editing in place.
 * Adding runs all its checks before that assignment, so a refused request leaves the list as it
 * was.
 */
import type {
  SavedForLaterResponse,
  UpdateSavedForLaterItemResponse,
} from '@client/contract/commerce/savedForLater';
import { addSavedForLaterItemsRoute } from '@client/contract/commerce/savedForLaterRoutes';
import {
  MissingProductError,
  NotFoundError,
  TooManySavedForLaterItemsError,
} from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { userOf } from '../hosts/session';
import { findProduct } from '../seed/products';
import { newId } from '../world/newId';

const maxItems = 50;

/** Routes for the saved-for-later list. */
export function savedForLaterArea(api: FastifyInstance) {
  api.get(
    '/user/savedProducts',
    (request): SavedForLaterResponse => ({ items: userOf(request).savedForLater }),
  );

  api.post('/user/savedProducts', (request): UpdateSavedForLaterItemResponse[] => {
    const { world } = request;
    const user = userOf(request);
    const { items } = readInput(addSavedForLaterItemsRoute.request.body, request.body, 'body');
    // One unknown product refuses the whole batch, and the error carries that item.
    const unknown = items.find(({ productId }) => !findProduct(productId));
    if (unknown) throw new ApiError(MissingProductError, 'There is no such product.', unknown);

    const itemLastUpdate = new Date(world.now()).toISOString();
    // A product that is already saved keeps its item ID but gets a new time, so IDs the client
    // holds stay valid. The requested quantity isn't stored.
    const saved = items.map(({ productId }) => {
      const known = user.savedForLater.find((item) => item.productId === productId);
      return { productId, savedForLaterItemId: known?.savedForLaterItemId ?? newId(world), itemLastUpdate };
    });
    // Saving A again in [B, C, A] leaves B and C here, and the new list becomes [A, B, C].
    const others = user.savedForLater.filter(
      ({ productId }) => !items.some((item) => item.productId === productId),
    );
    // Counts the merged list, so saving a known product again in a full list still passes: 1 + 49
    // = 50.
    if (saved.length + others.length > maxItems) {
      throw new ApiError(TooManySavedForLaterItemsError, `Only ${maxItems} products can be saved for later.`);
    }
    user.savedForLater = [...saved, ...others];
    return saved.map(({ savedForLaterItemId }) => ({ savedForLaterItemId }));
  });

  api.delete<{ Params: UpdateSavedForLaterItemResponse }>(
    '/user/savedProducts/:savedForLaterItemId',
    (request): UpdateSavedForLaterItemResponse => {
      const user = userOf(request);
      const { savedForLaterItemId } = request.params;
      const others = user.savedForLater.filter((item) => item.savedForLaterItemId !== savedForLaterItemId);
      // An unchanged length means that no entry had this ID.
      if (others.length === user.savedForLater.length) {
        throw new ApiError(NotFoundError, `Nothing is saved as ${savedForLaterItemId}.`);
      }
      user.savedForLater = others;
      return { savedForLaterItemId };
    },
  );
}
