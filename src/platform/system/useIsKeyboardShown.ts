import { useSyncExternalStore } from 'react';
import { Keyboard } from 'react-native';

/** Calls back whenever the phone's keyboard has risen or gone, until the returned function is called. */
export function onKeyboardChange(listener: () => void): () => void {
  const rising = Keyboard.addListener('keyboardDidShow', listener);
  const hiding = Keyboard.addListener('keyboardDidHide', listener);
  return () => {
    rising.remove();
    hiding.remove();
  };
}

const isShown = () => Keyboard.isVisible();

/** Whether the phone's keyboard covers part of the screen. Always false in a browser. */
export const useIsKeyboardShown = (): boolean => useSyncExternalStore(onKeyboardChange, isShown);
