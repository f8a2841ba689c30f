import { type MonoTypeOperatorFunction, type Observable, tap } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { APIClient } from '../api/APIClient';
import type { AppThunk } from '../store/RootState';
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
export const getDefaultStoreId = createCancellableThunk({ ...actions.getDefaultStoreId, cancel }, () =>
  defaultStoreId.read().pipe(nameStoreInAnalytics()),
);

/** Like `getDefaultStoreId`, but without the loading flag, which puts a spinner on every add-to-cart button. */
export const refreshDefaultStoreId = (): AppThunk<Observable<string | undefined>> => (dispatch) =>
  defaultStoreId.read().pipe(
    nameStoreInAnalytics(),
    tap((storeId) => dispatch(actions.getDefaultStoreId.success(storeId))),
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

function nameStoreInAnalytics<StoreId extends string | undefined>(): MonoTypeOperatorFunction<StoreId> {
  return tap((defaultStoreId) => AnalyticsService.setFirebaseDefaultParams({ defaultStoreId }));
}
