import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { type Observable, Subject, takeUntil } from 'rxjs';
import type { StoreDetailsOptions } from '@/core/navigation/routeParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { setDefaultStoreId } from '@/core/thunks/storesActions';
import { ToastService } from '@/core/toasts/ToastService';
import { AccessibilityService } from '@/ui/base/AccessibilityService';

export type SelectStore = (storeId: string) => Observable<unknown>;

const actions = { setDefaultStoreId };

/** Emits just before a chosen store is sent. */
const choices$ = new Subject<void>();

/** Which store is the chosen one and how to choose another: the default store, unless a flow brings its own choice. */
export function useStoreChoice(options: StoreDetailsOptions | undefined) {
  const defaultStoreId = useSelector(getDefaultStoreId) ?? undefined;
  const thunks = useActions(actions);
  const choose = options?.setPreselectedStoreId ?? thunks.setDefaultStoreId;
  const selectStore = useCallback<SelectStore>(
    (storeId) => {
      choices$.next();
      // Each card sends its own choice, and only the latest one is worth a word.
      return choose(storeId).pipe(takeUntil(choices$));
    },
    [choose],
  );
  return { defaultStoreId, selectedStoreId: options?.preselectedStoreId ?? defaultStoreId, selectStore };
}

/** Returns the press handler that chooses a store and reports a failure. */
export function useSelectStorePress(selectStore: SelectStore, storeId: string) {
  const [run] = useTask();
  return () =>
    run(() => selectStore(storeId), {
      next: () => AccessibilityService.announce(`Store ${storeId} selected`),
      error: reportFailedChoice,
    });
}

export const reportFailedChoice = () =>
  ToastService.showInformativeToast('Something went wrong! We could not set default store.');
