import { createContext, useCallback, useContext } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteTarget } from '@/core/navigation/Routes';

/** Closes the tray around a component, if it stands in one. `BottomRegularTray` provides it. */
export const NavigateAwayContext = createContext(() => {});

/** Opens another screen from content that may stand in a tray. The tray closes first, as it would cover the screen. */
export function useNavigateAway() {
  const onNavigateAway = useContext(NavigateAwayContext);
  return useCallback(
    (target: RouteTarget) => {
      onNavigateAway();
      NavigationService.navigate(target);
    },
    [onNavigateAway],
  );
}
