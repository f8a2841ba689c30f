import { useEffect, useRef } from 'react';
import { AppState, type AppStateStatus } from 'react-native';

const known: readonly AppStateStatus[] = ['active', 'inactive', 'background'];

/**
 * Calls back when the app enters one of the states. A change from an unknown state, such as the first after
 * launch, is ignored.
 */
export function useOnAppStateChangeEffect(
  states: readonly AppStateStatus[],
  callback: (state: AppStateStatus) => void,
): void {
  const latest = useRef({ states, callback });
  useEffect(() => {
    latest.current = { states, callback };
  });

  useEffect(() => {
    let last = AppState.currentState;
    const subscription = AppState.addEventListener('change', (state) => {
      const hasChanged = known.includes(last) && state !== last;
      last = state;
      if (hasChanged && latest.current.states.includes(state)) latest.current.callback(state);
    });
    return () => subscription.remove();
  }, []);
}
