import { startTransition, useEffect, useState } from 'react';

/** Returns false on the first render and true shortly after, so that costly parts can render later. */
export function useDelayedRender() {
  const [ready, setReady] = useState(false);
  useEffect(() => startTransition(() => setReady(true)), []);
  return ready;
}
