import { useLayoutEffect, useMemo, useReducer } from 'react';

type Source = { subscribe(listener: () => void): () => void };

const sources = new WeakMap<object, Source>();

/** The source again, but remembering what was read of it and what it was then. */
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
 * Has the calling component follow a form or a field, but only what it reads of it: it is drawn again, and gets a new
 * object to hand on, when a property changes that was read from the one returned here. So a key press draws the field
 * that it changes and not the whole screen.
 *
 * `useForm` and `useField` do this for the screen that calls them. A component that draws a field does it for itself, or
 * the screen would have to follow the field on its behalf:
 *
 *     function RatingField({ field }: { field: FormField<number> }) {
 *       const { value, setValue } = useFollowed(field);
 */
export function useFollowed<Followed extends Source>(followed: Followed): Followed {
  const source = (sources.get(followed) ?? followed) as Followed;
  const [round, drawAgain] = useReducer((count: number) => count + 1, 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each round starts with nothing read
  const { view, isOutdated } = useMemo(() => follow(source), [source, round]);
  useLayoutEffect(() => {
    const check = () => {
      if (isOutdated()) drawAgain();
    };
    // Something may have changed since it was read.
    check();
    return source.subscribe(check);
  }, [source, isOutdated]);
  return view;
}
