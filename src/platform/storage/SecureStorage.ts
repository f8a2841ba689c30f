import { keychain } from './keychain';

/** Encrypted records, private to this app and kept between runs. */
export const SecureStorage = {
  getItemAsString: (key: string): Promise<string | null> => keychain.getItem(key),

  /** Fails when the entry is not one of ours. */
  async getItem<Value>(key: string): Promise<Value | undefined> {
    const text = await SecureStorage.getItemAsString(key);
    return text ? JSON.parse(text).payload : undefined;
  },

  setItemAsString: (key: string, text: string): Promise<void> => keychain.setItem(key, text),

  /** The envelope is the format that installed apps already use. */
  setItem: (key: string, value: unknown): Promise<void> =>
    SecureStorage.setItemAsString(key, JSON.stringify({ payload: value })),

  removeItem: (key: string): Promise<void> => keychain.removeItem(key),
};
