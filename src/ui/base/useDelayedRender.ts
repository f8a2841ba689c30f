import { useLayoutEffect, useState } from 'react';

/**
 * Returns false on the first render and true from the second on. That one follows before the screen is drawn, so what
 * waits for it doesn't push the rest aside. To render a costly part later, use React's `useDeferredValue(true, false)`.
 */
export function useDelayedRender() {
  const [ready, setReady] = useState(false);
  useLayoutEffect(() => setReady(true), []);
  return ready;
}
