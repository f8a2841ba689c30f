import { useEffect, useRef, useState } from 'react';
import { onBackKey } from '@/platform/system/backKey';

/**
 * Takes Android's back key while `routeName` is what it was at first: with `useActiveRouteName()` as long as the screen is
 * in front, with the screen's own name as long as the component lives. The handler tells whether it has dealt with the
 * press; keep its identity, as a new one goes before the others of the screen.
 */
export function useBackHandler(handler: () => boolean, routeName: string) {
  const [firstRouteName] = useState(routeName);
  const isActive = useRef<boolean>(true);
  useEffect(() => {
    isActive.current = routeName === firstRouteName;
  }, [routeName, firstRouteName]);
  // It keeps its place among the handlers while its screen is covered.
  useEffect(() => onBackKey(() => isActive.current && handler()), [handler]);
}
