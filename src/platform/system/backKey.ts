import { BackHandler } from 'react-native';

/**
 * Listens to Android's back key and returns a function that removes the listener. Listeners run newest first
 * until one returns true; if none does, the system handles the press.
 */
export function onBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}

/** What the back key does where there is no way back: it puts the app in the background. */
export const leaveApp = (): void => BackHandler.exitApp();
