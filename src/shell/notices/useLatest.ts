import { useState } from 'react';

/** Returns the value, or the last defined one, so that a notice keeps its content while it closes. */
export function useLatest<Value>(value: Value | undefined): Value | undefined {
  const [latest, setLatest] = useState(value);
  if (value === undefined || value === latest) return latest;
  setLatest(value);
  return value;
}
