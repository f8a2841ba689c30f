import type { Vehicle } from '../../contract/vehicles/vehicle';

/** Builds a cache key for a vehicle's data. Vehicles that differ only in their id share it. */
export const toVehicleKey = (prefix: string, vehicle?: Vehicle) =>
  `${prefix}-${vehicle?.year}-${vehicle?.make}-${vehicle?.model}-${vehicle?.engine}`;
