import { useEffect, useRef } from 'react';

/** Returns the value that the last render had; undefined in the first. */
export function usePrevious<Value>(value: Value): Value | undefined {
  const previous = useRef<Value>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}
