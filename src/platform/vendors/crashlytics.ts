import { recordCalls } from './recordCalls';

/** The crash reporter. */
export const crashlytics = recordCalls('Firebase Crashlytics', {
  /** Ends the app at once. */
  crash() {},
  recordError(_name: string, _message: string) {},
});
