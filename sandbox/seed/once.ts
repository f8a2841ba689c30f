/** Builds a value on first use and caches it. */
export function once<Thing>(build: () => Thing): () => Thing {
  let thing: { built: Thing } | undefined;
  return () => {
    thing ??= { built: build() };
    return thing.built;
  };
}
