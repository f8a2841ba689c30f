import type { NavigationContainerRef } from '@react-navigation/native';

// A finished build exports nothing, so these work from React's own tree. They also run inside the browser's page, and
// so use nothing from outside their bodies.

/** React's record of an element. */
export interface Fiber {
  return: Fiber | null;
  memoizedProps: Record<string, unknown> | null;
}

type Navigation = NavigationContainerRef<Record<string, object | undefined>>;

/** Finds the navigation container in the contexts above an element of a screen. */
export function navigationOf(element: Fiber | undefined): Navigation | undefined {
  for (let fiber: Fiber | null | undefined = element; fiber; fiber = fiber.return) {
    const value = fiber.memoizedProps?.value as Partial<Navigation> | undefined;
    if (value?.getCurrentRoute && value.isReady?.()) return value as Navigation;
  }
  return undefined;
}

/** Opens a route with only Home below it. Home stays mounted, which saves most of the time. */
export function openAboveHome(navigation: Navigation | undefined, route: { name: string; params?: object }) {
  const key = navigation?.getRootState()?.routes[0]?.key;
  if (!navigation || !key) throw new Error('The app shows no screen yet');
  const routes = [{ name: 'Home', key }, ...(route.name === 'Home' ? [] : [route])];
  navigation.reset({ index: routes.length - 1, routes });
}
