import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';

const DOUBLE_TAP_MS = 200;

/**
 * Whether a screen accepts taps: not while another one covers it, and not for a moment after it comes to the front,
 * since the second tap of a double tap is meant for the previous screen. The returned function ends that moment early.
 */
export function useAcceptsTaps() {
  const isFocused = useIsFocused();
  const [acceptsTaps, setAcceptsTaps] = useState(false);
  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setTimeout(setAcceptsTaps, DOUBLE_TAP_MS, true);
    return () => {
      clearTimeout(timer);
      setAcceptsTaps(false);
    };
  }, [isFocused]);
  const acceptNow = useCallback(() => setAcceptsTaps(true), []);
  return [acceptsTaps, acceptNow] as const;
}
