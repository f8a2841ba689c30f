import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStableCallback } from '../streams/useStableCallback';

/**
 * Lets `leave` handle the iOS swipe back and the browser's back button, which otherwise close the screen without running
 * any back handler. A swiped screen has already slid away, so `leave` must close it at once, for example by navigating
 * to the screen below. (`usePreventRemove` would slide it back in first, and would stop every other way out too.)
 */
export function useSwipeBack(leave: (() => void) | undefined): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isHandled = !!leave;
  const onSwipe = useStableCallback(() => leave?.());

  useEffect(() => {
    if (!isHandled) return undefined;
    return navigation.addListener('beforeRemove', (event) => {
      const { type, source } = event.data.action;
      // The native stack reports a swipe as a pop from this screen; the browser's back action has no source.
      const isSwipe = type === 'POP' && source === key;
      const isBrowserBack = type === 'GO_BACK' && source === undefined;
      if (!isSwipe && !isBrowserBack) return;
      event.preventDefault();
      onSwipe();
    });
  }, [isHandled, navigation, key]);
}
