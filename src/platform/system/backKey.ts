import { BackHandler } from 'react-native';

/**
 * Listens to Android's back key and gives the way to stop. The newest listener is asked first; one that returns true has
 * dealt with the press, else the next is asked and in the end the phone itself.
 */
export function onBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
