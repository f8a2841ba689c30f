import { useEffect, useMemo } from 'react';
import { Subscription } from 'rxjs';

/**
 * Ends with the component, and with it all that was added; for what starts in an event and not in a render.
 *
 *     const cleanup = useCleanup();
 *     const onPress = () => cleanup.add(save$.subscribe(close));
 */
export function useCleanup(): Subscription {
  // No state: that would outlive a hot reload, which ends it, and whatever is added afterwards would end at once.
  const cleanup = useMemo(() => new Subscription(), []);
  useEffect(() => () => cleanup.unsubscribe(), [cleanup]);
  return cleanup;
}
