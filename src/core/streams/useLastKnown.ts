import { useState } from 'react';

/**
 * Returns the latest value there was: a failed reload must not take away what the shopper is using, nor a closing modal
 * lose its content.
 */
export function useLastKnown<Value>(value: Value | undefined): Value | undefined {
  const [last, setLast] = useState(value);
  if (value !== undefined && value !== last) setLast(value);
  return value ?? last;
}
