import type { RootState } from './RootState';
import { StateStoreHolder } from './StateStoreHolder';

/** Returns a selector's current value, or undefined before the app has started. */
export function readStore<Value>(select: (state: RootState) => Value): Value | undefined {
  const state = StateStoreHolder.store?.getState();
  return state && select(state);
}
