import { NavigationBar } from 'expo-navigation-bar';
import { Platform } from 'react-native';

/** Hides Android's system buttons until the returned function is called. A swipe from the edge shows them briefly. */
export function hideNavigationBar(): (() => void) | undefined {
  if (Platform.OS !== 'android') return undefined;
  // Not the library's component: when it unmounts, it turns the buttons white for good.
  NavigationBar.setHidden(true);
  return () => NavigationBar.setHidden(false);
}
