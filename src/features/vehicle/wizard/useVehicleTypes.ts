import type { VehicleType } from '@client/contract/vehicles/vehicle';
import { APIClient } from '@/core/api/APIClient';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { withLoading } from '@/core/streams/withLoading';
import { ToastService } from '@/core/toasts/ToastService';

const noTypes: VehicleType[] = [];

/** The kinds of vehicles that the shop has parts for. The list is empty until it is loaded, and when that fails. */
export function useVehicleTypes(retryOnScreenFocus = false) {
  const {
    data: vehicleTypes = noTypes,
    loading: isLoadingTypes,
    error,
  } = usePlainObservable(() => APIClient.vehicle.getTypes().pipe(withLoading()), [], {
    retryOnScreenFocus,
    onError: ToastService.showErrorToast,
  });
  return { vehicleTypes, isLoadingTypes, error };
}
