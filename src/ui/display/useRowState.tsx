import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useState,
  useSyncExternalStore,
} from 'react';
import { Subject } from 'rxjs';

/** What the rows of one list hold, by key. */
class RowStates {
  private readonly values = new Map<string, unknown>();
  private readonly changes$ = new Subject<void>();

  read<Value>(key: string, initial: Value): Value {
    if (!this.values.has(key)) this.values.set(key, initial);
    return this.values.get(key) as Value;
  }

  write(key: string, value: unknown): void {
    this.values.set(key, value);
    this.changes$.next();
  }

  subscribe = (listener: () => void) => {
    const subscription = this.changes$.subscribe(listener);
    return () => subscription.unsubscribe();
  };
}

const Context = createContext<RowStates | undefined>(undefined);

/** Keeps the state of a list's rows for as long as the list is open. */
export function RowStateProvider({ children }: { children: ReactNode }) {
  const [states] = useState(() => new RowStates());
  return <Context value={states}>{children}</Context>;
}

/**
 * Like `useState`, for what belongs to an item rather than to its row: a `List` gives a row that scrolls out of sight to
 * another item. The item finds its state again when it comes back. Outside a list the component keeps the state.
 *
 *     const [mode, setMode] = useRowState(`fulfillment ${productId}`, defaultMode);
 */
export function useRowState<Value>(key: string, initial: Value) {
  const listStates = useContext(Context);
  const [states] = useState(() => listStates ?? new RowStates());
  const read = useCallback(() => states.read(key, initial), [states, key, initial]);
  const write = useCallback((value: Value) => states.write(key, value), [states, key]);
  return [useSyncExternalStore(states.subscribe, read), write] as const;
}
