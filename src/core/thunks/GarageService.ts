import type { AddVehicleRequest, Garage, ReplaceVehicleRequest } from '@client/contract/vehicles/garage';
import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { defer, firstValueFrom, map, type Observable, Subject, switchMap, tap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { getDefaultVehicleId, getVehicle } from '../store/garage';
import { readStore } from '../store/readStore';

/**
 * The user's vehicles at the API. It tells screens what has become of them before the store knows, so that they can
 * compare with what was.
 */
class GarageServiceImpl {
  private readonly removedVehicleIdSubject$ = new Subject<string>();
  private readonly defaultVehicleIdSubject$ = new Subject<string | undefined>();
  readonly removedVehicleId$ = this.removedVehicleIdSubject$.asObservable();
  /** Each new default vehicle; undefined when another device has left the garage without one. */
  readonly defaultVehicleId$ = this.defaultVehicleIdSubject$.asObservable();

  getGarage(): Observable<Garage> {
    return APIClient.garage
      .getGarage()
      .pipe(tap(({ defaultVehicleId }) => this.onDefaultVehicleIdChange(defaultVehicleId)));
  }

  setDefaultVehicleId({
    vehicleId,
    doNotNotifySubscribers = false,
  }: {
    vehicleId: string;
    doNotNotifySubscribers?: boolean;
  }): Observable<string> {
    return APIClient.garage.setDefaultVehicleId(vehicleId).pipe(
      tap((defaultVehicleId) => {
        if (!doNotNotifySubscribers) this.onDefaultVehicleIdChange(defaultVehicleId);
      }),
    );
  }

  /** The added vehicle becomes the default one. */
  addVehicle(vehicle: AddVehicleRequest): Observable<FullVehicle> {
    return APIClient.garage.addVehicle(vehicle).pipe(
      switchMap(() => APIClient.vehicle.getById(vehicle.vehicleId)),
      tap(() => this.onDefaultVehicleIdChange(vehicle.vehicleId)),
    );
  }

  removeVehicle(vehicleId: string): Observable<string> {
    return APIClient.garage
      .removeVehicle(vehicleId)
      .pipe(tap(() => this.removedVehicleIdSubject$.next(vehicleId)));
  }

  /** Puts a vehicle in the place of another and makes it the default one. */
  updateVehicle(
    request: ReplaceVehicleRequest,
  ): Observable<{ oldVehicleId: string; newVehicle: FullVehicle }> {
    const { oldVehicleId } = request;
    return this.replaceVehicle(request).pipe(
      switchMap((newVehicleId) => APIClient.vehicle.getById(newVehicleId)),
      tap((newVehicle) => this.onDefaultVehicleIdChange(newVehicle.id)),
      map((newVehicle) => ({ oldVehicleId, newVehicle })),
    );
  }

  /**
   * Stores another specification link with a vehicle, even when the caller leaves meanwhile. The default vehicle stays
   * the default one, though the API puts in its place what is added.
   */
  updateSpecLink({ vehicleId, specLink }: { vehicleId: string; specLink: string }): Observable<void> {
    return defer(async () => {
      const defaultVehicleId = readStore(getDefaultVehicleId);
      try {
        await firstValueFrom(this.replaceVehicle({ oldVehicleId: vehicleId, vehicleId, specLink }));
      } finally {
        if (defaultVehicleId && defaultVehicleId !== vehicleId) {
          await firstValueFrom(APIClient.garage.setDefaultVehicleId(defaultVehicleId)).catch((error) =>
            logger.warn('The default vehicle could not be kept', error),
          );
        }
      }
    });
  }

  private replaceVehicle(request: ReplaceVehicleRequest): Observable<string> {
    const oldVehicle = readStore((state) => getVehicle(state, request.oldVehicleId));
    return APIClient.garage.replaceVehicle({ ...request, oldSpecLink: oldVehicle?.specLink });
  }

  private onDefaultVehicleIdChange(vehicleId: string | undefined): void {
    if (vehicleId !== readStore(getDefaultVehicleId)) this.defaultVehicleIdSubject$.next(vehicleId);
  }
}

export const GarageService = new GarageServiceImpl();
