/** Defines properties whose values are created on first access. */
export function defineLazily<Target extends object>(
  target: Target,
  builders: { [Name in keyof Target]?: () => Target[Name] },
): void {
  for (const name in builders) {
    Object.defineProperty(target, name, {
      configurable: true,
      enumerable: true,
      get() {
        const value = builders[name]?.();
        Object.defineProperty(target, name, { value, enumerable: true });
        return value;
      },
    });
  }
}
