import { reportNewFront } from './strayTaps';

const openedKeys = new Set<string>();

export const hasScreenOpened = (routeKey: string) => openedKeys.has(routeKey);

export const recordOpenedScreen = (routeKey: string) => openedKeys.add(routeKey);

/**
 * The stack's `screenListeners`. They tell the guard against stray taps of each new screen, and record which have finished
 * opening, for components that mount too late to hear "transitionEnd" themselves.
 */
export const trackOpenedScreens = ({ route: { key } }: { route: { key: string } }) => ({
  focus: reportNewFront,
  transitionStart: () => {
    openedKeys.delete(key);
  },
  transitionEnd: ({ data }: { data: { closing: boolean } }) => {
    if (!data.closing) recordOpenedScreen(key);
  },
  // A swipe back that stops halfway begins a transition and never ends it.
  gestureCancel: () => recordOpenedScreen(key),
});
