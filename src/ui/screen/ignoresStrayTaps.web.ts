import type { ViewProps } from 'react-native';
import { isStrayTap } from '@/core/navigation/strayTaps';

/** In a browser, presses are clicks. Those of a stray tap are stopped before any view hears of them. */
export const ignoresStrayTaps: ViewProps = {};

let isStray = false;
addEventListener(
  'pointerdown',
  ({ pageX, pageY, timeStamp }) => {
    isStray = isStrayTap({ pageX, pageY, timestamp: timeStamp });
  },
  true,
);
for (const type of ['touchstart', 'touchend', 'mousedown', 'mouseup', 'click']) {
  const stop = (event: Event) => {
    if (!isStray) return;
    event.stopImmediatePropagation();
    // Links and native controls act by themselves.
    if (type === 'click') event.preventDefault();
  };
  addEventListener(type, stop, true);
}
