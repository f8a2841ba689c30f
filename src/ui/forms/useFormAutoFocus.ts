import { NavigationRouteContext, type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useContext, useEffect, useLayoutEffect, useState } from 'react';
import { hasScreenOpened } from '@/core/navigation/openedScreens';
import { type AutoFocusOptions, FormAutoFocus } from './FormAutoFocus';

const noOptions: AutoFocusOptions = { order: [] };

/** Moves the focus from field to field, once the screen has finished opening. */
export function useFormAutoFocus(options: AutoFocusOptions = noOptions): FormAutoFocus {
  const { order } = options;
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const routeKey = useContext(NavigationRouteContext)?.key;
  const [autoFocus] = useState(() => new FormAutoFocus(options));
  useLayoutEffect(() => autoFocus.setOrder(order), [autoFocus, order]);
  useEffect(() => {
    // The form may mount after the transition, or outside any screen.
    autoFocus.setScreenReady(routeKey === undefined || hasScreenOpened(routeKey));
    const removers = [
      navigation.addListener('transitionStart', () => autoFocus.setScreenReady(false)),
      navigation.addListener('transitionEnd', ({ data }) => autoFocus.setScreenReady(!data.closing)),
      navigation.addListener('gestureCancel', () => autoFocus.setScreenReady(true)),
    ];
    return () => {
      for (const remove of removers) remove();
    };
  }, [navigation, routeKey, autoFocus]);
  return autoFocus;
}
