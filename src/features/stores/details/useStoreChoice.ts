import { useSelector } from 'react-redux';
import type { Observable } from 'rxjs';
import type { StoreDetailsOptions } from '@/core/navigation/routeParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { setDefaultStoreId } from '@/core/thunks/storesActions';
import { ToastService } from '@/core/toasts/ToastService';
import { AccessibilityService } from '@/ui/base/AccessibilityService';

export type SelectStore = (storeId: string) => Observable<unknown>;

const actions = { setDefaultStoreId };

/** Which store is the chosen one and how to choose another: the default store, unless a flow brings its own choice. */
export function useStoreChoice(options: StoreDetailsOptions | undefined) {
  const defaultStoreId = useSelector(getDefaultStoreId) ?? undefined;
  const thunks = useActions(actions);
  const selectStore: SelectStore = options?.setPreselectedStoreId ?? thunks.setDefaultStoreId;
  return { defaultStoreId, selectedStoreId: options?.preselectedStoreId ?? defaultStoreId, selectStore };
}

/** Returns the press handler that chooses a store and reports a failure. */
export function useSelectStorePress(selectStore: SelectStore, storeId: string) {
  const [run] = useTask();
  return () =>
    run(() => selectStore(storeId), {
      next: () => AccessibilityService.announce(`Store ${storeId} selected`),
      error: () => ToastService.showInformativeToast('Something went wrong! We could not set default store.'),
    });
}
