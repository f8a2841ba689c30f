import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

/**
 * Counts from 0 to `last`, one step per frame, to spread rendering over several frames. It pauses while the
 * screen is covered, so that a screen opened by a link has the phone to itself.
 */
export function useFrameCount(last: number): number {
  const isFocused = useIsFocused();
  const [count, setCount] = useState(0);
  useEffect(() => {
    if (!isFocused || count >= last) return;
    const frame = requestAnimationFrame(() => setCount(count + 1));
    return () => cancelAnimationFrame(frame);
  }, [isFocused, count, last]);
  return count;
}
