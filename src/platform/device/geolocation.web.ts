import type { Position, geolocation as phoneGeolocation } from './geolocation';

export const geolocation: typeof phoneGeolocation = {
  getCurrentPosition: (limits) =>
    new Promise<Position>((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, limits),
    ),

  watchPosition(onMove) {
    const watch = navigator.geolocation.watchPosition(onMove, undefined, { enableHighAccuracy: true });
    return () => navigator.geolocation.clearWatch(watch);
  },

  areServicesOn: async () => true,
  offerServices: async () => true,
};
