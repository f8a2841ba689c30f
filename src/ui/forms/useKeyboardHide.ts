import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { phoneOS } from '@/platform/device/phone';

/**
 * Calls back when the focused field loses its keyboard. Android's back key hides it without a blur, and to the user the
 * field is done: pass what the screen does on a blur.
 */
export function useKeyboardHide(focused: boolean, onHide: () => void): void {
  const hide = useStableCallback(onHide);
  useEffect(() => {
    if (!focused || phoneOS !== 'android') return;
    const subscription = Keyboard.addListener('keyboardDidHide', hide);
    return () => subscription.remove();
  }, [focused]);
}
