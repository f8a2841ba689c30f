import { createAppStateStore } from '@/core/store/createAppStateStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';

/** Gives the app's services a fresh store; actions bring it into the state that a test begins with. */
export function startStore() {
  const store = createAppStateStore();
  StateStoreHolder.setGlobalStore(store);
  return store;
}
