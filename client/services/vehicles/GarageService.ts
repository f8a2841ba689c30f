import { catchError, defer, firstValueFrom, map, type Observable, of, switchMap, throwError } from 'rxjs';
import { CancelError } from '../../contract/errors/CancelError';
import { GenericUserNotAllowedError, NotFoundError } from '../../contract/errors/typedErrors';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';
import type { HttpMethod } from '../../contract/registry/http';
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
import { mapError } from '../../core/streams/mapError';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';

type SharedOperation = 'getDefaultVehicleId' | 'getGarage';

/** The user's vehicles. */
export class GarageService {
  /** Fails with `NotFoundError` when there is none. */
  readonly getDefaultVehicleId: () => Observable<string>;
  /** Empty for a user whom the API doesn't know yet. */
  readonly getGarage: () => Observable<Garage>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: Partial<Record<SharedOperation, boolean>> = {},
  ) {
    this.getDefaultVehicleId = optionallySharedRequest(sharedRequests.getDefaultVehicleId, () =>
      this.send<DefaultVehicleResponse>('GET', () => '/user/defaultVehicleId').pipe(
        map(({ defaultVehicleId }) => defaultVehicleId),
        mapError((failure) =>
          failure instanceof GenericUserNotAllowedError
            ? new NotFoundError({ message: 'There is no default vehicle' })
            : failure,
        ),
      ),
    );
    this.getGarage = optionallySharedRequest(sharedRequests.getGarage, () =>
      this.send<Garage>('GET', () => '/user/vehicles').pipe(
        catchError((failure) =>
          failure instanceof GenericUserNotAllowedError ? of({ vehicles: [] }) : throwError(() => failure),
        ),
      ),
    );
  }

  setDefaultVehicleId(vehicleId: string): Observable<string> {
    return requestBody<DefaultVehicleResponse>(
      this.auth,
      () => ({ method: 'PUT', url: '/user/defaultVehicleId', data: { vehicleId } }),
      { authentication: 'promote-to-guest' },
    ).pipe(map(({ defaultVehicleId }) => defaultVehicleId));
  }

  addVehicle(vehicle: AddVehicleRequest): Observable<AddVehicleResponse> {
    return requestBody(this.auth, () => ({ method: 'POST', url: '/user/vehicles', data: vehicle }), {
      authentication: 'promote-to-guest',
    });
  }

  removeVehicle(vehicleId: string): Observable<string> {
    return this.send<VehicleId>('DELETE', () => path`/user/vehicles/${vehicleId}`).pipe(
      map((removed) => removed.vehicleId),
    );
  }

  /**
   * Replaces a vehicle, or stores a new specification link when both are the same vehicle. Once started it
   * runs to completion even if the caller unsubscribes: stopping halfway would lose the vehicle. For the same
   * reason the old vehicle is restored, with `oldSpecLink`, when the new one can't be added. Restoring makes
   * it the default, so `oldDefaultVehicleId` is then set again.
   */
  replaceVehicle({
    oldVehicleId,
    oldSpecLink,
    oldDefaultVehicleId,
    ...vehicle
  }: ReplaceVehicleRequest & { oldSpecLink?: string; oldDefaultVehicleId?: string }): Observable<string> {
    return defer(async () => {
      let isRemoved = false;
      try {
        await firstValueFrom(this.removeVehicle(oldVehicleId));
        isRemoved = true;
        return (await firstValueFrom(this.addVehicle(vehicle))).vehicleId;
      } catch (failure) {
        // Without a response the vehicle may have been removed. Re-adding one that still exists is harmless.
        isRemoved ||= failure instanceof UnknownResponseError && !failure.data.response;
        // A cancellation means that another user has signed in, and the old vehicle must not end up in their
        // garage.
        if (isRemoved && !(failure instanceof CancelError)) {
          await this.restoreVehicle({ vehicleId: oldVehicleId, specLink: oldSpecLink }, oldDefaultVehicleId);
        }
        throw failure;
      }
    });
  }

  /** Finds the specification link of a vehicle that has none and stores it with the vehicle. */
  migrateVehicleToACES(vehicleId: string): Observable<MigrateVehicleResponse> {
    return this.send('POST', () => path`/user/vehicles/${vehicleId}/migrateToACES`);
  }

  /**
   * Tries once to restore a vehicle after a failed replacement. The caller gets the replacement's error
   * either way.
   */
  private async restoreVehicle(
    vehicle: AddVehicleRequest,
    defaultVehicleId = vehicle.vehicleId,
  ): Promise<void> {
    const restoreDefault$ =
      defaultVehicleId === vehicle.vehicleId
        ? of(defaultVehicleId)
        : this.setDefaultVehicleId(defaultVehicleId);
    await firstValueFrom(this.addVehicle(vehicle).pipe(switchMap(() => restoreDefault$))).catch(
      () => undefined,
    );
  }

  private send<Body>(method: HttpMethod, describeUrl: () => string) {
    return requestBody<Body>(this.auth, () => ({ method, url: describeUrl() }), {
      authentication: 'required',
    });
  }
}
