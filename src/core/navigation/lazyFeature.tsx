import { type ComponentProps, type ComponentType, useEffect, useState } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: a screen states its own properties
type Screen = ComponentType<any>;

/**
 * A feature whose code is loaded when its first screen opens: one file of its own in the browser, evaluated late on
 * the phone. Until then the screen is empty. React's own `lazy` would leave it so for a third of a second at least.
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
        // Perhaps since the first rendering, by somebody else.
        if (loaded) {
          setIsLoaded(true);
          return;
        }
        loadScreens().then(
          () => setIsLoaded(true),
          // Thrown while drawing, so that the app's error boundary learns of it.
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
