import type { Store } from '@client/contract/vehicles/store';
import { type Observable, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import type { LoadingState } from '@/core/streams/LoadingState';
import { shareParallelRequestsById } from '@/core/streams/shareParallelRequestsById';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { type ObservableOptions, usePlainObservable } from '@/core/streams/usePlainObservable';

// A screen and the tab bar ask for the default store at the same moment, before the client has it cached.
const loadStore = shareParallelRequestsById((id) => APIClient.store.getStoreById(id));

/** Emits `undefined` without an id, and sends nothing. */
export const getStoreById = (storeId: string | undefined): Observable<Store | undefined> =>
  storeId ? loadStore(storeId) : of(undefined);

/** Loads a store, and another one when the id changes. Without an id there is nothing to load. */
export function useStore(
  storeId: string | undefined,
  options?: ObservableOptions,
): LoadingState<Store | undefined> {
  const state = usePlainObservable(
    (storeId$) => storeId$.pipe(switchMapWithLoading(getStoreById)),
    [storeId],
    { retryOnScreenFocus: false, ...options },
  );
  // The first id's load begins after the render that brings it. "No store" must not flash in between.
  const isAboutToLoad = storeId && !state.data && !state.error;
  return isAboutToLoad ? { loading: true } : state;
}
