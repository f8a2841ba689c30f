import { fakeVehicle } from '@test/fakes';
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
import {
  getDisabledTypeIconById,
  getTypeIconById,
  getTypeIconByName,
  getVehicleIcon,
  isVehicleComplete,
} from './vehicleUtils';

it('has an icon for each type of vehicle, and that of a car for all others', () => {
  const ids = [VehicleType.Car, VehicleType.Motorcycle, '9', '', undefined];
  expect(ids.map(getTypeIconById)).toEqual([
    DarkCarIcon,
    MotorcycleIcon,
    DarkCarIcon,
    DarkCarIcon,
    DarkCarIcon,
  ]);
  expect(ids.map(getDisabledTypeIconById)).toEqual([
    GrayCarIcon,
    GrayMotorcycleIcon,
    GrayCarIcon,
    GrayCarIcon,
    GrayCarIcon,
  ]);
  const types = [{ id: VehicleType.Motorcycle, name: 'Motorcycle' }];
  expect(getTypeIconByName(types, 'Motorcycle')).toBe(MotorcycleIcon);
  expect(getTypeIconByName(types, 'Boat')).toBe(DarkCarIcon);
});

it('shows whether there is a vehicle', () => {
  expect(getVehicleIcon()).toBe(VehiclePlusIcon);
  expect(getVehicleIcon({ type: VehicleType.Motorcycle })).toBe(MotorcycleCheckmarkIcon);
  expect(getVehicleIcon({ type: '9' })).toBe(VehicleCheckmarkIcon);
});

it('calls a vehicle complete once its engine is known', () => {
  const vehicle = fakeVehicle();
  expect(isVehicleComplete(vehicle)).toBe(true);
  expect(isVehicleComplete({ ...vehicle, engine: '' })).toBe(false);
  expect(isVehicleComplete({ ...vehicle, id: undefined })).toBe(false);
});
