import type {
  FullVehicle,
  Vehicle,
  VehicleType as VehicleTypeRecord,
} from '@client/contract/vehicles/vehicle';
import type { IconImage } from '@/ui/icons/drawIcon';
import {
  DarkCarIcon,
  GrayCarIcon,
  GrayMotorcycleIcon,
  MotorcycleCheckmarkIcon,
  MotorcycleIcon,
  VehicleCheckmarkIcon,
  VehiclePlusIcon,
} from '@/ui/icons/vehicleIcons';
import { VehicleType } from './VehicleType';

/** The icon for the selected vehicle, or an "add" icon when there is none. */
export function getVehicleIcon(vehicle?: { type?: string }): IconImage {
  if (!vehicle) return VehiclePlusIcon;
  return vehicle.type === VehicleType.Motorcycle ? MotorcycleCheckmarkIcon : VehicleCheckmarkIcon;
}

type Named = Pick<Vehicle, 'year' | 'make' | 'model'>;

/** Such as "2014 Honda Accord". */
export const getVehicleName = ({ year, make, model }: Named): string => `${year} ${make} ${model}`;

/** Without the make. */
export const getShortVehicleName = ({ year, model }: Omit<Named, 'make'>): string => `${year} ${model}`;

/** Whether the vehicle is known down to its engine. */
export const isVehicleComplete = (vehicle: Partial<FullVehicle>): vehicle is FullVehicle =>
  !!(vehicle.id && vehicle.year && vehicle.make && vehicle.model && vehicle.engine);

export const getTypeIconById = (typeId?: string): IconImage =>
  typeId === VehicleType.Motorcycle ? MotorcycleIcon : DarkCarIcon;

export const getDisabledTypeIconById = (typeId?: string): IconImage =>
  typeId === VehicleType.Motorcycle ? GrayMotorcycleIcon : GrayCarIcon;

export const getTypeIconByName = (types: readonly VehicleTypeRecord[], name: string): IconImage =>
  getTypeIconById(types.find((type) => type.name === name)?.id);
