import type {
  AddVehicleRequest,
  Garage,
  ReplaceVehicleRequest,
  UserVehicle,
} from '@client/contract/vehicles/garage';
import { createAction, createReducer } from '@reduxjs/toolkit';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import { keepEqual } from './keepEqual';
import type { RootState } from './RootState';

export interface GarageState {
  defaultVehicleId: string | undefined;
  vehicles: UserVehicle[];
  /** Whether the server has responded since the app started, or since the garage was emptied for another user. */
  isLoaded: boolean;
}

export const actions = {
  /** Omitted fields are cleared. */
  updateACESProps: createAction(
    'UPDATE_ACES_PROPS',
    carrying<{ vehicleId: string } & Pick<UserVehicle, 'specLink' | 'hasNoACESEquivalent'>>,
  ),
  cleanGarageState: createAction('CLEAN_GARAGE_STATE'),
  addVehicle: createAsyncActions('ADD_VEHICLE', carrying<AddVehicleRequest>, carrying<UserVehicle>),
  setDefaultVehicleId: createAsyncActions(
    'SET_DEFAULT_VEHICLE_ID',
    carrying<{ vehicleId: string; doNotNotifySubscribers?: boolean }>,
    carrying<string>,
  ),
  updateVehicle: createAsyncActions(
    'UPDATE_VEHICLE',
    carrying<ReplaceVehicleRequest>,
    carrying<{ oldVehicleId: string; newVehicle: UserVehicle }>,
  ),
  removeVehicle: createAsyncActions('REMOVE_VEHICLE', carrying<string>, carrying<string>),
  getGarage: createAsyncActions('GET_GARAGE', carrying<void>, carrying<Garage>),
};

const initialState: GarageState = { defaultVehicleId: undefined, vehicles: [], isLoaded: false };

export const garageReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.cleanGarageState, () => initialState)
    .addCase(cleanUserLocalStorage, () => initialState)
    .addCase(actions.addVehicle.success, (state, { payload: added }) => {
      if (state.vehicles.some(({ id }) => id === added.id)) return;
      state.vehicles.push(added);
      state.defaultVehicleId = added.id;
    })
    .addCase(actions.setDefaultVehicleId.success, (state, { payload }) => {
      state.defaultVehicleId = payload;
    })
    .addCase(actions.getGarage.success, (state, { payload: { vehicles, defaultVehicleId } }) => {
      state.isLoaded = true;
      state.defaultVehicleId = defaultVehicleId;
      state.vehicles = keepEqual(state.vehicles, vehicles);
    })
    .addCase(actions.updateVehicle.success, (state, { payload: { oldVehicleId, newVehicle } }) => {
      state.vehicles = state.vehicles
        // The garage may already hold the new vehicle.
        .filter(({ id }) => id === oldVehicleId || id !== newVehicle.id)
        .map((vehicle) => (vehicle.id === oldVehicleId ? newVehicle : vehicle));
      state.defaultVehicleId = newVehicle.id;
    })
    .addCase(actions.updateACESProps, (state, { payload: { vehicleId, specLink, hasNoACESEquivalent } }) => {
      const vehicle = state.vehicles.find(({ id }) => id === vehicleId);
      if (vehicle) Object.assign(vehicle, { specLink, hasNoACESEquivalent });
    })
    .addCase(actions.removeVehicle.success, (state, { payload: removedId }) => {
      state.vehicles = state.vehicles.filter(({ id }) => id !== removedId);
      if (state.defaultVehicleId === removedId) state.defaultVehicleId = undefined;
    });
});

export const getVehicles = ({ garage }: RootState) => garage.vehicles;
export const getIsGarageEmpty = ({ garage }: RootState) => garage.vehicles.length === 0;
export const getIsGarageLoaded = ({ garage }: RootState) => garage.isLoaded;
export const getDefaultVehicleId = ({ garage }: RootState) => garage.defaultVehicleId;
export const getVehicle = ({ garage }: RootState, vehicleId: string | undefined) =>
  garage.vehicles.find(({ id }) => id === vehicleId);
export const getDefaultVehicle = (state: RootState) => getVehicle(state, getDefaultVehicleId(state));
