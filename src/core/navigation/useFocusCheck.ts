import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useLayoutEffect, useRef } from 'react';

/**
 * Returns a stable function that says whether the component's screen has focus right now; true outside a screen.
 * Unlike `useIsFocused`, a change of focus causes no render.
 */
export function useFocusCheck(): () => boolean {
  // A preloaded screen gets a new navigation object when it is shown.
  const navigation = useContext(NavigationContext);
  const latest = useRef(navigation);
  useLayoutEffect(() => {
    latest.current = navigation;
  });
  return useCallback(() => latest.current?.isFocused() ?? true, []);
}
