import { useMemo } from 'react';
import { useStore } from 'react-redux';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';

const nothingYet: VehicleInProgress = {};

/**
 * What a step of the wizard starts with. It has an id only when it is a vehicle of the garage, which is then edited; any
 * other is one to add. That is decided once: saving takes the edited vehicle out of the garage.
 */
export function useVehicleInProgress(vehicle = nothingYet): VehicleInProgress {
  const { getState } = useStore<RootState>();
  return useMemo(
    () => (getVehicle(getState(), vehicle.id) ? vehicle : { ...vehicle, id: undefined }),
    [vehicle, getState],
  );
}
