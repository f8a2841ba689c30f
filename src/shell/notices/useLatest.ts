import { useState } from 'react';

/** The value, or the last one once it is gone: what a notice goes on showing while it leaves. */
export function useLatest<Value>(value: Value | undefined): Value | undefined {
  const [latest, setLatest] = useState(value);
  if (value === undefined || value === latest) return latest;
  setLatest(value);
  return value;
}
