import type { AddVehicleRequest, Garage, ReplaceVehicleRequest } from '@client/contract/vehicles/garage';
import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { catchError, defer, map, type Observable, of, Subject, switchMap, tap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { getDefaultVehicleId, getVehicle, getVehicles } from '../store/garage';
import { readStore } from '../store/readStore';
import { createServerRecord } from '../streams/createServerRecord';
import { onceOnline } from '../streams/onceOnline';
import { CartService } from './CartService';

/**
 * The garage's API calls. Changes are announced before the store is updated, so that screens can compare them with the
 * previous state.
 */
class GarageServiceImpl {
  private readonly garage = createServerRecord(() => APIClient.garage.getGarage());
  private readonly removedVehicleIdSubject$ = new Subject<string>();
  private readonly defaultVehicleIdSubject$ = new Subject<string | undefined>();
  readonly removedVehicleId$ = this.removedVehicleIdSubject$.asObservable();
  /** Each new default vehicle; undefined when another device has left the garage without one. */
  readonly defaultVehicleId$ = this.defaultVehicleIdSubject$.asObservable();

  getGarage(): Observable<Garage> {
    return this.garage.read().pipe(
      tap(({ vehicles, defaultVehicleId }) => {
        // Removed by another device, or by a request whose response was lost.
        for (const { id } of readStore(getVehicles) ?? []) {
          if (vehicles.every((vehicle) => vehicle.id !== id)) this.removedVehicleIdSubject$.next(id);
        }
        this.onDefaultVehicleIdChange(defaultVehicleId);
      }),
    );
  }

  setDefaultVehicleId({
    vehicleId,
    doNotNotifySubscribers = false,
  }: {
    vehicleId: string;
    doNotNotifySubscribers?: boolean;
  }): Observable<string> {
    return this.garage.change(APIClient.garage.setDefaultVehicleId(vehicleId)).pipe(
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
        this.garage.change(APIClient.garage.addVehicle(request)).pipe(map(() => vehicle)),
      ),
      tap(() => this.onDefaultVehicleIdChange(request.vehicleId)),
    );
  }

  removeVehicle(vehicleId: string): Observable<string> {
    return this.garage
      .change(APIClient.garage.removeVehicle(vehicleId))
      .pipe(tap(() => this.removedVehicleIdSubject$.next(vehicleId)));
  }

  /** Replaces a vehicle and makes the new one the default. After a failure the default is unchanged. */
  updateVehicle(
    request: ReplaceVehicleRequest,
  ): Observable<{ oldVehicleId: string; newVehicle: FullVehicle }> {
    const { oldVehicleId, vehicleId } = request;
    // The lookup comes first, as in `addVehicle`.
    return APIClient.vehicle.getById(vehicleId).pipe(
      switchMap((newVehicle) =>
        this.changeSafely(this.replaceVehicle(request)).pipe(map(() => ({ oldVehicleId, newVehicle }))),
      ),
      tap(({ newVehicle }) => this.onDefaultVehicleIdChange(newVehicle.id)),
    );
  }

  /**
   * Stores another specification link with a vehicle. The API makes any added vehicle the default, so the former default is
   * set again.
   */
  updateSpecLink({ vehicleId, specLink }: { vehicleId: string; specLink: string }): Observable<unknown> {
    const keepDefault = () => {
      const defaultVehicleId = readStore(getDefaultVehicleId);
      if (!defaultVehicleId || defaultVehicleId === vehicleId) return of(undefined);
      return APIClient.garage.setDefaultVehicleId(defaultVehicleId).pipe(
        catchError((error) => {
          logger.warn('The default vehicle could not be kept', error);
          return of(undefined);
        }),
      );
    };
    return this.changeSafely(
      this.replaceVehicle({ oldVehicleId: vehicleId, vehicleId, specLink }).pipe(switchMap(keepDefault)),
    );
  }

  /** Between the steps of a replacement the server has no such vehicle. Signing out waits for it, as for the cart. */
  private changeSafely<Result>(replacement$: Observable<Result>): Observable<Result> {
    return CartService.change(this.garage.change(replacement$), false);
  }

  /** If the network goes after the first of its steps, the server has lost the vehicle until it is back. */
  private replaceVehicle(request: ReplaceVehicleRequest): Observable<string> {
    return defer(() =>
      APIClient.garage.replaceVehicle({
        ...request,
        oldSpecLink: readStore((state) => getVehicle(state, request.oldVehicleId))?.specLink,
        oldDefaultVehicleId: readStore(getDefaultVehicleId),
      }),
    ).pipe(onceOnline());
  }

  private onDefaultVehicleIdChange(vehicleId: string | undefined): void {
    if (vehicleId !== readStore(getDefaultVehicleId)) this.defaultVehicleIdSubject$.next(vehicleId);
  }
}

export const GarageService = new GarageServiceImpl();
