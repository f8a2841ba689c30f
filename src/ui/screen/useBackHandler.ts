import { useEffect, useState } from 'react';
import { onBackKey } from '@/platform/backKey';

/**
 * Takes Android's back key while `routeName` is what it was at first: with `useActiveRouteName()` as long as the screen is
 * in front, with the screen's own name as long as the component lives. The handler tells whether it has dealt with the
 * press; keep its identity, as a new one goes before the others of the screen.
 */
export function useBackHandler(handler: () => boolean, routeName: string) {
  const [firstRouteName] = useState(routeName);
  const isActive = routeName === firstRouteName;
  useEffect(() => {
    if (isActive) return onBackKey(handler);
  }, [isActive, handler]);
}
