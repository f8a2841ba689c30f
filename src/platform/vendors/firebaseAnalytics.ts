import { recordCalls } from './recordCalls';

export const firebaseAnalytics = recordCalls('Firebase Analytics', {
  logEvent(_name: string, _parameters: object) {},
  logScreenView(_view: { screen_class: string; screen_name: string }) {},
  setUserId(_userId: string) {},
  /** Null removes a property, here and below. */
  setUserProperties(_properties: Record<string, string | null>) {},
  /** These are sent with every later event. */
  setDefaultEventParameters(_parameters: Record<string, string | null>) {},
});
