import { getStoredState, type PersistConfig, type PersistedState, type WebStorage } from 'redux-persist';
import { logger } from '../api/logger';
import type { AddressesState } from './addresses';
import type { AppLifecycleState } from './appLifecycle';
import type { CartState } from './cart';
import type { CheckoutState } from './checkout';
import type { GarageState } from './garage';
import type { IdentityState } from './identity';
import { addressesMigration, currentAddressesVersion } from './migrations/addressesMigration';
import { appLifecycleMigration, currentAppLifecycleVersion } from './migrations/appLifecycleMigration';
import { cartMigration, currentCartVersion } from './migrations/cartMigration';
import { checkoutMigration, currentCheckoutVersion } from './migrations/checkoutMigration';
import type { StoredState } from './migrations/createMigration';
import { currentGarageVersion, garageMigration } from './migrations/garageMigration';
import { currentIdentityVersion, identityMigration } from './migrations/identityMigration';
import {
  currentRecommendationsVersion,
  recommendationsMigration,
} from './migrations/recommendationsMigration';
import { currentSearchVersion, searchMigration } from './migrations/searchMigration';
import { currentStatusTrackingVersion, statusTrackingMigration } from './migrations/statusTrackingMigration';
import { currentStoresVersion, storesMigration } from './migrations/storesMigration';
import { currentVelmoraVersion, velmoraMigration } from './migrations/velmoraMigration';
import { currentWishlistVersion, wishlistMigration } from './migrations/wishlistMigration';
import type { RecommendationsState } from './recommendations';
import type { SearchState } from './search';
import type { StatusTrackingState } from './statusTracking';
import type { StoresState } from './stores';
import type { VelmoraState } from './velmora';
import type { WishlistState } from './wishlist';
import { withoutWritingBack } from './withoutWritingBack';

export interface Storages {
  plain: WebStorage;
  /** Encrypted by the phone. */
  secure: WebStorage;
}

/** `whitelist` names the fields that are stored; all others start anew in every run. */
function persist<State>(
  storage: WebStorage,
  key: string,
  whitelist: (keyof State & string)[],
  version: number,
  migrate: (stored: StoredState | undefined, version: number) => Promise<StoredState | undefined>,
): PersistConfig<State> {
  return {
    key,
    whitelist,
    version,
    migrate: migrate as PersistConfig<State>['migrate'],
    storage: withoutWritingBack(storage),
    getStoredState: (config) =>
      (getStoredState(config) as Promise<PersistedState>).catch((failure) => {
        logger.error(`The stored state of "${key}" can't be read`, failure);
        throw failure;
      }),
    writeFailHandler: (failure) => logger.error(`The state of "${key}" can't be stored`, failure),
  };
}

/** How the slices are kept between runs; those that are missing here are not. */
export const createPersistence = ({ plain, secure }: Storages) => ({
  addresses: persist<AddressesState>(
    plain,
    'addresses',
    ['addresses'],
    currentAddressesVersion,
    addressesMigration,
  ),
  appLifecycle: persist<AppLifecycleState>(
    plain,
    'app-lifecycle',
    ['isFirstLaunch', 'lastInAppReviewTimestamp', 'lastPushPermissionRequestTimestamp', 'fontSizePercentage'],
    currentAppLifecycleVersion,
    appLifecycleMigration,
  ),
  cart: persist<CartState>(plain, 'cart', ['partialOrderItems'], currentCartVersion, cartMigration),
  checkout: persist<CheckoutState>(
    plain,
    'checkout',
    ['defaultPaymentMethod'],
    currentCheckoutVersion,
    checkoutMigration,
  ),
  garage: persist<GarageState>(
    plain,
    'garage',
    ['defaultVehicleId', 'vehicles'],
    currentGarageVersion,
    garageMigration,
  ),
  // Stores its version alone, so that what older versions stored is moved once.
  identity: persist<IdentityState>(secure, 'identity', [], currentIdentityVersion, identityMigration),
  recommendations: persist<RecommendationsState>(
    plain,
    'recommendations',
    ['trackingId'],
    currentRecommendationsVersion,
    recommendationsMigration,
  ),
  velmora: persist<VelmoraState>(secure, 'velmora', ['profile'], currentVelmoraVersion, velmoraMigration),
  search: persist<SearchState>(
    plain,
    'search',
    ['searchHistory', 'filterByVehicle'],
    currentSearchVersion,
    searchMigration,
  ),
  statusTracking: persist<StatusTrackingState>(
    plain,
    'statusTracking',
    ['dismissedOrderIds'],
    currentStatusTrackingVersion,
    statusTrackingMigration,
  ),
  stores: persist<StoresState>(plain, 'stores', ['defaultStoreId'], currentStoresVersion, storesMigration),
  wishlist: persist<WishlistState>(
    plain,
    'wishlist',
    ['productIdsPerUser'],
    currentWishlistVersion,
    wishlistMigration,
  ),
});
