/** State outside React that components subscribe to through `useFollowed`. */
export class Followable {
  private readonly listeners = new Set<() => void>();

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  /** Call after each change. */
  readonly changed = () => {
    for (const listener of this.listeners) listener();
  };
}
