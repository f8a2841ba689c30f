import { plainStorage } from '@/platform/storage/plainStorage';
import { SecureStorageLegacy } from '@/platform/storage/SecureStorageLegacy';
import { createAppStateStore } from './createAppStateStore';

/** The app's one store. Only the start of the app imports it; others ask `StateStoreHolder`. */
export const appStateStore = createAppStateStore({ plain: plainStorage, secure: SecureStorageLegacy });
