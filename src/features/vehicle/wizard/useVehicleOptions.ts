import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { ToastService } from '@/core/toasts/ToastService';
import type { VehicleLoader } from './vehicleLoaders';

const none: never[] = [];

/** Loads a step's options for the choices made before it. */
export function useVehicleOptions<Option>(
  load: VehicleLoader<Option>,
  vehicle: VehicleInProgress,
): { options: Option[]; isLoading: boolean; hasFailed: boolean } {
  const {
    data: options = none,
    loading: isLoading,
    error,
  } = usePlainObservable(load, [vehicle], {
    retryOnScreenFocus: false,
    onError: ToastService.showErrorToast,
  });
  return { options, isLoading, hasFailed: !!error };
}
