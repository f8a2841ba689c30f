import { tap } from 'rxjs';
import { actions, getDefaultVehicleId } from '../store/garage';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { rereadIfLost } from '../streams/rereadIfLost';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';
import { GarageService } from './GarageService';

export const { updateACESProps, cleanGarageState } = actions;

export const getGarage = createCancellableThunk(actions.getGarage, () => GarageService.getGarage());

/** With `doNotNotifySubscribers` the screens that follow the default vehicle stay as they are. */
export const setDefaultVehicleId = createChangeThunk(actions.setDefaultVehicleId, (change) =>
  GarageService.setDefaultVehicleId(change),
);

export const addVehicle = createChangeThunk(actions.addVehicle, (vehicle) =>
  GarageService.addVehicle(vehicle),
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
  ),
);
