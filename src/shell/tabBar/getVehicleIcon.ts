import { VehicleType } from '@/features/vehicle/common/VehicleType';
import { DarkCarIcon, MotorcycleIcon, RedCarIcon } from '@/ui/icons/vehicleIcons';

/** The icon is red while there is no vehicle. */
export function getVehicleIcon(vehicle: { type?: string } | undefined) {
  if (!vehicle) return RedCarIcon;
  return vehicle.type === VehicleType.Motorcycle ? MotorcycleIcon : DarkCarIcon;
}
