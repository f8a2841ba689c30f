import { type ComponentProps, type ComponentType, useEffect, useState } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: each screen declares its own props
type Screen = ComponentType<any>;

/**
 * Defers a feature's code until its first screen opens: a separate chunk in the browser, late evaluation on
 * the phone. The screen is empty until then. React's `lazy` would leave it empty for at least a third of a
 * second.
 */
export function lazyFeature<Screens extends { [Name in keyof Screens]: Screen }>(
  load: () => Promise<Screens> | Screens,
) {
  let loaded: Screens | undefined;
  const loadScreens = async () => {
    loaded = await load();
  };
  const screen = <Name extends keyof Screens>(name: Name) =>
    // biome-ignore lint/correctness/noComponentHookFactories: called once for each screen, while modules load
    function LazyScreen(props: ComponentProps<Screens[Name]>) {
      if (process.env.EXPO_OS !== 'web') loaded ??= load() as Screens;
      const [, setIsLoaded] = useState(!!loaded);
      useEffect(() => {
        // Something else may have loaded it since the first render.
        if (loaded) {
          setIsLoaded(true);
          return;
        }
        loadScreens().then(
          () => setIsLoaded(true),
          // Rethrow during render, so that the app's error boundary catches it.
          (error) =>
            setIsLoaded(() => {
              throw error;
            }),
        );
      }, []);
      const Screen: Screen | undefined = loaded?.[name];
      return Screen ? <Screen {...props} /> : null;
    };
  return { screen };
}
