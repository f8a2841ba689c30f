import { useMemo } from 'react';
import { useStore } from 'react-redux';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';

const nothingYet: VehicleInProgress = {};

/**
 * The vehicle that a wizard step starts with. It keeps its id only if it is in the garage, which makes this an edit.
 * That is decided once, because saving removes the edited vehicle from the garage.
 */
export function useVehicleInProgress(vehicle = nothingYet): VehicleInProgress {
  const { getState } = useStore<RootState>();
  return useMemo(
    () => (getVehicle(getState(), vehicle.id) ? vehicle : { ...vehicle, id: undefined }),
    [vehicle, getState],
  );
}
