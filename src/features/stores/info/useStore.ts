import type { Store } from '@client/contract/vehicles/store';
import { type Observable, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';

const options = { retryOnScreenFocus: false };

/** Emits `undefined` without an id, and sends nothing. */
export const getStoreById = (storeId: string | undefined): Observable<Store | undefined> =>
  storeId ? APIClient.store.getStoreById(storeId) : of(undefined);

/** Loads a store, and another one when the id changes. Without an id there is nothing to load. */
export const useStore = (storeId: string | undefined) =>
  usePlainObservable((storeId$) => storeId$.pipe(switchMapWithLoading(getStoreById)), [storeId], options);
