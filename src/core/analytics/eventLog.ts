import { firebaseAnalytics } from '@/platform/vendors/firebaseAnalytics';
import { logger } from '../api/logger';

let isFirebaseOn = false;

/** Firebase is told nothing until this is called with true. */
export function setIsFirebaseDataCollectionEnabled(isEnabled: boolean): void {
  isFirebaseOn = isEnabled;
}

export const isFirebaseDataCollectionEnabled = (): boolean => isFirebaseOn;

export function sendToFirebase(name: string, parameters: object): void {
  if (isFirebaseOn) firebaseAnalytics.logEvent(name, parameters);
}

/** Notes an event in the app's own log. */
export function logEvent(name: string, details?: object, type: 'event' | 'screen' = 'event'): void {
  logger.info('event', { type, name, ...details });
}

/** For events that no other service gets: the log leaves them out too while Firebase is off. */
export function sendToFirebaseAlone(name: string, parameters: object, logged?: object): void {
  if (!isFirebaseOn) return;
  firebaseAnalytics.logEvent(name, parameters);
  logEvent(name, logged);
}

/** Sends what has to be gathered first. Nobody waits for it, so a failure can only be logged. */
export function sendOnceGathered<Data>(
  gathering: Promise<Data>,
  send: (data: Data) => void,
  onMissing: (error: unknown) => void,
): void {
  gathering.then(send, onMissing).catch((error) => logger.error('Could not send an analytics event', error));
}
