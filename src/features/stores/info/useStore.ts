import type { Store } from '@client/contract/vehicles/store';
import { map, type Observable, of, scan, startWith, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import type { LoadingState } from '@/core/streams/LoadingState';
import { shareParallelRequestsById } from '@/core/streams/shareParallelRequestsById';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { withLoading } from '@/core/streams/withLoading';

// A screen and the tab bar ask for the default store at the same moment, before the client has it cached.
const loadStore = shareParallelRequestsById((id) => APIClient.store.getStoreById(id));

/** Emits `undefined` without an id, and sends nothing. */
export const getStoreById = (storeId: string | undefined): Observable<Store | undefined> =>
  storeId ? loadStore(storeId) : of(undefined);

type StoreState = LoadingState<Store | undefined>;
interface Outcome {
  /** Whose state it is: the render that changes the id is already loading. */
  storeId?: string;
  state: StoreState;
}

const loading: Outcome = { state: { loading: true } };

/**
 * Loads a store, and another one when the id changes. Without an id there is nothing to load. When the screen regains
 * focus, a failed load is repeated, and so is one whose record the client no longer keeps: opening hours age.
 */
export function useStore(storeId: string | undefined, onError?: (error: Error) => void): StoreState {
  const refocus$ = useRestartOnFocus();
  const report = useStableCallback((error: Error) => onError?.(error));
  const load = (id: string | undefined) =>
    getStoreById(id).pipe(
      withLoading(false),
      map((state): Outcome => ({ storeId: id, state })),
    );
  const { storeId: loadedId, state } = useValueObservable(
    (storeId$) =>
      storeId$.pipe(
        switchMap((id) =>
          refocus$.pipe(
            startWith(undefined),
            switchMap(() => load(id)),
          ),
        ),
        scan(keepRecord, loading),
        tap((outcome) => outcome.state.error && report(outcome.state.error)),
      ),
    [storeId],
    loading,
  );
  return loadedId === storeId ? state : loading.state;
}

/** A reload that fails or brings the same record changes nothing. */
function keepRecord(last: Outcome, next: Outcome): Outcome {
  const { data } = last.state;
  const isKept = data && last.storeId === next.storeId && (next.state.error || next.state.data === data);
  return isKept ? last : next;
}
