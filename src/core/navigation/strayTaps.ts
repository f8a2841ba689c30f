import { Subject } from 'rxjs';

/** Two taps this close in time and place, in milliseconds and points, are one double tap. */
const DOUBLE_TAP = { time: 500, distance: 40 };

type Tap = { pageX: number; pageY: number; timestamp: number };

let frontId = 0;
let lastTap: (Tap & { frontId: number }) | undefined;
let movement: ReturnType<typeof setTimeout> | undefined;

/** Emits when a tap reaches what it is meant for, so nothing of the phone's own covers the app. */
export const tap$ = new Subject<void>();

/** Whatever opens or closes over the app reports it here, with the milliseconds for which it moves. */
export function reportNewFront(movesFor = 0): void {
  frontId++;
  if (!movesFor) return;
  clearTimeout(movement);
  movement = setTimeout(() => {
    movement = undefined;
  }, movesFor);
}

/**
 * Whether a tap isn't meant for what it hits: something is still moving, or it is the second of a double tap whose first
 * has opened or closed a screen, tray or dialog.
 */
export function isStrayTap({ pageX, pageY, timestamp }: Tap): boolean {
  if (movement) return true;
  const isSecond =
    !!lastTap &&
    lastTap.frontId !== frontId &&
    timestamp - lastTap.timestamp < DOUBLE_TAP.time &&
    Math.hypot(pageX - lastTap.pageX, pageY - lastTap.pageY) < DOUBLE_TAP.distance;
  if (isSecond) return true;
  lastTap = { pageX, pageY, timestamp, frontId };
  tap$.next();
  return false;
}
