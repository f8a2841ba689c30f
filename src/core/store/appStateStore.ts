import { plainStorage } from '@/platform/storage/plainStorage';
import { SecureStorageLegacy } from '@/platform/storage/SecureStorageLegacy';
import { createAppStateStore } from './createAppStateStore';

/** The app's only store. Only start-up code imports it; everything else uses `StateStoreHolder`. */
export const appStateStore = createAppStateStore({ plain: plainStorage, secure: SecureStorageLegacy });
