import { useEffect } from 'react';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { refreshDefaultStoreId } from '@/core/thunks/storesActions';

const actions = { refreshDefaultStoreId };

/** Loads the id of the default store each time it becomes needed. The list works without it, so a failure is only logged. */
export function useDefaultStoreLoad(isNeeded: boolean) {
  const store = useActions(actions);
  useEffect(() => {
    if (!isNeeded) return;
    const subscription = store.refreshDefaultStoreId().subscribe({ error: ignoreLoggedError });
    return () => subscription.unsubscribe();
  }, [isNeeded, store]);
}
