import type { Coordinates } from '@client/contract/vehicles/vehicle';

const metresPerUnit = { mi: 1609.344, km: 1000 };
type DistanceUnit = keyof typeof metresPerUnit;

export const defaultDistanceUnit: DistanceUnit = 'mi';

const EARTH_RADIUS = 6_378_137;

/** The great-circle distance between two points, to the metre. */
export function computeDistance(from: Coordinates, to: Coordinates, unit: DistanceUnit): number {
  const toRadians = (degrees: number) => (degrees * Math.PI) / 180;
  const [one, other] = [toRadians(from.latitude), toRadians(to.latitude)];
  const turn = toRadians(from.longitude - to.longitude);
  const cosine = Math.sin(one) * Math.sin(other) + Math.cos(one) * Math.cos(other) * Math.cos(turn);
  // Rounding can push the cosine outside [-1, 1].
  const angle = Math.acos(Math.min(1, Math.max(-1, cosine)));
  return Math.round(angle * EARTH_RADIUS) / metresPerUnit[unit];
}

/** Formats a distance as "12.3 mi"; nothing for an unknown distance, such as that to a store that lacks a coordinate. */
export const formatDistance = (distance: number | undefined, unit = defaultDistanceUnit) =>
  typeof distance === 'number' && !Number.isNaN(distance)
    ? `${Math.round(distance * 10) / 10} ${unit}`
    : undefined;
