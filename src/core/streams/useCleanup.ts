import { useEffect, useMemo } from 'react';
import { Subscription } from 'rxjs';

/**
 * A subscription that is closed on unmount, with everything added to it. For a press, prefer `useTask`.
 *
 *     const cleanup = useCleanup();
 *     const follow = (url: string) => cleanup.add(AppActionService.create(url).execute().subscribe());
 */
export function useCleanup(): Subscription {
  // Not state: state survives a hot reload, which closes the subscription and would cancel all that is added later.
  const cleanup = useMemo(() => new Subscription(), []);
  useEffect(() => () => cleanup.unsubscribe(), [cleanup]);
  return cleanup;
}
