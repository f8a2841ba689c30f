import type { AddVehicleRequest, Garage, ReplaceVehicleRequest } from '@client/contract/vehicles/garage';
import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { map, type Observable, Subject, switchMap, tap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { getDefaultVehicleId } from '../store/garage';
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
    return APIClient.garage.replaceVehicle(request).pipe(
      switchMap((newVehicleId) => APIClient.vehicle.getById(newVehicleId)),
      tap((newVehicle) => this.onDefaultVehicleIdChange(newVehicle.id)),
      map((newVehicle) => ({ oldVehicleId, newVehicle })),
    );
  }

  private onDefaultVehicleIdChange(vehicleId: string | undefined): void {
    if (vehicleId !== readStore(getDefaultVehicleId)) this.defaultVehicleIdSubject$.next(vehicleId);
  }
}

export const GarageService = new GarageServiceImpl();
