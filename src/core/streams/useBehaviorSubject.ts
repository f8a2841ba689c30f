import { useEffect, useState } from 'react';
import type { Watcher } from './useWatchers';

/** Returns a subject's current value. The component stays subscribed to the subject of its first render. */
export function useBehaviorSubject<Value>(subject: Watcher<Value>): Value {
  const [source] = useState(subject);
  const [value, setValue] = useState(() => source.value);
  useEffect(() => {
    const subscription = source.subscribe((next) => setValue(() => next));
    return () => subscription.unsubscribe();
  }, [source]);
  return value;
}
