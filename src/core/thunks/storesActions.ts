import { type MonoTypeOperatorFunction, tap } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { APIClient } from '../api/APIClient';
import { actions } from '../store/stores';
import { createCancellableThunk } from './createCancellableThunk';

export const { cleanStoresState } = actions;

const cancel = actions.cancelDefaultStoreRequest;

/** Emits undefined for a user without a default store. */
export const getDefaultStoreId = createCancellableThunk({ ...actions.getDefaultStoreId, cancel }, () =>
  APIClient.store.getDefaultStoreId().pipe(nameStoreInAnalytics()),
);

export const setDefaultStoreId = createCancellableThunk(
  { ...actions.setDefaultStoreId, cancel },
  (storeNumber) => APIClient.store.setDefaultStoreId(storeNumber).pipe(nameStoreInAnalytics()),
);

/** Fails when there is no store within 100 miles. */
export const setNearestStoreAsDefault = createCancellableThunk(
  { ...actions.setNearestStoreAsDefault, cancel },
  ({ coords: { latitude, longitude } }) =>
    APIClient.store
      .setNearestStoreAsDefault({
        coordinates: { latitude, longitude },
        radius: 100,
        isB2CEnabled: true,
        isOnlineEnabled: true,
      })
      .pipe(nameStoreInAnalytics()),
);

function nameStoreInAnalytics<StoreId extends string | undefined>(): MonoTypeOperatorFunction<StoreId> {
  return tap((defaultStoreId) => AnalyticsService.setFirebaseDefaultParams({ defaultStoreId }));
}
