import { BadRequestError, NotFoundError } from '@client/contract/errors/typedErrors';
import type { VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import { catchAs } from '@client/core/streams/catchAs';
import { EMPTY, map, type Observable, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { VehicleSearchParams } from '@/core/navigation/routeParams';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { VehicleWizardHeader } from '../wizard/VehicleWizardHeader';
import { VehicleWizardStyles } from '../wizard/VehicleWizardStyles';
import { useSaveFoundVehicle } from './useSaveFoundVehicle';
import { VehicleLicensePlateForm } from './VehicleLicensePlateForm';
import { VehicleVinForm } from './VehicleVinForm';

export function VehicleSearchByVin() {
  const { vin, oldVehicleId } = useRouteParams('VehicleSearchByVin');
  return <VehicleSearch searchType="VIN" scannedVin={vin} oldVehicleId={oldVehicleId} />;
}

export function VehicleSearchByLicensePlate() {
  const { oldVehicleId } = useRouteParams('VehicleSearchByLicensePlate');
  return <VehicleSearch searchType="License Plate" oldVehicleId={oldVehicleId} />;
}

interface Props {
  searchType: VehicleSearchParams['type'];
  scannedVin?: string;
  /** The garage vehicle that the found one replaces. */
  oldVehicleId?: string;
}

/** The VIN or plate search. A single match is saved at once; anything else opens the result screen. */
function VehicleSearch({ searchType, scannedVin, oldVehicleId }: Props) {
  const { save, confirmation } = useSaveFoundVehicle(oldVehicleId);
  const [run, isLoading] = useTask();
  const isInFront = useFocusCheck();
  const search = (searchParams: VehicleSearchParams) => {
    const saveOrList = (vehicles: VehicleWithSpec[]): Observable<unknown> => {
      const [vehicle] = vehicles;
      if (vehicle && vehicles.length === 1) return save(vehicle);
      if (isInFront())
        NavigationService.navigate(Routes.VehicleSearchResult({ searchParams, vehicles, oldVehicleId }));
      return EMPTY;
    };
    run(() => findVehicles(searchParams).pipe(switchMap(saveOrList)), {
      error: (error) => {
        logger.error('Error searching for a vehicle', error);
        ToastService.showErrorToast(getErrorText(searchParams, error));
      },
    });
  };
  const Form = searchType === 'VIN' ? VehicleVinForm : VehicleLicensePlateForm;
  return (
    <ScreenLayout
      header={<VehicleWizardHeader isEditingVehicle={!!oldVehicleId} />}
      style={{ container: VehicleWizardStyles.contentContainer }}
      withScrollView
      noBounces
    >
      <Form scannedVin={scannedVin} isLoading={isLoading} onSearch={search} />
      {confirmation}
    </ScreenLayout>
  );
}

/** The toast text for a failed search. */
function getErrorText({ type }: VehicleSearchParams, error: unknown): string {
  if (!(error instanceof BadRequestError)) return 'Error searching for a vehicle. Please try again.';
  const kind = type === 'VIN' ? 'VIN' : 'license plate';
  return `The entered ${kind} is invalid. Please review it and try again.`;
}

const findVehicles = (searchParams: VehicleSearchParams): Observable<VehicleWithSpec[]> => {
  const response$ =
    searchParams.type === 'VIN'
      ? APIClient.vehicle.getVehiclesByVIN(searchParams.vin)
      : APIClient.vehicle.getVehiclesByLicensePlate(
          searchParams.licensePlateNumber,
          searchParams.stateAbbreviation,
        );
  return response$.pipe(
    map(({ vehicles }) => vehicles),
    catchAs(NotFoundError, []),
  );
};
