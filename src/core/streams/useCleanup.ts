import { useEffect, useState } from 'react';
import { Subscription } from 'rxjs';

/**
 * Ends with the component, and with it all that was added; for what starts in an event and not in a render.
 *
 *     const cleanup = useCleanup();
 *     const onPress = () => cleanup.add(save$.subscribe(close));
 */
export function useCleanup(): Subscription {
  const [cleanup] = useState(() => new Subscription());
  useEffect(() => () => cleanup.unsubscribe(), [cleanup]);
  return cleanup;
}
