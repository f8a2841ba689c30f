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
import { updateACESProps } from '@/core/thunks/garageActions';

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
    return { updateACESProps: (props: ACESProps) => dispatch(updateACESProps(props)) };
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
    return APIClient.garage.migrateVehicleToACES(vehicleId).pipe(
      map(({ specLink }) => specLink),
      tap((specLink) => this.actions().updateACESProps({ vehicleId, specLink })),
      catchError((error) => {
        logger.error('Error migrating vehicle to ACES', error, { vehicleId });
        if (error instanceof MissingACESEquivalentError) {
          this.actions().updateACESProps({ vehicleId, hasNoACESEquivalent: true });
        }
        return of(undefined);
      }),
    );
  }
}

export const ACESFitmentService = new ACESFitmentServiceImpl();
