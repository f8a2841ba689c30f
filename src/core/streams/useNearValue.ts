import { useOnceNear } from '../navigation/useOnceNear';
import { useValueObservable } from './useValueObservable';

/** Returns a value that makes the screen load again when it changes. Deep in the stack, the old one stays (see `useOnceNear`). */
export function useNearValue<Value>(value: Value): Value {
  const onceNear = useOnceNear();
  return useValueObservable((value$) => value$.pipe(onceNear), [value], value);
}
