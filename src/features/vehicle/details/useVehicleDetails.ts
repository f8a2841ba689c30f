import type { VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import { map, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { ToastService } from '@/core/toasts/ToastService';

const noDetails: VehicleSpecAttributes[] = [];

/** Loads the attributes of each spec link. */
export function useVehicleDetails(specLink: string | undefined) {
  const { data, loading } = usePlainObservable(
    (specLink$) =>
      specLink$.pipe(
        switchMapWithLoading((link) =>
          (link ? APIClient.vehicle.getVehicleDetails({ specLink: link }) : of(noDetails)).pipe(
            map((vehicleDetails) => ({ link, vehicleDetails })),
          ),
        ),
      ),
    [specLink],
    { retryOnScreenFocus: false, onError: ToastService.showErrorToast },
  );
  return {
    vehicleDetails: data?.vehicleDetails ?? noDetails,
    // The render that changes the link still has the data of the one before.
    isLoading: loading || (!!data && data.link !== specLink),
  };
}
