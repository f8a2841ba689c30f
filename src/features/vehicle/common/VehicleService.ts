import type { AddVehicleRequest, ReplaceVehicleRequest } from '@client/contract/vehicles/garage';
import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { defer, type Observable, of, tap } from 'rxjs';
import { getVehicle } from '@/core/store/garage';
import type { AppStore } from '@/core/store/RootState';
import { readStore } from '@/core/store/readStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { toItsEnd } from '@/core/streams/toItsEnd';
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
    // Another device may have removed the edited vehicle, or an earlier try that failed halfway.
    const replacedId = readStore((state) => getVehicle(state, oldVehicleId))?.id;
    // An edit that changes nothing would cost the vehicle what is known of it beyond its engine.
    if (vehicleId === replacedId && !specLink) return of(undefined);
    const actions = this.actions();
    const save$ = defer(
      (): Observable<unknown> =>
        replacedId
          ? actions.updateVehicle({ oldVehicleId: replacedId, vehicleId, specLink })
          : actions.addVehicle({ vehicleId, specLink }),
    );
    // The store has the catalogue's record, without the link. A migration would return a less specific link.
    return toItsEnd(save$.pipe(tap(() => specLink && actions.updateACESProps({ vehicleId, specLink }))));
  }
}

export const VehicleService = new VehicleServiceImpl();
