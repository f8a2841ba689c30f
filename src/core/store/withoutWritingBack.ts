import { isEqual } from '@client/core/util/isEqual';
import type { WebStorage } from 'redux-persist';

/**
 * Wraps one slice's storage. Start-up writes back whatever it has read; this skips that write unless a
 * migration changed the data. After a failed read it keeps the initial state from replacing what is stored: the next
 * start may be able to read it.
 */
export function withoutWritingBack(storage: WebStorage): WebStorage {
  let restored: unknown;
  let hasReadFailed = false;
  return {
    async getItem(key) {
      hasReadFailed = true;
      const text = await storage.getItem(key);
      hasReadFailed = false;
      restored = text && JSON.parse(text);
      return text;
    },
    async setItem(key, text) {
      const isWrittenBack = hasReadFailed || (restored && isEqual(restored, JSON.parse(text)));
      hasReadFailed = false;
      restored = undefined;
      if (!isWrittenBack) await storage.setItem(key, text);
    },
    removeItem: (key) => storage.removeItem(key),
  };
}
