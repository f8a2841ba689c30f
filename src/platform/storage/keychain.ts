import {
  getInternetCredentials,
  resetInternetCredentials,
  setInternetCredentials,
} from 'react-native-keychain';
import { platformWarnings } from '../runtime/platformWarnings';

/**
 * Encrypted strings, private to this app and kept between runs. Each is an internet credentials entry with
 * its key as both server and user name, because that is how installed apps store their sign-ins.
 */
export const keychain = {
  /**
   * Returns null when there is no such entry. One that can't be decrypted, as after a restore to another phone, counts as
   * absent and is removed: it would fail every later read too.
   */
  getItem: async (key: string): Promise<string | null> => {
    try {
      const entry = await getInternetCredentials(key);
      return entry ? entry.password : null;
    } catch (failure) {
      if (!isUndecryptable(failure)) throw failure;
      // A failed removal is retried by the next read.
      await keychain
        .removeItem(key)
        .catch((error) =>
          platformWarnings.report(`Could not remove the unreadable keychain entry ${key}`, error),
        );
      return null;
    }
  },
  setItem: async (key: string, text: string): Promise<void> => {
    await setInternetCredentials(key, key, text);
  },
  removeItem: async (key: string): Promise<void> => {
    await resetInternetCredentials({ server: key });
  },
};

/** The library uses the same codes for a locked or busy keychain, so mostly only the message can tell. */
function isUndecryptable(failure: unknown): boolean {
  const { code, message = '' } = Object(failure) as { code?: string; message?: string };
  return (
    // Android: the key is gone for good.
    code === 'E_AUTH_INVALIDATED' ||
    // Android, AES-GCM.
    message.includes('Authentication tag verification failed') ||
    // Android, AES-CBC, which reports trouble with the key store under the same heading.
    (message.startsWith('Could not decrypt data') && !/key ?store|empty key/i.test(message)) ||
    // iOS: errSecDecode.
    message === 'Unable to decode the provided data.'
  );
}
