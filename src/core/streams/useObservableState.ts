import { type Dispatch, type SetStateAction, useState } from 'react';
import { useWatcher } from './useWatcher';
import type { Watcher } from './useWatchers';

/**
 * State that can be read as a stream too.
 *
 *     const [phrase, phrase$, setPhrase] = useObservableState('');
 */
export function useObservableState<Value>(
  initialValue: Value | (() => Value),
): [value: Value, value$: Watcher<Value>, setValue: Dispatch<SetStateAction<Value>>] {
  const [value, setValue] = useState(initialValue);
  return [value, useWatcher(value), setValue];
}
