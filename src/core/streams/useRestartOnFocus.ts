import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { type Observable, Subject } from 'rxjs';

/** Emits whenever the component's screen regains focus; never for a component outside a screen. */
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
    return () => {
      for (const remove of removeListeners) remove();
    };
  }, [navigation, restart$]);

  return restart$;
}
