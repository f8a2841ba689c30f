import { getStoredState, type PersistConfig, type PersistedState, type WebStorage } from 'redux-persist';
import { logger } from '../api/logger';
import { addressesMigration, currentAddressesVersion } from './migrations/addressesMigration';
import { appLifecycleMigration, currentAppLifecycleVersion } from './migrations/appLifecycleMigration';
import { cartMigration, currentCartVersion } from './migrations/cartMigration';
import type { StoredState } from './migrations/createMigration';
import { currentIdentityVersion, identityMigration } from './migrations/identityMigration';
import { currentSearchVersion, searchMigration } from './migrations/searchMigration';
import {
  checkoutMigration,
  currentCheckoutVersion,
  currentGarageVersion,
  currentRecommendationsVersion,
  currentStatusTrackingVersion,
  currentStoresVersion,
  currentWishlistVersion,
  garageMigration,
  recommendationsMigration,
  statusTrackingMigration,
  storesMigration,
  wishlistMigration,
} from './migrations/unchangedSlices';
import { currentVelmoraVersion, velmoraMigration } from './migrations/velmoraMigration';
import type { RootState } from './RootState';
import { withoutWritingBack } from './withoutWritingBack';

export interface Storages {
  plain: WebStorage;
  /** Encrypted by the phone. */
  secure: WebStorage;
}

/**
 * `whitelist` names the fields that are stored; all others start from their initial values in every run. If the slice
 * can't be read, all fields do, except those in `ifUnreadable`.
 */
function persist<Slice extends keyof RootState>(
  storage: WebStorage,
  key: string,
  whitelist: (keyof RootState[Slice] & string)[],
  version: number,
  migrate: (stored: StoredState | undefined, version: number) => Promise<StoredState | undefined>,
  ifUnreadable?: Partial<RootState[Slice]>,
): PersistConfig<RootState[Slice]> {
  return {
    key,
    whitelist,
    version,
    // No timeout: when it expires, redux-persist starts the slice empty and overwrites what was stored.
    timeout: 0,
    migrate: migrate as PersistConfig<RootState[Slice]>['migrate'],
    storage: withoutWritingBack(storage),
    getStoredState: (config) =>
      (getStoredState(config) as Promise<PersistedState>).catch((failure) => {
        logger.error(`The stored state of "${key}" can't be read`, failure);
        return ifUnreadable && { ...ifUnreadable, _persist: { version, rehydrated: true } };
      }),
    writeFailHandler: (failure) => logger.error(`The state of "${key}" can't be stored`, failure),
  };
}

/**
 * The persistence config of each slice; slices not listed here aren't persisted. Phones hold what older versions have stored:
 * whoever changes a stored field, or adds a required one, raises the version and adds a migration.
 */
export const createPersistence = ({ plain, secure }: Storages) => ({
  addresses: persist<'addresses'>(
    plain,
    'addresses',
    ['addresses'],
    currentAddressesVersion,
    addressesMigration,
  ),
  appLifecycle: persist<'appLifecycle'>(
    plain,
    'app-lifecycle',
    ['isFirstLaunch', 'lastInAppReviewTimestamp', 'lastPushPermissionRequestTimestamp', 'fontSizePercentage'],
    currentAppLifecycleVersion,
    appLifecycleMigration,
    // A first launch would remove the user's data.
    { isFirstLaunch: false },
  ),
  cart: persist<'cart'>(plain, 'cart', ['partialOrderItems'], currentCartVersion, cartMigration),
  checkout: persist<'checkout'>(
    plain,
    'checkout',
    ['defaultPaymentMethod'],
    currentCheckoutVersion,
    checkoutMigration,
  ),
  garage: persist<'garage'>(
    plain,
    'garage',
    ['defaultVehicleId', 'vehicles'],
    currentGarageVersion,
    garageMigration,
  ),
  // Stores only its version, so that data from older versions is migrated once.
  identity: persist<'identity'>(secure, 'identity', [], currentIdentityVersion, identityMigration),
  recommendations: persist<'recommendations'>(
    plain,
    'recommendations',
    ['trackingId'],
    currentRecommendationsVersion,
    recommendationsMigration,
  ),
  velmora: persist<'velmora'>(secure, 'velmora', ['profile'], currentVelmoraVersion, velmoraMigration),
  search: persist<'search'>(
    plain,
    'search',
    ['searchHistory', 'filterByVehicle'],
    currentSearchVersion,
    searchMigration,
  ),
  statusTracking: persist<'statusTracking'>(
    plain,
    'statusTracking',
    ['dismissedOrderIds'],
    currentStatusTrackingVersion,
    statusTrackingMigration,
  ),
  stores: persist<'stores'>(plain, 'stores', ['defaultStoreId'], currentStoresVersion, storesMigration),
  wishlist: persist<'wishlist'>(
    plain,
    'wishlist',
    ['productIdsPerUser'],
    currentWishlistVersion,
    wishlistMigration,
  ),
});
