import type { AddVehicleRequest, Garage, ReplaceVehicleRequest } from '@client/contract/vehicles/garage';
import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import {
  BehaviorSubject,
  defer,
  finalize,
  first,
  firstValueFrom,
  map,
  type Observable,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { getDefaultVehicleId, getVehicle } from '../store/garage';
import { readStore } from '../store/readStore';
import { createFreshRead } from '../streams/createFreshRead';
import { runToEnd } from '../streams/runToEnd';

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
  private readonly runningReplacements$ = new BehaviorSubject(0);

  /** Waits while a vehicle is being replaced: halfway through, the server's garage lacks it. */
  getGarage(): Observable<Garage> {
    return this.runningReplacements$.pipe(
      first((count) => count === 0),
      switchMap(() => this.garage.read()),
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
      await firstValueFrom(this.replaceVehicle({ oldVehicleId: vehicleId, vehicleId, specLink }));
      if (defaultVehicleId && defaultVehicleId !== vehicleId) {
        const restore$ = APIClient.garage
          .setDefaultVehicleId(defaultVehicleId)
          .pipe(this.garage.markChange());
        await firstValueFrom(restore$).catch((error) =>
          logger.warn('The default vehicle could not be kept', error),
        );
      }
    });
  }

  /** Runs to its end even when the caller leaves. */
  private replaceVehicle(request: ReplaceVehicleRequest): Observable<string> {
    return defer(() => {
      const oldVehicle = readStore((state) => getVehicle(state, request.oldVehicleId));
      this.countReplacements(1);
      return APIClient.garage.replaceVehicle({
        ...request,
        oldSpecLink: oldVehicle?.specLink,
        oldDefaultVehicleId: readStore(getDefaultVehicleId),
      });
    }).pipe(
      this.garage.markChange(),
      finalize(() => this.countReplacements(-1)),
      runToEnd(),
    );
  }

  private countReplacements(change: 1 | -1): void {
    this.runningReplacements$.next(this.runningReplacements$.value + change);
  }

  private onDefaultVehicleIdChange(vehicleId: string | undefined): void {
    if (vehicleId !== readStore(getDefaultVehicleId)) this.defaultVehicleIdSubject$.next(vehicleId);
  }
}

export const GarageService = new GarageServiceImpl();
