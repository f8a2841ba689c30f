import { VehicleType } from '@/features/vehicle/common/VehicleType';
import { DarkCarIcon, MotorcycleIcon, RedCarIcon } from '@/features/vehicle/common/vehicleIcons';

/** Red where a vehicle is still missing. */
export function getVehicleIcon(vehicle: { type?: string } | undefined) {
  if (!vehicle) return RedCarIcon;
  return vehicle.type === VehicleType.Motorcycle ? MotorcycleIcon : DarkCarIcon;
}
