import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { type Observable, Subject } from 'rxjs';
import type { StoreDetailsOptions } from '@/core/navigation/routeParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { setDefaultStoreId } from '@/core/thunks/storesActions';
import { ToastService } from '@/core/toasts/ToastService';

export type SelectStore = (storeId: string) => Observable<unknown>;

const actions = { setDefaultStoreId };

/** Emits just before a new default store is sent, from the locator or from the details on top of it. */
export const defaultStoreChoices$ = new Subject<void>();

/** Which store is the chosen one and how to choose another: the default store, unless a flow brings its own choice. */
export function useStoreChoice(options: StoreDetailsOptions | undefined) {
  const defaultStoreId = useSelector(getDefaultStoreId) ?? undefined;
  const thunks = useActions(actions);
  const selectDefaultStore = useCallback<SelectStore>(
    (storeId) => {
      defaultStoreChoices$.next();
      return thunks.setDefaultStoreId(storeId);
    },
    [thunks],
  );
  const selectStore = options?.setPreselectedStoreId ?? selectDefaultStore;
  return { defaultStoreId, selectedStoreId: options?.preselectedStoreId ?? defaultStoreId, selectStore };
}

/** Returns the press handler that chooses a store and reports a failure. */
export function useSelectStorePress(selectStore: SelectStore, storeId: string) {
  const [run] = useTask();
  return () =>
    run(() => selectStore(storeId), {
      error: () => ToastService.showInformativeToast('Something went wrong! We could not set default store.'),
    });
}
