import { map, type Observable, of, switchMap } from 'rxjs';
import { CancelError } from '../../contract/errors/CancelError';
import {
  GenericUserNotAllowedError,
  InvalidVehicleIdGarageError,
  NotFoundError,
} from '../../contract/errors/typedErrors';
import type {
  AddVehicleRequest,
  AddVehicleResponse,
  DefaultVehicleResponse,
  Garage,
  MigrateVehicleResponse,
  ReplaceVehicleRequest,
  VehicleId,
} from '../../contract/vehicles/garage';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { catchAs } from '../../core/streams/catchAs';
import { isRefusal } from '../../core/streams/isRefusal';
import { mapError } from '../../core/streams/mapError';
import { observableFromAsync } from '../../core/streams/observableFromAsync';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { retryUnlessRefused } from '../../core/streams/retryUnlessRefused';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

type SharedOperation = 'getDefaultVehicleId' | 'getGarage';

/** The user's vehicles. */
export class GarageService {
  /** Fails with `NotFoundError` when there is none. */
  readonly getDefaultVehicleId: () => Observable<string>;
  /** Empty for a user whom the API doesn't know yet. */
  readonly getGarage: () => Observable<Garage>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: Partial<Record<SharedOperation, boolean>> = {}) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
    this.getDefaultVehicleId = optionallySharedRequest(sharedRequests.getDefaultVehicleId, () =>
      this.api.get<DefaultVehicleResponse>('/user/defaultVehicleId').pipe(
        map(({ defaultVehicleId }) => defaultVehicleId),
        mapError((failure) =>
          failure instanceof GenericUserNotAllowedError
            ? new NotFoundError({ message: 'There is no default vehicle' })
            : failure,
        ),
      ),
    );
    this.getGarage = optionallySharedRequest(sharedRequests.getGarage, () =>
      this.api.get<Garage>('/user/vehicles').pipe(catchAs(GenericUserNotAllowedError, { vehicles: [] })),
    );
  }

  setDefaultVehicleId(vehicleId: string): Observable<string> {
    return this.api
      .put<DefaultVehicleResponse>(
        '/user/defaultVehicleId',
        { vehicleId },
        { authentication: 'promote-to-guest' },
      )
      .pipe(map(({ defaultVehicleId }) => defaultVehicleId));
  }

  addVehicle(vehicle: AddVehicleRequest): Observable<AddVehicleResponse> {
    return this.api.post('/user/vehicles', vehicle, { authentication: 'promote-to-guest' });
  }

  /** Succeeds also when the garage no longer holds the vehicle, as after an earlier try whose response was lost. */
  removeVehicle(vehicleId: string): Observable<string> {
    return this.api.delete<VehicleId>(path`/user/vehicles/${vehicleId}`).pipe(
      map((removed) => removed.vehicleId),
      catchAs(InvalidVehicleIdGarageError, vehicleId),
    );
  }

  /**
   * Replaces a vehicle, or stores a new specification link when both are the same vehicle. Stay subscribed until
   * the end, unless another user signs in: stopping halfway would lose the vehicle. For the same reason the old
   * vehicle is restored, with `oldSpecLink`, when the new one can't be added. Restoring makes it the default, so
   * `oldDefaultVehicleId` is then set again.
   */
  replaceVehicle({
    oldVehicleId,
    oldSpecLink,
    oldDefaultVehicleId,
    ...vehicle
  }: ReplaceVehicleRequest & { oldSpecLink?: string; oldDefaultVehicleId?: string }): Observable<string> {
    return observableFromAsync(async (waitFor) => {
      let isRemoved = false;
      try {
        await waitFor(this.removeVehicle(oldVehicleId));
        isRemoved = true;
        return (await waitFor(this.addVehicle(vehicle))).vehicleId;
      } catch (failure) {
        // Unless the removal was refused, the vehicle may be gone. Re-adding one that still exists is harmless.
        isRemoved ||= !isRefusal(failure);
        // A cancellation means that another user has signed in, and the old vehicle must not end up in their
        // garage.
        if (isRemoved && !(failure instanceof CancelError)) {
          const restore$ = this.restoreVehicle(
            { vehicleId: oldVehicleId, specLink: oldSpecLink },
            oldDefaultVehicleId,
          );
          // The caller gets the replacement's error either way.
          await waitFor(restore$).catch(() => undefined);
        }
        throw failure;
      }
    });
  }

  /** Finds the specification link of a vehicle that has none and stores it with the vehicle. */
  migrateVehicleToACES(vehicleId: string): Observable<MigrateVehicleResponse> {
    return this.api.post(path`/user/vehicles/${vehicleId}/migrateToACES`);
  }

  /** Makes it the default vehicle, unless another one is named. */
  private restoreVehicle(
    vehicle: AddVehicleRequest,
    defaultVehicleId = vehicle.vehicleId,
  ): Observable<string> {
    const restoreDefault$ =
      defaultVehicleId === vehicle.vehicleId
        ? of(defaultVehicleId)
        : this.setDefaultVehicleId(defaultVehicleId);
    return this.addVehicle(vehicle).pipe(
      switchMap(() => restoreDefault$),
      retryUnlessRefused(),
    );
  }
}
