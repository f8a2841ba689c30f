import { firebaseAnalytics } from '@/platform/vendors/firebaseAnalytics';
import { logger } from '../api/logger';

let isFirebaseOn = false;

/** Nothing is sent to Firebase until this is called with true. */
export function setIsFirebaseDataCollectionEnabled(isEnabled: boolean): void {
  isFirebaseOn = isEnabled;
}

export const isFirebaseDataCollectionEnabled = (): boolean => isFirebaseOn;

export function sendToFirebase(name: string, parameters: object): void {
  if (isFirebaseOn) firebaseAnalytics.logEvent(name, parameters);
}

/** Writes an event to the app's own log. */
export function logEvent(name: string, details?: object, type: 'event' | 'screen' = 'event'): void {
  logger.info('event', { type, name, ...details });
}

/** For Firebase-only events. While Firebase is off they aren't logged either. */
export function sendToFirebaseAlone(name: string, parameters: object, logged?: object): void {
  if (!isFirebaseOn) return;
  firebaseAnalytics.logEvent(name, parameters);
  logEvent(name, logged);
}

/** Gathers an event's data, then sends it. No caller awaits this, so a failure is only logged. */
export function sendOnceGathered<Data>(
  gathering: Promise<Data>,
  send: (data: Data) => void,
  onMissing: (error: unknown) => void,
): void {
  gathering.then(send, onMissing).catch((error) => logger.error('Could not send an analytics event', error));
}
