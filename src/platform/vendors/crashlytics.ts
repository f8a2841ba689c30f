import { recordCalls } from './recordCalls';

/** The crash reporter. */
export const crashlytics = recordCalls('Firebase Crashlytics', {
  /** Terminates the app immediately. */
  crash() {},
  recordError(_name: string, _message: string) {},
});
