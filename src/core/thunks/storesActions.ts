import { type MonoTypeOperatorFunction, tap } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { APIClient } from '../api/APIClient';
import { actions } from '../store/stores';
import { createChoice } from '../streams/createChoice';
import { createFreshRead } from '../streams/createFreshRead';
import { rereadIfLost } from '../streams/rereadIfLost';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';

export const { cleanStoresState } = actions;

const cancel = actions.cancelDefaultStoreRequest;
const defaultStoreId = createFreshRead(() => APIClient.store.getDefaultStoreId());
const chooseStore = createChoice<string>();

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

export const setDefaultStoreId = createChangeThunk(
  actions.setDefaultStoreId,
  (storeNumber, _getState, dispatch) =>
    chooseStore(APIClient.store.setDefaultStoreId(storeNumber).pipe(defaultStoreId.markChange())).pipe(
      nameStoreInAnalytics(),
      rereadIfLost(
        () => dispatch(getDefaultStoreId()),
        (storeId) => (storeId === storeNumber ? storeId : undefined),
      ),
    ),
  { isChoice: true },
);

/** Fails when there is no store within 100 miles. */
export const setNearestStoreAsDefault = createChangeThunk(
  actions.setNearestStoreAsDefault,
  ({ coords: { latitude, longitude } }, _getState, dispatch) =>
    chooseStore(
      APIClient.store
        .setNearestStoreAsDefault({
          coordinates: { latitude, longitude },
          radius: 100,
          isB2CEnabled: true,
          isOnlineEnabled: true,
        })
        .pipe(defaultStoreId.markChange()),
    ).pipe(
      nameStoreInAnalytics(),
      rereadIfLost(() => dispatch(getDefaultStoreId())),
    ),
  { isChoice: true },
);

function readStoreId() {
  return defaultStoreId.read().pipe(nameStoreInAnalytics());
}

function nameStoreInAnalytics<StoreId extends string | undefined>(): MonoTypeOperatorFunction<StoreId> {
  return tap((defaultStoreId) => AnalyticsService.setFirebaseDefaultParams({ defaultStoreId }));
}
