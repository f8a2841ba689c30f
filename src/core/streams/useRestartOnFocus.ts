import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { type Observable, Subject } from 'rxjs';

/** Emits whenever the component's screen comes to the front again; never for a component outside the screens. */
export function useRestartOnFocus(): Observable<'restart'> {
  const [restart$] = useState(() => new Subject<'restart'>());
  const wasFocused = useRef<boolean>(undefined);
  // A screen that is prepared before it is shown gets another navigation object when it is.
  const navigation = useContext(NavigationContext);

  // Listening costs no render, unlike the library's own hook.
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
