import {
  getInternetCredentials,
  resetInternetCredentials,
  setInternetCredentials,
} from 'react-native-keychain';

/**
 * Texts that the phone keeps encrypted for this app alone, between runs. Each is an entry of the keychain's internet
 * credentials with its key as server and user name: installed apps hold their sign-ins so.
 */
export const keychain = {
  /** Gives null when there is no such entry. */
  getItem: async (key: string): Promise<string | null> => {
    const entry = await getInternetCredentials(key);
    return entry ? entry.password : null;
  },
  setItem: async (key: string, text: string): Promise<void> => {
    await setInternetCredentials(key, key, text);
  },
  removeItem: async (key: string): Promise<void> => {
    await resetInternetCredentials({ server: key });
  },
};
