import { tap } from 'rxjs';
import { actions, getDefaultVehicleId } from '../store/garage';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { rereadIfLost } from '../streams/rereadIfLost';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';
import { GarageService } from './GarageService';

export const { updateACESProps, cleanGarageState } = actions;

export const getGarage = createCancellableThunk(actions.getGarage, () => GarageService.getGarage());

/** With `doNotNotifySubscribers` the screens that follow the default vehicle stay as they are. */
export const setDefaultVehicleId = createChangeThunk(
  actions.setDefaultVehicleId,
  (change, _getState, dispatch) =>
    GarageService.setDefaultVehicleId(change).pipe(
      rereadIfLost(
        () => dispatch(getGarage()),
        ({ defaultVehicleId }) => (defaultVehicleId === change.vehicleId ? defaultVehicleId : undefined),
      ),
    ),
  { isChoice: true },
);

export const addVehicle = createChangeThunk(actions.addVehicle, (vehicle, _getState, dispatch) =>
  GarageService.addVehicle(vehicle).pipe(
    rereadIfLost(
      () => dispatch(getGarage()),
      ({ vehicles }) => vehicles.find(({ id }) => id === vehicle.vehicleId),
    ),
  ),
);

export const updateVehicle = createChangeThunk(actions.updateVehicle, (request, _getState, dispatch) =>
  GarageService.updateVehicle(request).pipe(rereadIfLost(() => dispatch(getGarage()))),
);

export const removeVehicle = createChangeThunk(actions.removeVehicle, (vehicleId, getState, dispatch) =>
  GarageService.removeVehicle(vehicleId).pipe(
    tap(() => {
      // The server has named another default vehicle.
      if (vehicleId === getDefaultVehicleId(getState()))
        dispatch(getGarage()).subscribe({ error: ignoreLoggedError });
    }),
    rereadIfLost(
      () => dispatch(getGarage()),
      ({ vehicles }) => (vehicles.some(({ id }) => id === vehicleId) ? undefined : vehicleId),
    ),
  ),
);
