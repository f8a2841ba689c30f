type Listener<Values extends unknown[]> = (...values: Values) => void;

/** A typed event emitter. `Events` maps each event name to its arguments. */
export class EventEmitter<Events extends { [Name in keyof Events]: unknown[] }> {
  private readonly listeners: { [Name in keyof Events]?: Set<Listener<Events[Name]>> } = {};

  /** Returns a function that removes the listener. */
  addListener<Name extends keyof Events>(name: Name, listener: Listener<Events[Name]>): () => void {
    const listeners = this.listeners[name] ?? new Set();
    this.listeners[name] = listeners.add(listener);
    return () => listeners.delete(listener);
  }

  emit<Name extends keyof Events>(name: Name, ...values: Events[Name]): void {
    for (const listener of [...(this.listeners[name] ?? [])]) listener(...values);
  }

  removeAllListeners(): void {
    for (const name in this.listeners) this.listeners[name]?.clear();
  }
}
