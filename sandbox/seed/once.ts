/** Builds something when it is first asked for, and never again. */
export function once<Thing>(build: () => Thing): () => Thing {
  let thing: { built: Thing } | undefined;
  return () => {
    thing ??= { built: build() };
    return thing.built;
  };
}
