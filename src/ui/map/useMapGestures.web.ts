import { type ComponentProps, type MouseEvent, type PointerEvent, useRef } from 'react';
import type { Point } from './mapGeometry';

const KEY_STEP = 80;
const WHEEL_POINTS_PER_LEVEL = 240;

const panKeys: Record<string, Point> = {
  ArrowLeft: { x: -KEY_STEP, y: 0 },
  ArrowRight: { x: KEY_STEP, y: 0 },
  ArrowUp: { x: 0, y: -KEY_STEP },
  ArrowDown: { x: 0, y: KEY_STEP },
};
const zoomKeys: Record<string, number> = { '+': 1, '=': 1, '-': -1 };

/** Moves the view by `by` points, then zooms by `levels` around a place given as its offset from the middle. */
export interface MapMove {
  by?: Point;
  levels?: number;
  around?: Point;
}

interface MapGestures {
  onStart: () => void;
  /** Follows a finger or the wheel at once. */
  onMove: (move: MapMove) => void;
  /** A single step, to be animated. */
  onStep: (move: MapMove) => void;
  zoomTapEnabled: boolean;
}

function offsetFromMiddle({ currentTarget, clientX, clientY }: MouseEvent): Point {
  const { left, top, width, height } = currentTarget.getBoundingClientRect();
  return { x: clientX - left - width / 2, y: clientY - top - height / 2 };
}

const isOnButton = ({ target }: MouseEvent) => !!(target as Element).closest('[role="button"]');

/** Keeps a touchpad's pinch, which arrives as a wheel event, from zooming the page. React's listener is passive. */
function claimWheel(element: HTMLDivElement) {
  const claim = (event: Event) => event.preventDefault();
  element.addEventListener('wheel', claim, { passive: false });
  return () => element.removeEventListener('wheel', claim);
}

/** Turns dragging, pinching, the wheel, double clicks and keys into moves. Spread the result onto the map's element. */
export function useMapGestures({ onStart, onMove, onStep, zoomTapEnabled }: MapGestures) {
  const pointers = useRef(new Map<number, Point>()).current;
  const release = ({ pointerId }: PointerEvent) => pointers.delete(pointerId);

  return {
    ref: claimWheel,
    onPointerDown(event) {
      onStart();
      // Capturing the pointer would take the click away from the button.
      if (isOnButton(event) || event.button !== 0) return;
      event.currentTarget.setPointerCapture(event.pointerId);
      pointers.set(event.pointerId, offsetFromMiddle(event));
    },
    onPointerMove(event) {
      const from = pointers.get(event.pointerId);
      if (!from) return;
      const to = offsetFromMiddle(event);
      pointers.set(event.pointerId, to);
      const other = [...pointers.values()].find((point) => point !== to);
      const by = { x: (from.x - to.x) / pointers.size, y: (from.y - to.y) / pointers.size };
      if (!other) return onMove({ by });
      const spread = ({ x, y }: Point) => Math.max(1, Math.hypot(x - other.x, y - other.y));
      const around = { x: (to.x + other.x) / 2, y: (to.y + other.y) / 2 };
      onMove({ by, levels: Math.log2(spread(to) / spread(from)), around });
    },
    onPointerUp: release,
    onPointerCancel: release,
    onWheel(event) {
      onStart();
      onMove({ levels: -event.deltaY / WHEEL_POINTS_PER_LEVEL, around: offsetFromMiddle(event) });
    },
    onDoubleClick(event) {
      if (zoomTapEnabled && !isOnButton(event)) onStep({ levels: 1, around: offsetFromMiddle(event) });
    },
    onKeyDown(event) {
      const move = { by: panKeys[event.key], levels: zoomKeys[event.key] };
      if (event.ctrlKey || event.metaKey || event.altKey || !(move.by || move.levels)) return;
      event.preventDefault();
      onStart();
      onStep(move);
    },
  } satisfies ComponentProps<'div'>;
}
