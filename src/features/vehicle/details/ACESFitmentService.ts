import { MissingACESEquivalentError } from '@client/contract/errors/typedErrors';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { catchError, defer, map, type Observable, of, Subject, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getVehicle } from '@/core/store/garage';
import type { AppStore } from '@/core/store/RootState';
import { readStore } from '@/core/store/readStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { getGarage, updateACESProps } from '@/core/thunks/garageActions';

type ACESProps = Parameters<typeof updateACESProps>[0];

/**
 * Manages the spec links of the user's vehicles, which the catalogue uses to check fitment. A link encodes a
 * vehicle's configuration as far as it is known.
 */
class ACESFitmentServiceImpl {
  private readonly reloadFitmentSubject = new Subject<true>();
  /** Emits when a vehicle's configuration has changed, which invalidates loaded fitment. */
  readonly reloadFitment$ = this.reloadFitmentSubject.asObservable();

  reloadFitment(): void {
    this.reloadFitmentSubject.next(true);
  }

  actions() {
    const { dispatch } = StateStoreHolder.store as AppStore;
    return {
      updateACESProps: (props: ACESProps) => dispatch(updateACESProps(props)),
      getGarage: () => dispatch(getGarage()),
    };
  }

  /** Whether products are to be checked by specification link at all. */
  isEnabled(): Observable<boolean> {
    return LaunchDarklyService.retrieveFlag$(LaunchDarklyFlags.EnableACESFitment, false);
  }

  /** Emits a garage vehicle's link, or undefined; never fails. A vehicle without a link is migrated first. */
  loadSpecLink(vehicleId: string): Observable<string | undefined> {
    return defer(() => {
      const vehicle = readStore((state) => getVehicle(state, vehicleId));
      if (!vehicle || vehicle.hasNoACESEquivalent) return of(undefined);
      return vehicle.specLink ? of(vehicle.specLink) : this.migrate(vehicle);
    });
  }

  private migrate({ id: vehicleId }: UserVehicle): Observable<string | undefined> {
    const actions = this.actions();
    const migration$ = APIClient.garage.migrateVehicleToACES(vehicleId).pipe(
      tap({
        next: ({ specLink }) => actions.updateACESProps({ vehicleId, specLink }),
        error: (error) => {
          if (error instanceof MissingACESEquivalentError)
            actions.updateACESProps({ vehicleId, hasNoACESEquivalent: true });
        },
      }),
    );
    return toItsEnd(migration$).pipe(
      map(({ specLink }) => specLink),
      catchError((error) => {
        logger.error('Error migrating vehicle to ACES', error, { vehicleId });
        return of(undefined);
      }),
    );
  }
}

export const ACESFitmentService = new ACESFitmentServiceImpl();
