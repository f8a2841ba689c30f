import { useEffect, useEffectEvent } from 'react';

/** How long the user sees an only choice before it is picked for him, in milliseconds. */
const onSelectDebounceTimer = 1000;

/** Picks the only choice that is left by itself, unless it goes away before. */
export function useAutomaticPick<Choice>(choice: Choice | undefined, onPick: (choice: Choice) => void) {
  const pick = useEffectEvent(onPick);
  useEffect(() => {
    if (choice === undefined) return undefined;
    const timer = setTimeout(() => pick(choice), onSelectDebounceTimer);
    return () => clearTimeout(timer);
  }, [choice]);
}
