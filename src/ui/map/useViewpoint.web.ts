import { useEffect, useMemo, useRef, useState } from 'react';
import type { Viewpoint } from './mapGeometry';

const FLIGHT_DURATION = 250;

/** The camera of the preview's map. `target` is where it is heading, so that quick steps add up. */
export function useViewpoint(initial: Viewpoint) {
  const [view, setView] = useState(initial);
  const state = useRef({ shown: initial, target: initial, frame: 0 }).current;
  useEffect(() => () => cancelAnimationFrame(state.frame), [state]);

  const camera = useMemo(() => {
    const show = (next: Viewpoint) => {
      state.shown = next;
      setView(next);
    };
    const aimAt = (target: Viewpoint) => {
      cancelAnimationFrame(state.frame);
      state.target = target;
    };
    return {
      getTarget: () => state.target,
      jumpTo(target: Viewpoint) {
        aimAt(target);
        show(target);
      },
      flyTo(target: Viewpoint) {
        aimAt(target);
        const from = state.shown;
        const start = performance.now();
        const step = () => {
          const remaining = Math.max(0, 1 - (performance.now() - start) / FLIGHT_DURATION) ** 3;
          const mix = (key: keyof Viewpoint) => target[key] + (from[key] - target[key]) * remaining;
          show({ x: mix('x'), y: mix('y'), zoom: mix('zoom') });
          if (remaining > 0) state.frame = requestAnimationFrame(step);
        };
        step();
      },
    };
  }, [state]);
  return [view, camera] as const;
}
