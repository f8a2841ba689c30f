import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from './RootState';

/** Calls back with a store value on mount, then whenever the value or the callback changes. */
export function useStoreValueChange<Value>(
  selector: (state: RootState) => Value,
  callback: (value: Value) => void,
): void {
  const value = useSelector(selector);
  useEffect(() => {
    callback(value);
  }, [value, callback]);
}
