import type { Store } from '@client/contract/vehicles/store';
import type { MapRegion } from '@/ui/map/mapGeometry';

/** Columbus, Ohio. */
const defaultMapCenter = { latitude: 39.9612, longitude: -82.9988 };

/** The area around a store, or around the default centre without one. */
export const getStoreRegion = (latitudeDelta: number, store?: Store): MapRegion => ({
  // Some stores lack one of their coordinates, which a phone's map does not accept.
  ...(typeof store?.coordinates?.latitude === 'number' && typeof store.coordinates.longitude === 'number'
    ? store.coordinates
    : defaultMapCenter),
  latitudeDelta,
  longitudeDelta: latitudeDelta,
});
