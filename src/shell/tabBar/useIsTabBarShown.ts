import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Keyboard, useWindowDimensions } from 'react-native';
import { onKeyboardChange } from '@/platform/system/useIsKeyboardShown';
import { getScreenType, ScreenType } from '@/ui/base/screenUtils';

/** On a phone the tab bar makes room for the keyboard. */
export function useIsTabBarShown(): boolean {
  const isKeyboardShown = useIsKeyboardShownHere();
  const { width } = useWindowDimensions();
  return !isKeyboardShown || getScreenType(width) === ScreenType.BIG;
}

/** A covered screen pays no attention to the keyboard: dozens of them would lay themselves out anew. */
function useIsKeyboardShownHere(): boolean {
  const navigation = useNavigation();
  const [isShownHere, setIsShownHere] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const follow = () => setIsShownHere(Keyboard.isVisible() && navigation.isFocused());
    const stops = [onKeyboardChange(follow), navigation.addListener('focus', follow)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [navigation]);
  return isShownHere;
}
