import { combineReducers, configureStore, type Reducer } from '@reduxjs/toolkit';
import { persistReducer, type WebStorage } from 'redux-persist';
import { logger } from '../api/logger';
import { addressesReducer } from './addresses';
import { appLifecycleReducer } from './appLifecycle';
import { cartReducer } from './cart';
import { checkoutReducer } from './checkout';
import { configReducer } from './config';
import { createPersistence, type Storages } from './createPersistence';
import { createThunkErrorCatchMiddleware } from './createThunkErrorCatchMiddleware';
import { garageReducer } from './garage';
import { getMessage } from './getMessage';
import { identityReducer } from './identity';
import { marketingCampaignReducer } from './marketingCampaign';
import type { AppAction, AppStore, RootState } from './RootState';
import { recommendationsReducer } from './recommendations';
import { savedForLaterReducer } from './savedForLater';
import { searchReducer } from './search';
import { statusTrackingReducer } from './statusTracking';
import { storesReducer } from './stores';
import { velmoraReducer } from './velmora';
import { walletReducer } from './wallet';
import { wishlistReducer } from './wishlist';

const nothing: WebStorage = {
  getItem: async () => null,
  setItem: async () => {},
  removeItem: async () => {},
};

/** Creates a store like the app's. Without storages, as in tests, nothing is persisted. */
export function createAppStateStore(storages: Storages = { plain: nothing, secure: nothing }): AppStore {
  const persistence = createPersistence(storages);
  return configureStore({
    // Persistence adds a field to each slice and its own actions; the rest of the app needn't see them.
    reducer: combineReducers({
      addresses: persistReducer(persistence.addresses, addressesReducer),
      appLifecycle: persistReducer(persistence.appLifecycle, appLifecycleReducer),
      cart: persistReducer(persistence.cart, cartReducer),
      checkout: persistReducer(persistence.checkout, checkoutReducer),
      config: configReducer,
      wallet: walletReducer,
      garage: persistReducer(persistence.garage, garageReducer),
      identity: persistReducer(persistence.identity, identityReducer),
      recommendations: persistReducer(persistence.recommendations, recommendationsReducer),
      velmora: persistReducer(persistence.velmora, velmoraReducer),
      search: persistReducer(persistence.search, searchReducer),
      statusTracking: persistReducer(persistence.statusTracking, statusTrackingReducer),
      stores: persistReducer(persistence.stores, storesReducer),
      wishlist: persistReducer(persistence.wishlist, wishlistReducer),
      savedForLater: savedForLaterReducer,
      marketingCampaign: marketingCampaignReducer,
    }) as unknown as Reducer<RootState, AppAction>,
    // The toolkit's checks would reject the errors and functions that actions carry; state is frozen anyway.
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({
        actionCreatorCheck: false,
        immutableCheck: false,
        serializableCheck: false,
      }).prepend(createThunkErrorCatchMiddleware({ onError: rethrowThunkError })),
    enhancers: (getDefaultEnhancers) => getDefaultEnhancers({ autoBatch: false }),
    // Actions carry passwords and card numbers, which no other program should see.
    devTools: false,
  });
}

/** Logs a failed thunk and rethrows the error to the caller. */
function rethrowThunkError(error: unknown): never {
  const context = { source: 'thunk' };
  if (typeof error === 'string') logger.error(error, context);
  else logger.error(getMessage(error) || 'An unknown error occurred in a thunk', error, context);
  throw error;
}
