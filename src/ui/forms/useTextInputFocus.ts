import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

/** The reference of an input that takes the keyboard when `focused` turns true, once what moves has been drawn. */
export function useTextInputFocus(focused: boolean) {
  const input = useRef<TextInput>(null);
  useEffect(() => {
    if (!focused) return;
    const waiting = requestAnimationFrame(() => input.current?.focus());
    return () => cancelAnimationFrame(waiting);
  }, [focused]);
  return input;
}
