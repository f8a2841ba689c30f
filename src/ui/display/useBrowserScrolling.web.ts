import { type RefObject, useEffect } from 'react';
import type { Scroller } from './useBrowserScrolling';

/** A mouse that moves less than this, in pixels, is clicking. */
const CLICK_TOLERANCE = 5;
/** The share of a page that a drag must cover to turn it. */
const TURNING_SHARE = 0.15;

/** Lets a horizontal scroll view snap, take the arrow keys and be dragged with a mouse. */
export function useBrowserScrolling(scroller: RefObject<Scroller | null>, interval?: number) {
  useEffect(() => {
    const node = scroller.current?.getScrollableNode();
    if (!(node instanceof HTMLElement)) return;
    const listeners = new AbortController();
    const { signal } = listeners;
    let drag: { x: number; scrollLeft: number } | undefined;
    let hasDragged = false;
    let restingPlace: number | undefined;

    const resumeSnapping = () => {
      restingPlace = undefined;
      node.style.scrollSnapType = interval ? 'x mandatory' : '';
    };
    // Any earlier, and the browser would jump to the nearest page instead of gliding.
    const resumeOnArrival = () => {
      if (restingPlace !== undefined && Math.abs(node.scrollLeft - restingPlace) <= 1) resumeSnapping();
    };

    const press = (event: PointerEvent) => {
      hasDragged = false;
      if (event.pointerType !== 'mouse') resumeSnapping();
      else if (event.button === 0) drag = { x: event.clientX, scrollLeft: node.scrollLeft };
    };
    const move = (event: PointerEvent) => {
      if (!drag) return;
      const distance = drag.x - event.clientX;
      hasDragged ||= Math.abs(distance) > CLICK_TOLERANCE;
      if (!hasDragged) return;
      restingPlace = undefined;
      node.style.scrollSnapType = 'none';
      node.scrollLeft = drag.scrollLeft + distance;
    };
    const release = () => {
      if (drag && hasDragged && interval) {
        const bias = Math.sign(node.scrollLeft - drag.scrollLeft) * (0.5 - TURNING_SHARE);
        restingPlace = Math.round(node.scrollLeft / interval + bias) * interval;
        // Not `scrollTo`: react-native-web replaces that with the scroll view's own.
        node.scroll({ left: restingPlace, behavior: 'smooth' });
        resumeOnArrival();
      }
      drag = undefined;
    };
    // The click that ends a drag must not press the card under the mouse. One from the keyboard has no `detail`.
    const swallowClick = (event: MouseEvent) => {
      if (hasDragged && event.detail > 0) event.stopPropagation();
    };

    node.tabIndex = 0;
    node.style.userSelect = 'none';
    resumeSnapping();
    node.addEventListener('pointerdown', press, { signal });
    node.addEventListener('click', swallowClick, { signal, capture: true });
    node.addEventListener('dragstart', (event) => event.preventDefault(), { signal });
    node.addEventListener('scroll', resumeOnArrival, { signal });
    node.addEventListener('wheel', resumeSnapping, { signal, passive: true });
    window.addEventListener('pointermove', move, { signal });
    window.addEventListener('pointerup', release, { signal });
    window.addEventListener('pointercancel', release, { signal });
    return () => listeners.abort();
  }, [scroller, interval]);
}
