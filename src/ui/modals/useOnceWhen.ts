import { useCallback, useEffect, useRef, useState } from 'react';

/** Runs the callback once, after the first render in which the condition holds; after `reset`, once more. */
export function useOnceWhen(condition: boolean, callback: () => void) {
  const [round, setRound] = useState(0);
  const lastRound = useRef(-1);
  useEffect(() => {
    if (!condition || lastRound.current === round) return;
    lastRound.current = round;
    callback();
  }, [condition, round, callback]);
  const reset = useCallback(() => setRound((last) => last + 1), []);
  return { reset };
}
