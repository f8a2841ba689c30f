import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { ToastService } from '@/core/toasts/ToastService';
import type { VehicleLoader } from './vehicleLoaders';

const none: never[] = [];

/** Loads a step's options for the choices made before it. The list is empty until then, and when that fails. */
export function useVehicleOptions<Option>(
  load: VehicleLoader<Option>,
  vehicle: VehicleInProgress,
): { options: Option[]; isLoading: boolean } {
  const { data: options = none, loading: isLoading } = usePlainObservable(load, [vehicle], {
    retryOnScreenFocus: false,
    onError: ToastService.showErrorToast,
  });
  return { options, isLoading };
}
