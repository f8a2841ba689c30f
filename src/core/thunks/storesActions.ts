import { type MonoTypeOperatorFunction, tap } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { APIClient } from '../api/APIClient';
import { actions } from '../store/stores';
import { createServerRecord } from '../streams/createServerRecord';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';

export const { cleanStoresState } = actions;

const cancel = actions.cancelDefaultStoreRequest;
const defaultStoreId = createServerRecord(() => APIClient.store.getDefaultStoreId());

/** Emits undefined for a user without a default store. */
export const getDefaultStoreId = createCancellableThunk(
  { ...actions.getDefaultStoreId, cancel },
  readStoreId,
);

const { success, failure } = actions.getDefaultStoreId;

/** Like `getDefaultStoreId`, but without the loading flag, which puts a spinner on the add-to-cart buttons of all screens. */
export const refreshDefaultStoreId = createCancellableThunk<void, string | undefined>(
  { success, failure },
  readStoreId,
);

export const setDefaultStoreId = createChangeThunk(actions.setDefaultStoreId, (storeNumber) =>
  defaultStoreId.change(APIClient.store.setDefaultStoreId(storeNumber)).pipe(nameStoreInAnalytics()),
);

/** Fails when there is no store within 100 miles. */
export const setNearestStoreAsDefault = createChangeThunk(
  actions.setNearestStoreAsDefault,
  ({ coords: { latitude, longitude } }) =>
    defaultStoreId
      .change(
        APIClient.store.setNearestStoreAsDefault({
          coordinates: { latitude, longitude },
          radius: 100,
          isB2CEnabled: true,
          isOnlineEnabled: true,
        }),
      )
      .pipe(nameStoreInAnalytics()),
);

function readStoreId() {
  return defaultStoreId.read().pipe(nameStoreInAnalytics());
}

function nameStoreInAnalytics<StoreId extends string | undefined>(): MonoTypeOperatorFunction<StoreId> {
  return tap((defaultStoreId) => AnalyticsService.setFirebaseDefaultParams({ defaultStoreId }));
}
