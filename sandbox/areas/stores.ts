/*
 * Serves the store search, single stores and the default store of a user. The search pages through
 * the list from `storesNear` with a cursor that is an index into the filtered list, so it only
 * fits a repeat of the same search. Opening hours are read against the sandbox's clock.
 */
import { ClosedStoreError, NotFoundError } from '@client/contract/errors/typedErrors';
import {
  type GeoSearchResponse,
  type GetDefaultStoreIdResponse,
  getStoresRequest,
  type SetDefaultStoreIdResponse,
  type Store,
} from '@client/contract/vehicles/store';
import { changeDefaultStoreIdRoute } from '@client/contract/vehicles/storeRoutes';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { userOf, visitorOf } from '../hosts/session';
import { findStore, readStore, storesNear } from '../seed/stores';

/** Routes for the stores and the user's default store. */
export function storesArea(api: FastifyInstance) {
  api.get('/stores', ({ query, world }): GeoSearchResponse => {
    const search = readInput(getStoresRequest.query, query, 'query');
    const { location, radius = 100, count = 10, nextCursor = 0, isB2CEnabled } = search;
    const [latitude = 0, longitude = 0] = location.split(',').map(Number);
    // Stores outside the web shop drop out only when the app asks for `isB2CEnabled`; a missing or
    // false flag keeps them.
    const found = storesNear(latitude, longitude).filter(
      (store) => store.distanceMiles <= radius && (store.b2cEnabled || !isB2CEnabled),
    );
    // A batch holds at most 50 stores, whatever `count` says: a cursor of 10 with a count of 80
    // would end at 60.
    const end = nextCursor + Math.min(count, 50);
    return {
      stores: found.slice(nextCursor, end).map((store) => readStore(store, world.now())),
      nextCursor: end < found.length ? end : undefined,
    };
  });

  api.get<{ Params: { id: string } }>('/stores/:id', ({ params, world }): Store => {
    const store = getStore(params.id);
    if (store.isClosedForGood) {
      throw new ApiError(ClosedStoreError, 'This store is permanently closed.', { id: store.id });
    }
    return readStore(store, world.now());
  });

  api.get(
    '/user/defaultStoreId',
    (request): GetDefaultStoreIdResponse => ({
      defaultStoreId: visitorOf(request)?.defaultStoreId,
    }),
  );

  api.put('/user/defaultStoreId', (request): SetDefaultStoreIdResponse => {
    const user = userOf(request);
    const { storeNumber } = readInput(changeDefaultStoreIdRoute.request.body, request.body, 'body');
    const store = getStore(storeNumber);
    // Here a closed store counts as not found, while reading it gives `ClosedStoreError`. The
    // check comes before the assignment, so a refusal keeps the earlier choice.
    if (store.isClosedForGood) throw new ApiError(NotFoundError, 'This store is permanently closed.');
    user.defaultStoreId = store.id;
    return { defaultStoreId: store.id };
  });
}

/**
 * Callers get a store or an ApiError, never undefined.
 */
function getStore(id: string) {
  const store = findStore(id);
  if (!store) throw new ApiError(NotFoundError, `There is no store ${id}.`);
  return store;
}
