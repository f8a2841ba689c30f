import { isEqual } from '@client/core/util/isEqual';
import type { WebStorage } from 'redux-persist';

/** For one slice. A start writes back whatever it has read; this leaves that out unless a migration has changed it. */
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
