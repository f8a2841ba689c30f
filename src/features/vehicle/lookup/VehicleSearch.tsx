import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { catchError, EMPTY, map, type Observable, of, switchMap, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { VehicleSearchParams } from '@/core/navigation/routeParams';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useCleanup } from '@/core/streams/useCleanup';
import { ToastService } from '@/core/toasts/ToastService';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { VehicleWizardHeader } from '../wizard/VehicleWizardHeader';
import { VehicleWizardStyles } from '../wizard/VehicleWizardStyles';
import { getErrorText } from './getErrorText';
import { useSaveFoundVehicle } from './useSaveFoundVehicle';
import { VehicleLicensePlateForm } from './VehicleLicensePlateForm';
import { VehicleVinForm } from './VehicleVinForm';

type VehicleSearchProps = {
  searchType: VehicleSearchParams['type'];
  scannedVin?: string;
  /** The vehicle of the garage that the found one replaces. */
  oldVehicleId?: string;
};

/** Finds a vehicle by what the user enters. A single hit is saved at once, all else is told by the next screen. */
export function VehicleSearch({ searchType, scannedVin, oldVehicleId }: VehicleSearchProps) {
  const [isLoading, setIsLoading] = useState(false);
  const { save, confirmation } = useSaveFoundVehicle(oldVehicleId);
  const cleanup = useCleanup();
  const search = (searchParams: VehicleSearchParams) => {
    const searching = findVehicles(searchParams)
      .pipe(
        switchMap((vehicles): Observable<unknown> => {
          const [vehicle] = vehicles;
          if (vehicle && vehicles.length === 1) return save(vehicle);
          NavigationService.navigate(Routes.VehicleSearchResult({ searchParams, vehicles, oldVehicleId }));
          return EMPTY;
        }),
        manageIsLoadingFlag(setIsLoading),
      )
      .subscribe({
        error: (error) => {
          logger.error('Error searching for a vehicle', error);
          ToastService.showErrorToast(getErrorText(searchParams, error));
        },
      });
    cleanup.add(searching);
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

const findVehicles = (searchParams: VehicleSearchParams): Observable<VehicleWithSpec[]> => {
  const answer$ =
    searchParams.type === 'VIN'
      ? APIClient.vehicle.getVehiclesByVIN(searchParams.vin)
      : APIClient.vehicle.getVehiclesByLicensePlate(
          searchParams.licensePlateNumber,
          searchParams.stateAbbreviation,
        );
  return answer$.pipe(
    map(({ vehicles }) => vehicles),
    catchError((error) => (error instanceof NotFoundError ? of([]) : throwError(() => error))),
  );
};
