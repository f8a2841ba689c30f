import type { RefObject } from 'react';

export type Scroller = { getScrollableNode(): unknown };

/**
 * Adds what a horizontal scroll view lacks in a browser. `interval` is the width of a page; without it the row rests
 * anywhere. Phones drag and snap natively, so it does nothing there.
 */
export function useBrowserScrolling(_scroller: RefObject<Scroller | null>, _interval?: number): void {}
