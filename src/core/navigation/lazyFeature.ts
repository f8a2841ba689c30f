import { type ComponentType, type LazyExoticComponent, lazy } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: a screen states its own properties
type Screen = ComponentType<any>;

/**
 * A feature whose code is loaded when its first screen opens: one file of its own in the browser, evaluated late on
 * the phone. Once it is loaded, its screens open without the waiting view.
 */
export function lazyFeature<Screens extends { [Name in keyof Screens]: Screen }>(
  load: () => Promise<Screens> | Screens,
) {
  let loaded: Screens | undefined;
  const preload = async () => {
    loaded = await load();
    return loaded;
  };
  const screen = <Name extends keyof Screens>(name: Name): LazyExoticComponent<Screens[Name]> =>
    lazy(() => {
      if (process.env.EXPO_OS !== 'web') loaded ??= load() as Screens;
      if (!loaded) return preload().then((screens) => ({ default: screens[name] }));
      // React shows its waiting view for any real promise, even a settled one; this one answers at once.
      const now = { default: loaded[name] };
      // biome-ignore lint/suspicious/noThenProperty: it has to pass for a promise
      return { then: (done: (module: typeof now) => void) => done(now) } as unknown as Promise<typeof now>;
    });
  return { preload, screen };
}
