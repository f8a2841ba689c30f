import { useLayoutEffect, useMemo, useReducer } from 'react';

type Source = { subscribe(listener: () => void): () => void };

const sources = new WeakMap<object, Source>();

/** Wraps the source, recording which properties are read and their values at the time. */
function follow<Followed extends Source>(source: Followed) {
  const seen = new Map<PropertyKey, unknown>();
  const read = (name: PropertyKey) => Reflect.get(source, name);
  const view = new Proxy(source, {
    get(_, name) {
      const value = read(name);
      if (!seen.has(name)) seen.set(name, value);
      return value;
    },
  });
  sources.set(view, source);
  return { view, isOutdated: () => [...seen].some(([name, value]) => !Object.is(read(name), value)) };
}

/**
 * Subscribes the calling component to the properties of a form or field that it reads. When one of them
 * changes, the component re-renders and gets a new object to pass on. So a key press renders only the
 * affected field, not the whole screen.
 *
 * `useForm` and `useField` do this for the screen that calls them. A component that renders a field must
 * subscribe itself, or the screen would have to re-render on its behalf:
 *
 *     function RatingField({ field }: { field: FormField<number> }) {
 *       const { value, setValue } = useFollowed(field);
 *
 * A read in a press handler counts too, and costs one render when that property next changes. `useSyncExternalStore`
 * would subscribe only after the first paint, which then shows an unchecked form as valid, and would render the screen
 * twice for one change.
 */
export function useFollowed<Followed extends Source>(followed: Followed): Followed {
  const source = (sources.get(followed) ?? followed) as Followed;
  const [round, rerender] = useReducer((count: number) => count + 1, 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each round starts with nothing read
  const { view, isOutdated } = useMemo(() => follow(source), [source, round]);
  useLayoutEffect(() => {
    const check = () => {
      if (isOutdated()) rerender();
    };
    // Something may have changed since it was read.
    check();
    return source.subscribe(check);
  }, [source, isOutdated]);
  return view;
}
