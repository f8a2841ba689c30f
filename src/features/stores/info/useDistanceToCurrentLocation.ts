import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { useMemo } from 'react';
import { useLocation } from '@/core/device/useLocation';
import { computeDistance, defaultDistanceUnit } from './distance';

/** The distance from the device to a place; undefined while the device's position is unknown. */
export function useDistanceToCurrentLocation(coordinates?: Coordinates, unit = defaultDistanceUnit) {
  const { location } = useLocation();
  return useMemo(
    () => (location && coordinates ? computeDistance(location.coords, coordinates, unit) : undefined),
    [location, coordinates, unit],
  );
}
