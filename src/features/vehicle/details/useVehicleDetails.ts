import type { VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import { of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { useLoaded } from '@/core/streams/useLoaded';
import { ToastService } from '@/core/toasts/ToastService';

const noDetails: VehicleSpecAttributes[] = [];

/** Loads the attributes of each spec link. */
export function useVehicleDetails(specLink: string | undefined) {
  const { data = noDetails, loading } = useLoaded(
    (link) => (link ? APIClient.vehicle.getVehicleDetails({ specLink: link }) : of(noDetails)),
    specLink,
    ToastService.showErrorToast,
  );
  return { vehicleDetails: data, isLoading: loading };
}
