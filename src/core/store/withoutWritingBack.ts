import { isEqual } from '@client/core/util/isEqual';
import type { WebStorage } from 'redux-persist';

/**
 * Wraps one slice's storage. Start-up writes back whatever it has read; this skips that write unless a
 * migration changed the data.
 */
export function withoutWritingBack(storage: WebStorage): WebStorage {
  let restored: unknown;
  return {
    async getItem(key) {
      const text = await storage.getItem(key);
      restored = text && JSON.parse(text);
      return text;
    },
    async setItem(key, text) {
      const isWrittenBack = restored && isEqual(restored, JSON.parse(text));
      restored = undefined;
      if (!isWrittenBack) await storage.setItem(key, text);
    },
    removeItem: (key) => storage.removeItem(key),
  };
}
