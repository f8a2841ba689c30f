import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { phoneOS } from '@/platform/device/phone';
import { onKeyboardChange } from '@/platform/system/useIsKeyboardShown';

/**
 * Whether the focused field has lost its keyboard. Android's back key hides the keyboard without a blur, and to the user
 * the field is done. What a screen does on a blur belongs in `onHide`, too.
 */
export function useIsKeyboardHidden(focused: boolean, onHide?: () => void): boolean {
  const [isHidden, setIsHidden] = useState(false);
  const hide = useStableCallback(() => {
    setIsHidden(true);
    onHide?.();
  });
  useEffect(() => {
    if (!focused || phoneOS !== 'android') return;
    const stopFollowing = onKeyboardChange(() => (Keyboard.isVisible() ? setIsHidden(false) : hide()));
    return () => {
      stopFollowing();
      setIsHidden(false);
    };
  }, [focused]);
  return isHidden;
}
