import { useIsFocused } from '@react-navigation/native';
import { useCallback } from 'react';
import { useOnceWhen } from '../modals/useOnceWhen';
import { useScreenFocusEffect } from './useScreenFocusEffect';

type DelayedStep = { operation: () => void; isReady: boolean };

/** Runs the operation once when the screen is in front and ready, and again after each return to it. */
export function useDelayedScreenFocus({ operation, isReady }: DelayedStep) {
  const isFocused = useIsFocused();
  const { reset } = useOnceWhen(isFocused && isReady, operation);
  useScreenFocusEffect(useCallback(() => reset, [reset]));
  return { reset };
}
