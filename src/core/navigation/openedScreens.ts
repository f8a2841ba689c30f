const openedKeys = new Set<string>();

/**
 * The stack's `screenListeners`. They record which screens have finished opening, for components that mount too late
 * to hear "transitionEnd" themselves.
 */
export const trackOpenedScreens = ({ route: { key } }: { route: { key: string } }) => ({
  transitionStart: () => {
    openedKeys.delete(key);
  },
  transitionEnd: ({ data }: { data: { closing: boolean } }) => {
    if (!data.closing) openedKeys.add(key);
  },
});

export const hasScreenOpened = (routeKey: string) => openedKeys.has(routeKey);
