import { NavigationContext, NavigationRouteContext, type ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useContext, useSyncExternalStore } from 'react';
import { hasScreenOpened, recordOpenedScreen } from './openedScreens';

/** The longest wait for a transition's end: Android doesn't report one that ran while the app was in the background. */
const LONGEST_TRANSITION = 1000;

/**
 * Whether the component's screen is in front and has finished opening; always true outside a screen. Pass false while
 * the answer doesn't matter, and a change causes no render.
 */
export function useIsInFront(isNeeded = true): boolean {
  const navigation = useContext(NavigationContext) as StackNavigationProp<ParamListBase> | undefined;
  const routeKey = useContext(NavigationRouteContext)?.key;

  const isInFront = () =>
    !navigation || !routeKey || (isNeeded && navigation.isFocused() && hasScreenOpened(routeKey));

  const subscribe = useCallback(
    (onChange: () => void) => {
      if (!navigation || !routeKey || !isNeeded) return () => {};
      let timer: ReturnType<typeof setTimeout>;
      const follow = () => {
        clearTimeout(timer);
        if (navigation.isFocused() && !hasScreenOpened(routeKey)) {
          timer = setTimeout(() => {
            recordOpenedScreen(routeKey);
            onChange();
          }, LONGEST_TRANSITION);
        }
        onChange();
      };
      follow();
      const removers = [
        navigation.addListener('focus', follow),
        navigation.addListener('blur', follow),
        navigation.addListener('transitionEnd', follow),
      ];
      return () => {
        clearTimeout(timer);
        for (const remove of removers) remove();
      };
    },
    [navigation, routeKey, isNeeded],
  );
  return useSyncExternalStore(subscribe, isInFront);
}
