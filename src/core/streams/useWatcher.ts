import { useWatchers, type Watcher } from './useWatchers';

/** Turns a prop or state into a stream: the current value at once, then each change after its render. */
export function useWatcher<Value>(value: Value): Watcher<Value> {
  return useWatchers([value])[0];
}
