import type { UserVehicle } from '@client/contract/vehicles/garage';

/** By character codes: the same order on every phone, whatever its language. */
const compare = (one: string, other: string) => Number(one > other) - Number(one < other);

/** The default vehicle first, then by year, make, model and engine. */
export const sortVehicles = (vehicles: readonly UserVehicle[], defaultVehicleId?: string): UserVehicle[] =>
  [...vehicles].sort(
    (one, other) =>
      Number(other.id === defaultVehicleId) - Number(one.id === defaultVehicleId) ||
      compare(one.year, other.year) ||
      compare(one.make, other.make) ||
      compare(one.model, other.model) ||
      compare(one.engine, other.engine),
  );
