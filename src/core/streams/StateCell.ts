import { defer, finalize, type MonoTypeOperatorFunction } from 'rxjs';

type Flag<State> = { [Key in keyof State]: State[Key] extends boolean ? Key : never }[keyof State];

/** A record that code reads and changes at once, and that React follows with `useSyncExternalStore`. */
export class StateCell<State extends object> {
  private readonly listeners = new Set<() => void>();
  private readonly running = new Map<keyof State, number>();

  constructor(private state: State) {}

  get = (): State => this.state;

  set = (changes: Partial<State>): void => {
    const keys = Object.keys(changes) as (keyof State)[];
    if (keys.every((key) => changes[key] === this.state[key])) return;
    this.state = { ...this.state, ...changes };
    for (const listener of this.listeners) listener();
  };

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** Sets a flag while the stream runs. Of overlapping streams, the last to end clears it. */
  during<Value>(flag: Flag<State>): MonoTypeOperatorFunction<Value> {
    const count = (step: number) => {
      const running = (this.running.get(flag) ?? 0) + step;
      this.running.set(flag, running);
      this.set({ [flag]: running > 0 } as Partial<State>);
    };
    return (source$) =>
      defer(() => {
        count(1);
        return source$.pipe(finalize(() => count(-1)));
      });
  }
}
