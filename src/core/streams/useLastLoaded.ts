import { useState } from 'react';

/** Returns the latest value there was: a failed reload must not take away what the shopper is using. */
export function useLastLoaded<Value>(value: Value | undefined): Value | undefined {
  const [last, setLast] = useState(value);
  if (value !== undefined && value !== last) setLast(value);
  return value ?? last;
}
