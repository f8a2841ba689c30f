import { useWindowDimensions } from 'react-native';
import { useIsKeyboardShown } from '@/platform/system/useIsKeyboardShown';
import { getScreenType, ScreenType } from '@/ui/base/screenUtils';

/** On a phone the tab bar makes room for the keyboard. */
export function useIsTabBarShown(): boolean {
  const isKeyboardShown = useIsKeyboardShown();
  const { width } = useWindowDimensions();
  return !isKeyboardShown || getScreenType(width) === ScreenType.BIG;
}
