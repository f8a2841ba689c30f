/*
 * Serves positions to the browser preview: from the place chosen in `previewLocation` if there is
 * one, otherwise from the browser. A running browser watch shares its latest position with one-off
 * requests through `watched`.
 */
import type { Position, geolocation as phoneGeolocation } from './geolocation';
import { previewLocation } from './previewLocation.web';

/** During a watch, Chrome resolves a one-off request only when the position changes, so reuse the watch's. */
let watched: Position | undefined;

export const geolocation: typeof phoneGeolocation = {
  getCurrentPosition: async (limits) =>
    previewLocation.getPosition() ??
    watched ??
    new Promise<Position>((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, limits),
    ),

  watchPosition(onMove) {
    const chosen = previewLocation.getPosition();
    // A chosen place is reported once, before this function returns, and leaves nothing to stop.
    if (chosen) {
      onMove(chosen);
      return () => {};
    }
    const follow = (position: Position) => {
      watched = position;
      onMove(position);
    };
    const watch = navigator.geolocation.watchPosition(follow, undefined, { enableHighAccuracy: true });
    return () => {
      // Otherwise one-off requests would keep getting the last watched position after its updates
      // have ended.
      watched = undefined;
      navigator.geolocation.clearWatch(watch);
    };
  },

  areServicesOn: async () => true,
  offerServices: async () => true,
};
