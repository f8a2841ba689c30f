import { useValueObservable } from '../streams/useValueObservable';
import type { FlagOf } from './LaunchDarklyFlags';
import { LaunchDarklyService } from './LaunchDarklyService';

/** Like `useFlag`, but re-renders the component when the flag changes. */
export function useWatchedFlag<Value>(flag: FlagOf<Value>, defaultValue: Value): Value {
  return useValueObservable(
    () => LaunchDarklyService.retrieveAndWatchFlag$(flag, defaultValue),
    [],
    defaultValue,
  );
}
