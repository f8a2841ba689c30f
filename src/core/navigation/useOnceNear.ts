import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useCallback, useContext, useLayoutEffect, useRef } from 'react';
import { first, map, Observable, switchMap } from 'rxjs';
import { VehicleRoutes } from './Routes';

/**
 * Returns a stable operator for what makes a screen load again. The screen in front and the one right below it, or below the
 * garage and its wizard, get it at once. Dozens may lie deeper: each of them gets only the latest, once the shopper has come
 * back as far as the next screen.
 */
export function useOnceNear(): <Signal>(signals$: Observable<Signal>) => Observable<Signal> {
  const screen = { navigation: useContext(NavigationContext), key: useContext(NavigationRouteContext)?.key };
  const latest = useRef(screen);
  useLayoutEffect(() => {
    latest.current = screen;
  });
  return useCallback((signals$) => {
    const isNear = () => {
      const { navigation, key } = latest.current;
      if (!navigation) return true;
      const { routes, index } = navigation.getState();
      const openerOfGarage = routes.findLastIndex(({ name }) => !(name in VehicleRoutes));
      return routes.findIndex((route) => route.key === key) >= Math.min(openerOfGarage, index - 1);
    };
    const near$ = new Observable<void>((observer) => {
      const check = () => {
        if (isNear()) observer.next();
      };
      check();
      return observer.closed ? undefined : latest.current.navigation?.addListener('state', check);
    }).pipe(first());
    return signals$.pipe(switchMap((signal) => near$.pipe(map(() => signal))));
  }, []);
}
