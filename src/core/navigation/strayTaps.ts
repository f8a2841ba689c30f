import { Subject } from 'rxjs';

/** Two taps this close in time and place, in milliseconds and points, are one double tap. */
const DOUBLE_TAP = { time: 300, distance: 40 };

type Tap = { pageX: number; pageY: number; timestamp: number };

let lastTap: Tap | undefined;
/** The last tap before the newest screen or dialog has opened or closed. */
let opener: Tap | undefined;

/** Emits when a tap reaches what it is meant for, so nothing of the phone's own covers the app. */
export const tap$ = new Subject<void>();

/** Whatever opens or closes over the app reports it here. */
export const reportNewFront = () => {
  opener = lastTap;
};

/** For a button that is pressed several times on end, such as the back arrow: the next tap counts, however soon. */
export const expectAnotherTap = () => {
  lastTap = undefined;
  opener = undefined;
};

/** Whether a tap is the second of a double tap whose first has opened or closed something: it isn't meant for what it hits. */
export function isStrayTap(tap: Tap): boolean {
  const isSecond =
    !!opener &&
    tap.timestamp - opener.timestamp < DOUBLE_TAP.time &&
    Math.hypot(tap.pageX - opener.pageX, tap.pageY - opener.pageY) < DOUBLE_TAP.distance;
  if (isSecond) return true;
  lastTap = tap;
  tap$.next();
  return false;
}
