import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { type Observable, Subject } from 'rxjs';

/** Emits when the network is back after calls have failed for lack of it. */
export const networkIsBack$ = new Subject<void>();

/**
 * Emits whenever the component's screen regains focus, or is in front when `networkIsBack$` emits; never for a component
 * outside a screen.
 */
export function useRestartOnFocus(): Observable<'restart'> {
  const [restart$] = useState(() => new Subject<'restart'>());
  const wasFocused = useRef<boolean>(undefined);
  // A preloaded screen gets a new navigation object when it is shown.
  const navigation = useContext(NavigationContext);

  // Listeners cause no render, unlike `useIsFocused`.
  useEffect(() => {
    if (!navigation) return undefined;
    const follow = () => {
      const isFocused = navigation.isFocused();
      if (isFocused && wasFocused.current === false) restart$.next('restart');
      wasFocused.current = isFocused;
    };
    follow();
    const removeListeners = [navigation.addListener('focus', follow), navigation.addListener('blur', follow)];
    const returns = networkIsBack$.subscribe(() => {
      if (navigation.isFocused()) restart$.next('restart');
    });
    return () => {
      returns.unsubscribe();
      for (const remove of removeListeners) remove();
    };
  }, [navigation, restart$]);

  return restart$;
}
