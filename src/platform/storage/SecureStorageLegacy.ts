import { keychain } from './keychain';

/** Where the store keeps its secret slices: their texts stand in the keychain as they are, without an envelope. */
export const SecureStorageLegacy = keychain;
