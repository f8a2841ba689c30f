import type { Persistor } from 'redux-persist';
import type { AppStore } from './RootState';

/**
 * Gives non-component code the store. It is empty until the app has started, so read it at call time, never
 * while a module loads.
 */
class StateStoreHolderImpl {
  private globalStore: AppStore | undefined;
  private globalPersistor: Persistor | undefined;

  get store() {
    return this.globalStore;
  }

  get persistor() {
    return this.globalPersistor;
  }

  setGlobalStore(store: AppStore) {
    this.globalStore = store;
  }

  setGlobalPersistor(persistor: Persistor) {
    this.globalPersistor = persistor;
  }
}

export const StateStoreHolder = new StateStoreHolderImpl();
