import { useCallback } from 'react';
import { map, type Observable, of, switchMap, take } from 'rxjs';
import { useFocusCheck } from '../navigation/useFocusCheck';
import { useRestartOnFocus } from './useRestartOnFocus';

/**
 * Returns a stable operator for what makes a screen load again: the screen in front gets it at once, a covered one gets only
 * the latest, on its return.
 */
export function useOnceFocused(): <Signal>(signals$: Observable<Signal>) => Observable<Signal> {
  const isFocused = useFocusCheck();
  const refocus$ = useRestartOnFocus();
  return useCallback(
    (signals$) =>
      signals$.pipe(
        switchMap((signal) =>
          isFocused()
            ? of(signal)
            : refocus$.pipe(
                take(1),
                map(() => signal),
              ),
        ),
      ),
    [isFocused, refocus$],
  );
}
