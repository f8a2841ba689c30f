import type { RefObject } from 'react';

export type Scroller = { getScrollableNode(): unknown };

export type Snapping = {
  /** The distance from one resting place to the next; without it the row rests anywhere. */
  interval?: number;
  /** The space before the first card. */
  inset?: number;
};

/** Adds what a horizontal scroll view lacks in a browser. Phones drag and snap natively, so it does nothing there. */
export function useBrowserScrolling(_scroller: RefObject<Scroller | null>, _snapping: Snapping): void {}
