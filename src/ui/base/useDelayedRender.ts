import { startTransition, useEffect, useState } from 'react';

/** False on a component's first render and true shortly after: lets costly parts wait until the rest stands. */
export function useDelayedRender() {
  const [ready, setReady] = useState(false);
  useEffect(() => startTransition(() => setReady(true)), []);
  return ready;
}
