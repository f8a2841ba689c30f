import { useValueObservable } from '../streams/useValueObservable';
import type { FlagOf } from './LaunchDarklyFlags';
import { LaunchDarklyService } from './LaunchDarklyService';

/** Like `useFlag`, but follows the flag: the component is drawn anew when its value changes. */
export function useWatchedFlag<Value>(flag: FlagOf<Value>, defaultValue: Value): Value {
  return useValueObservable(
    () => LaunchDarklyService.retrieveAndWatchFlag$(flag, defaultValue),
    [],
    defaultValue,
  );
}
