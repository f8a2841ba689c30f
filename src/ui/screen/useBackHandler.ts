import { useEffect, useRef, useState } from 'react';
import { onBackKey } from '@/platform/system/backKey';

/**
 * Handles Android's back key while `routeName` keeps its initial value: pass `useActiveRouteName()` for as
 * long as the screen is in front, or the screen's own name for as long as the component is mounted. The
 * handler returns whether it handled the press. Keep it stable: a new one runs before the screen's others.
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
