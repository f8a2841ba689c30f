import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from './RootState';

/** Calls back with a value of the store: once at first, then whenever the value or the callback is another. */
export function useStoreValueChange<Value>(
  selector: (state: RootState) => Value,
  callback: (value: Value) => void,
): void {
  const value = useSelector(selector);
  useEffect(() => {
    callback(value);
  }, [value, callback]);
}
