import type { Garage, UserVehicle } from '@client/contract/vehicles/garage';
import { specLinkOf } from '../seed/specLinks';

/** A user's vehicles, the newest last. */
export type GarageState = Garage;

export const createGarage = (): GarageState => ({ vehicles: [] });

/** Adds a vehicle and makes it the default. An existing one gets the new link. */
export function addVehicle(garage: GarageState, vehicle: UserVehicle): UserVehicle {
  const stored = garage.vehicles.find(({ id }) => id === vehicle.id);
  if (stored) Object.assign(stored, vehicle);
  else garage.vehicles.push({ ...vehicle });
  garage.defaultVehicleId = vehicle.id;
  return stored ?? vehicle;
}

/** Removes a vehicle. If it was the default, the newest one takes its place. */
export function removeVehicle(garage: GarageState, vehicleId: string) {
  garage.vehicles = garage.vehicles.filter(({ id }) => id !== vehicleId);
  if (garage.defaultVehicleId === vehicleId) garage.defaultVehicleId = garage.vehicles.at(-1)?.id;
}

/** Adds the missing specification link to a vehicle, or marks it as unable to have one. */
export function migrateVehicle(vehicle: UserVehicle): string | undefined {
  vehicle.specLink ??= specLinkOf(vehicle.id);
  if (!vehicle.specLink) vehicle.hasNoACESEquivalent = true;
  return vehicle.specLink;
}

/** At sign-in a guest's vehicles join those of the account; the guest's default vehicle stays the default one. */
export function takeOverGarage(garage: GarageState, guest: GarageState) {
  for (const vehicle of guest.vehicles) addVehicle(garage, vehicle);
  garage.defaultVehicleId = guest.defaultVehicleId ?? garage.defaultVehicleId;
}
