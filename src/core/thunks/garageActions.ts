import { actions } from '../store/garage';
import { createCancellableThunk } from './createCancellableThunk';
import { GarageService } from './GarageService';

export const { updateACESProps, cleanGarageState } = actions;

export const getGarage = createCancellableThunk(actions.getGarage, () => GarageService.getGarage());

/** With `doNotNotifySubscribers` the screens that follow the default vehicle stay as they are. */
export const setDefaultVehicleId = createCancellableThunk(actions.setDefaultVehicleId, (change) =>
  GarageService.setDefaultVehicleId(change),
);

export const addVehicle = createCancellableThunk(actions.addVehicle, (vehicle) =>
  GarageService.addVehicle(vehicle),
);

export const updateVehicle = createCancellableThunk(actions.updateVehicle, (request) =>
  GarageService.updateVehicle(request),
);

export const removeVehicle = createCancellableThunk(actions.removeVehicle, (vehicleId) =>
  GarageService.removeVehicle(vehicleId),
);
