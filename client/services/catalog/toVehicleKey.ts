import type { Vehicle } from '../../contract/vehicles/vehicle';

/** A cache key of what is known for a vehicle. Vehicles that differ in their id alone share it. */
export const toVehicleKey = (prefix: string, vehicle?: Vehicle) =>
  `${prefix}-${vehicle?.year}-${vehicle?.make}-${vehicle?.model}-${vehicle?.engine}`;
