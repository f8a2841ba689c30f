import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { useMemo } from 'react';
import { useLocation } from '@/core/device/useLocation';
import { computeDistance, defaultDistanceUnit } from './distance';

/** How far a place is from the user; nothing while he doesn't say where he is. */
export function useDistanceToCurrentLocation(coordinates?: Coordinates, unit = defaultDistanceUnit) {
  const { location } = useLocation();
  return useMemo(
    () => (location && coordinates ? computeDistance(location.coords, coordinates, unit) : undefined),
    [location, coordinates, unit],
  );
}
