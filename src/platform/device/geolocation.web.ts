import type { Position, geolocation as phoneGeolocation } from './geolocation';
import { previewLocation } from './previewLocation.web';

export const geolocation: typeof phoneGeolocation = {
  getCurrentPosition: async (limits) =>
    previewLocation.getPosition() ??
    new Promise<Position>((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, limits),
    ),

  watchPosition(onMove) {
    const chosen = previewLocation.getPosition();
    if (chosen) {
      onMove(chosen);
      return () => {};
    }
    const watch = navigator.geolocation.watchPosition(onMove, undefined, { enableHighAccuracy: true });
    return () => navigator.geolocation.clearWatch(watch);
  },

  areServicesOn: async () => true,
  offerServices: async () => true,
};
