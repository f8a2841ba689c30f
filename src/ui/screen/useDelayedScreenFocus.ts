import { useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useOnceWhen } from '../modals/useOnceWhen';
import { useScreenFocusEffect } from './useScreenFocusEffect';

type DelayedStep = { operation: () => void; isReady: boolean };

/** Runs the operation once when the screen is in front and ready, and again after each return to it. */
export function useDelayedScreenFocus({ operation, isReady }: DelayedStep) {
  // Unlike `useIsFocused`, this turns true together with the loads that have waited for the return (see `useOnceFocused`).
  const [isFocused, setIsFocused] = useState(useNavigation().isFocused);
  const { reset } = useOnceWhen(isFocused && isReady, operation);
  useScreenFocusEffect(
    useCallback(() => {
      setIsFocused(true);
      return () => {
        setIsFocused(false);
        reset();
      };
    }, [reset]),
  );
  return { isFocused, reset };
}
