import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStableCallback } from '@/core/streams/useStableCallback';

/** How long the user sees an only choice before it is picked for them, in milliseconds. */
const onSelectDebounceTimer = 1000;

/** Picks the only remaining choice after a delay, unless it changes or the user leaves the screen first. */
export function useAutomaticPick<Choice>(choice: Choice | undefined, onPick: (choice: Choice) => void) {
  const pick = useStableCallback(onPick);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (choice === undefined || !isFocused) return undefined;
    const timer = setTimeout(() => pick(choice), onSelectDebounceTimer);
    return () => clearTimeout(timer);
  }, [choice, isFocused]);
}
