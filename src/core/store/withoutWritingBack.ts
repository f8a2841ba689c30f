import { isEqual } from '@client/core/util/isEqual';
import type { WebStorage } from 'redux-persist';

/**
 * Wraps one slice's storage. Start-up writes back whatever it has read; this skips that write unless a migration changed
 * the data. After a failed read it skips it too: the next start may be able to read what is stored.
 */
export function withoutWritingBack(storage: WebStorage): WebStorage {
  let wasRead = false;
  let restored: unknown;
  return {
    async getItem(key) {
      const text = await storage.getItem(key);
      wasRead = true;
      restored = text && JSON.parse(text);
      return text;
    },
    async setItem(key, text) {
      const isWrittenBack = !wasRead || (restored && isEqual(restored, JSON.parse(text)));
      wasRead = true;
      restored = undefined;
      if (!isWrittenBack) await storage.setItem(key, text);
    },
    removeItem: (key) => storage.removeItem(key),
  };
}
