import type { VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import { combineLatest, filter, map, type Observable, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import type { LoadingState } from '@/core/streams/LoadingState';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { ToastService } from '@/core/toasts/ToastService';

/** Loads the attributes of each spec link. While loading is skipped, the last response stays. */
const loadVehicleDetails = (
  specLink: Observable<string | undefined>,
  skipLoading: Observable<boolean>,
): Observable<LoadingState<VehicleSpecAttributes[]>> =>
  // The flag first: when both change at once, the new link must not slip through.
  combineLatest([skipLoading, specLink]).pipe(
    filter(([isSkipped]) => !isSkipped),
    map(([, link]) => link),
    switchMapWithLoading((link) => (link ? APIClient.vehicle.getVehicleDetails({ specLink: link }) : of([]))),
  );

const noDetails: VehicleSpecAttributes[] = [];

export function useVehicleDetails(specLink: string | undefined, skipLoading = false) {
  const {
    data: vehicleDetails = noDetails,
    loading: isLoading,
    error,
  } = usePlainObservable(
    (skipLoading$, specLink$) => loadVehicleDetails(specLink$, skipLoading$),
    [skipLoading, specLink],
    { retryOnScreenFocus: false, onError: ToastService.showErrorToast },
  );
  return { vehicleDetails, isLoading, error };
}
