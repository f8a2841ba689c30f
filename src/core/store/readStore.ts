import type { RootState } from './RootState';
import { StateStoreHolder } from './StateStoreHolder';

/** What a selector gives now; nothing before the app has started. */
export function readStore<Value>(select: (state: RootState) => Value): Value | undefined {
  const state = StateStoreHolder.store?.getState();
  return state && select(state);
}
