/** State outside of React that components follow through `useFollowed`. */
export class Followable {
  private readonly listeners = new Set<() => void>();

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  /** To be called after each change. */
  readonly changed = () => {
    for (const listener of this.listeners) listener();
  };
}
