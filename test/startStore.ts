import { createAppStateStore } from '@/core/store/createAppStateStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';

/** Creates a fresh store and makes it the one that services use. Dispatch actions to set up a test's state. */
export function startStore() {
  const store = createAppStateStore();
  StateStoreHolder.setGlobalStore(store);
  return store;
}
