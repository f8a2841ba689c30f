import type { AddVehicleRequest, Garage, ReplaceVehicleRequest } from '@client/contract/vehicles/garage';
import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { defer, firstValueFrom, map, type Observable, Subject, switchMap, tap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { getDefaultVehicleId, getVehicle } from '../store/garage';
import { readStore } from '../store/readStore';
import { createFreshRead } from '../streams/createFreshRead';

/**
 * The garage's API calls. Changes are announced before the store is updated, so that screens can compare them with the
 * previous state.
 */
class GarageServiceImpl {
  private readonly garage = createFreshRead(() => APIClient.garage.getGarage());
  private readonly removedVehicleIdSubject$ = new Subject<string>();
  private readonly defaultVehicleIdSubject$ = new Subject<string | undefined>();
  readonly removedVehicleId$ = this.removedVehicleIdSubject$.asObservable();
  /** Each new default vehicle; undefined when another device has left the garage without one. */
  readonly defaultVehicleId$ = this.defaultVehicleIdSubject$.asObservable();
  /** Meanwhile the server's garage lacks the vehicle, or has another default. */
  private isUpdatingSpecLink: boolean = false;

  getGarage(): Observable<Garage> {
    return this.garage.read().pipe(
      map((garage) => (this.isUpdatingSpecLink && readStore((state) => state.garage)) || garage),
      tap(({ defaultVehicleId }) => this.onDefaultVehicleIdChange(defaultVehicleId)),
    );
  }

  setDefaultVehicleId({
    vehicleId,
    doNotNotifySubscribers = false,
  }: {
    vehicleId: string;
    doNotNotifySubscribers?: boolean;
  }): Observable<string> {
    return APIClient.garage.setDefaultVehicleId(vehicleId).pipe(
      this.garage.markChange(),
      tap((defaultVehicleId) => {
        if (!doNotNotifySubscribers) this.onDefaultVehicleIdChange(defaultVehicleId);
      }),
    );
  }

  /** The added vehicle becomes the default one. */
  addVehicle(request: AddVehicleRequest): Observable<FullVehicle> {
    // The lookup comes first: failing last, it would report a vehicle as not added that is in the garage.
    return APIClient.vehicle.getById(request.vehicleId).pipe(
      switchMap((vehicle) =>
        APIClient.garage.addVehicle(request).pipe(
          this.garage.markChange(),
          map(() => vehicle),
        ),
      ),
      tap(() => this.onDefaultVehicleIdChange(request.vehicleId)),
    );
  }

  removeVehicle(vehicleId: string): Observable<string> {
    return APIClient.garage.removeVehicle(vehicleId).pipe(
      this.garage.markChange(),
      tap(() => this.removedVehicleIdSubject$.next(vehicleId)),
    );
  }

  /** Replaces a vehicle and makes the new one the default. After a failure the default is unchanged. */
  updateVehicle(
    request: ReplaceVehicleRequest,
  ): Observable<{ oldVehicleId: string; newVehicle: FullVehicle }> {
    const { oldVehicleId, vehicleId } = request;
    // The lookup comes first, as in `addVehicle`.
    return APIClient.vehicle.getById(vehicleId).pipe(
      switchMap((newVehicle) => this.replaceVehicle(request).pipe(map(() => ({ oldVehicleId, newVehicle })))),
      tap(({ newVehicle }) => this.onDefaultVehicleIdChange(newVehicle.id)),
    );
  }

  /**
   * Stores another specification link with a vehicle, even when the caller leaves meanwhile. The API makes any added
   * vehicle the default, so the former default is set again.
   */
  updateSpecLink({ vehicleId, specLink }: { vehicleId: string; specLink: string }): Observable<void> {
    return defer(async () => {
      const defaultVehicleId = readStore(getDefaultVehicleId);
      this.isUpdatingSpecLink = true;
      try {
        await firstValueFrom(this.replaceVehicle({ oldVehicleId: vehicleId, vehicleId, specLink }));
        if (defaultVehicleId && defaultVehicleId !== vehicleId) {
          await firstValueFrom(
            this.setDefaultVehicleId({ vehicleId: defaultVehicleId, doNotNotifySubscribers: true }),
          ).catch((error) => logger.warn('The default vehicle could not be kept', error));
        }
      } finally {
        this.isUpdatingSpecLink = false;
      }
    });
  }

  private replaceVehicle(request: ReplaceVehicleRequest): Observable<string> {
    const oldVehicle = readStore((state) => getVehicle(state, request.oldVehicleId));
    return APIClient.garage
      .replaceVehicle({
        ...request,
        oldSpecLink: oldVehicle?.specLink,
        oldDefaultVehicleId: readStore(getDefaultVehicleId),
      })
      .pipe(this.garage.markChange());
  }

  private onDefaultVehicleIdChange(vehicleId: string | undefined): void {
    if (vehicleId !== readStore(getDefaultVehicleId)) this.defaultVehicleIdSubject$.next(vehicleId);
  }
}

export const GarageService = new GarageServiceImpl();
