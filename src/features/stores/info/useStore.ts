import type { Store } from '@client/contract/vehicles/store';
import { type Observable, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { shareParallelRequestsById } from '@/core/streams/shareParallelRequestsById';
import { useLoaded } from '@/core/streams/useLoaded';

// A screen and the tab bar ask for the default store at the same moment, before the client has it cached.
const loadStore = shareParallelRequestsById((id) => APIClient.store.getStoreById(id));

/** Emits `undefined` without an id, and sends nothing. */
export const getStoreById = (storeId: string | undefined): Observable<Store | undefined> =>
  storeId ? loadStore(storeId) : of(undefined);

/** Loads a store, and another one when the id changes. Without an id there is nothing to load. */
export const useStore = (storeId: string | undefined) => useLoaded(getStoreById, storeId);
