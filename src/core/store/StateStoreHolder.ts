import type { Persistor } from 'redux-persist';
import type { AppStore } from './RootState';

/**
 * The store for code outside the components. It is empty until the app has started, so ask it when you work, never while
 * a module loads.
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
