import { BackHandler } from 'react-native';

const listeners: (() => boolean)[] = [];

/**
 * Listens to Android's back key and returns a function that removes the listener. Listeners run newest first
 * until one returns true; if none does, the system handles the press.
 */
export function onBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  listeners.push(listener);
  return () => {
    subscription.remove();
    listeners.splice(listeners.indexOf(listener), 1);
  };
}

/** Runs the listeners as the key would, and returns whether one has handled it. A modal takes the key itself. */
export const pressBackKey = (): boolean => [...listeners].reverse().some((listener) => listener());

/** What the back key does where there is no way back: it puts the app in the background. */
export const leaveApp = (): void => BackHandler.exitApp();
