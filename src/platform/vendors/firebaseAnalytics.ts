import { recordCalls } from './recordCalls';

/** The analytics of Firebase. */
export const firebaseAnalytics = recordCalls('Firebase Analytics', {
  logEvent(_name: string, _parameters: object) {},
  logScreenView(_view: { screen_class: string; screen_name: string }) {},
  setUserId(_userId: string) {},
  /** Null takes a property away, here and below. */
  setUserProperties(_properties: Record<string, string | null>) {},
  /** They go with every event from now on. */
  setDefaultEventParameters(_parameters: Record<string, string | null>) {},
});
