import { useCallback, useInsertionEffect, useRef } from 'react';

/**
 * Returns a function that never changes and calls the latest render's `callback`, for effects and listeners that must not
 * restart with it. Don't call it while rendering. It replaces React's `useEffectEvent`, which in this version of React
 * Native keeps the first render's closure inside `memo` and `forwardRef` components.
 */
export function useStableCallback<Args extends unknown[], Result>(
  callback: (...args: Args) => Result,
): (...args: Args) => Result {
  const latest = useRef(callback);
  // Runs before all other effects of the commit, those of children included.
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args) => latest.current(...args), []);
}
