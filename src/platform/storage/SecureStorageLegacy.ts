import { keychain } from './keychain';

/** Storage for the store's secret slices, which are kept in the keychain as they are, without an envelope. */
export const SecureStorageLegacy = keychain;
