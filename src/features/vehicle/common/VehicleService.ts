import type { AddVehicleRequest, ReplaceVehicleRequest } from '@client/contract/vehicles/garage';
import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { defer, type Observable, tap } from 'rxjs';
import type { AppStore } from '@/core/store/RootState';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { addVehicle, updateACESProps, updateVehicle } from '@/core/thunks/garageActions';

interface ChosenVehicle {
  newVehicle: Pick<FullVehicle, 'id'>;
  /** The vehicle in the garage that is being edited. */
  oldVehicleId?: string;
  specLink?: string;
}

class VehicleServiceImpl {
  actions() {
    const { dispatch } = StateStoreHolder.store as AppStore;
    return {
      addVehicle: (request: AddVehicleRequest) => dispatch(addVehicle(request)),
      updateVehicle: (request: ReplaceVehicleRequest) => dispatch(updateVehicle(request)),
      updateACESProps: (props: { vehicleId: string; specLink: string }) => dispatch(updateACESProps(props)),
    };
  }

  /** Adds the vehicle to the garage, or replaces the one being edited. It becomes the default. */
  addOrUpdateVehicle({
    newVehicle: { id: vehicleId },
    oldVehicleId,
    specLink,
  }: ChosenVehicle): Observable<unknown> {
    const actions = this.actions();
    return defer(
      (): Observable<unknown> =>
        oldVehicleId
          ? actions.updateVehicle({ oldVehicleId, vehicleId, specLink })
          : actions.addVehicle({ vehicleId, specLink }),
    ).pipe(
      // The store has the catalogue's record, without the link. A migration would return a less specific link.
      tap(() => specLink && actions.updateACESProps({ vehicleId, specLink })),
    );
  }
}

export const VehicleService = new VehicleServiceImpl();
