import { useWatchers, type Watcher } from './useWatchers';

/** A value of the component as a stream: the present value at once, then, after the render, each that differs. */
export function useWatcher<Value>(value: Value): Watcher<Value> {
  return useWatchers([value])[0];
}
