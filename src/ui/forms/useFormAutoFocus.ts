import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useLayoutEffect, useState } from 'react';
import { type AutoFocusOptions, FormAutoFocus } from './FormAutoFocus';

const noOptions: AutoFocusOptions = { order: [] };

/** Moves the keyboard from field to field, once the screen has finished opening. */
export function useFormAutoFocus(options: AutoFocusOptions = noOptions): FormAutoFocus {
  const { order } = options;
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const [autoFocus] = useState(() => new FormAutoFocus(options));
  useLayoutEffect(() => autoFocus.setOrder(order), [autoFocus, order]);
  useEffect(
    () => navigation.addListener('transitionStart', () => autoFocus.setScreenReady(false)),
    [navigation, autoFocus],
  );
  useEffect(
    () => navigation.addListener('transitionEnd', () => autoFocus.setScreenReady(true)),
    [navigation, autoFocus],
  );
  return autoFocus;
}
