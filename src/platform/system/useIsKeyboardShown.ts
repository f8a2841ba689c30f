import { useSyncExternalStore } from 'react';
import { Keyboard } from 'react-native';

function follow(onChange: () => void) {
  const rising = Keyboard.addListener('keyboardDidShow', onChange);
  const hiding = Keyboard.addListener('keyboardDidHide', onChange);
  return () => {
    rising.remove();
    hiding.remove();
  };
}

const isShown = () => Keyboard.isVisible();

/** Whether the phone's keyboard covers part of the screen. Always false in a browser. */
export const useIsKeyboardShown = (): boolean => useSyncExternalStore(follow, isShown);
