import { defer, map, type Observable } from 'rxjs';
import { plainStorage } from './plainStorage';

export enum KeyValueStorageKey {
  /** The version whose release notes were last shown. */
  LAST_SHOWN_RELEASE_NOTES_VERSION = 'LastShownReleaseNotesVersion',
}

/** The few unencrypted values kept outside the store. Each subscription reads or writes again. */
export const KeyValueStorageService = {
  getStringValue: (key: KeyValueStorageKey): Observable<string | null> =>
    defer(() => plainStorage.getItem(key)),

  /** Emits false for a key that was never written. */
  getBooleanValue: (key: KeyValueStorageKey): Observable<boolean> =>
    KeyValueStorageService.getStringValue(key).pipe(map((text) => text === 'true')),

  setStringValue: (key: KeyValueStorageKey, text: string): Observable<void> =>
    defer(() => plainStorage.setItem(key, text)),

  setBooleanValue: (key: KeyValueStorageKey, value: boolean): Observable<void> =>
    KeyValueStorageService.setStringValue(key, String(value)),
};
