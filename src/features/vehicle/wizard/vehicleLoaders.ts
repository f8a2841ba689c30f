import { isEqual } from '@client/core/util/isEqual';
import { distinctUntilChanged, map, type Observable, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import type { LoadingState } from '@/core/streams/LoadingState';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';

/** Loads what can be chosen next for the vehicle, and reloads when an earlier choice changes. */
export type VehicleLoader<Option> = (
  vehicle$: Observable<VehicleInProgress>,
) => Observable<LoadingState<Option[]>>;

/** Creates a loader that emits an empty list until all of the named choices are made. */
const loadBy =
  <Option>(
    choices: readonly (keyof VehicleInProgress)[],
    load: (...values: string[]) => Observable<Option[]>,
  ): VehicleLoader<Option> =>
  (vehicle$) =>
    vehicle$.pipe(
      map((vehicle) => choices.map((choice) => vehicle[choice])),
      distinctUntilChanged<(string | undefined)[]>(isEqual),
      switchMapWithLoading((values) =>
        values.every((value): value is string => !!value) ? load(...values) : of([]),
      ),
    );

export const loadVehicleYears = loadBy(['type'], (type) => APIClient.vehicle.getYears(type));

export const loadVehicleMakes = loadBy(['type', 'year'], (type, year) =>
  APIClient.vehicle.getMakes(type, year),
);

export const loadVehicleModels = loadBy(['type', 'year', 'make'], (type, year, make) =>
  APIClient.vehicle.getModels(type, year, make),
);

/** One vehicle for each engine. */
export const loadVehicles = loadBy(['type', 'year', 'make', 'model'], (type, year, make, model) =>
  APIClient.vehicle.getVehicles(type, year, make, model),
);
