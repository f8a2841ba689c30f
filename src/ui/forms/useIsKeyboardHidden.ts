import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { phoneOS } from '@/platform/device/phone';

/**
 * Whether the focused field has lost its keyboard. Android's back key hides the keyboard without a blur, and to the user
 * the field is done.
 */
export function useIsKeyboardHidden(focused: boolean): boolean {
  const [isHidden, setIsHidden] = useState(false);
  useEffect(() => {
    if (!focused || phoneOS !== 'android') return;
    const subscriptions = [
      Keyboard.addListener('keyboardDidHide', () => setIsHidden(true)),
      Keyboard.addListener('keyboardDidShow', () => setIsHidden(false)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
      setIsHidden(false);
    };
  }, [focused]);
  return isHidden;
}
