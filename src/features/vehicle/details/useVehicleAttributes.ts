import type { VehicleAttributes } from '@client/contract/vehicles/vehicle';
import { combineLatest, map, type Observable, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import type { LoadingState } from '@/core/streams/LoadingState';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';

/** Loads the attributes' options that are compatible with the spec link. */
const loadVehicleAttributes = (
  missingVehicleAttributes: Observable<readonly string[]>,
  fitmentVehicleSpecLink: Observable<string | undefined>,
): Observable<LoadingState<VehicleAttributes[]>> =>
  combineLatest([missingVehicleAttributes, fitmentVehicleSpecLink]).pipe(
    switchMapWithLoading(([attributes, specLink]) =>
      specLink && attributes.length > 0
        ? APIClient.vehicle
            .getVehicleAttributes(attributes, specLink, true)
            .pipe(map(({ attributeDetails }) => attributeDetails))
        : of([]),
    ),
  );

/** Loads the attributes' options. A new array reloads them, so keep it stable between renders. */
export const useVehicleAttributes = (
  missingVehicleAttributes: readonly string[],
  fitmentVehicleSpecLink: string | undefined,
  onError: (error: Error) => void,
): LoadingState<VehicleAttributes[]> =>
  usePlainObservable(loadVehicleAttributes, [missingVehicleAttributes, fitmentVehicleSpecLink], {
    retryOnScreenFocus: false,
    onError,
  });
