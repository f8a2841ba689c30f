import type { UserVehicle } from '@client/contract/vehicles/garage';
import { fakeVehicle } from '@test/fakes';
import { createAppStateStore } from './createAppStateStore';
import {
  actions,
  getDefaultVehicle,
  getDefaultVehicleId,
  getIsGarageEmpty,
  getVehicle,
  getVehicles,
} from './garage';
import type { AppAction } from './RootState';

const vehicle = (id: string, more?: Partial<UserVehicle>) => fakeVehicle({ id, ...more });

/** A garage with vehicles 1 (the default) and 2, after the given actions. */
function garageAfter(...actionsTaken: AppAction[]) {
  const store = createAppStateStore();
  store.dispatch(
    actions.getGarage.success({ vehicles: [vehicle('1'), vehicle('2')], defaultVehicleId: '1' }),
  );
  for (const action of actionsTaken) store.dispatch(action);
  const state = store.getState();
  return { vehicles: getVehicles(state), defaultVehicleId: getDefaultVehicleId(state) };
}

it.each<[string, AppAction, UserVehicle[], string | undefined]>([
  [
    'adds a vehicle as the default',
    actions.addVehicle.success(vehicle('3')),
    [vehicle('1'), vehicle('2'), vehicle('3')],
    '3',
  ],
  ['adds no vehicle twice', actions.addVehicle.success(vehicle('2')), [vehicle('1'), vehicle('2')], '1'],
  ['changes the default', actions.setDefaultVehicleId.success('2'), [vehicle('1'), vehicle('2')], '2'],
  ['forgets the default with its vehicle', actions.removeVehicle.success('1'), [vehicle('2')], undefined],
  ['keeps the default when another is removed', actions.removeVehicle.success('2'), [vehicle('1')], '1'],
  [
    'replaces a vehicle where it stands',
    actions.updateVehicle.success({ oldVehicleId: '1', newVehicle: vehicle('9') }),
    [vehicle('9'), vehicle('2')],
    '9',
  ],
  [
    'replaces a vehicle by another one of the garage',
    actions.updateVehicle.success({ oldVehicleId: '1', newVehicle: vehicle('2') }),
    [vehicle('2')],
    '2',
  ],
  [
    'replaces a vehicle by itself with another specification',
    actions.updateVehicle.success({ oldVehicleId: '2', newVehicle: vehicle('2', { specLink: 'spec' }) }),
    [vehicle('1'), vehicle('2', { specLink: 'spec' })],
    '2',
  ],
  [
    'makes the new vehicle the default even if there was none to replace',
    actions.updateVehicle.success({ oldVehicleId: '5', newVehicle: vehicle('9') }),
    [vehicle('1'), vehicle('2')],
    '9',
  ],
])('%s', (_, action, vehicles, defaultVehicleId) => {
  expect(garageAfter(action)).toEqual({ vehicles, defaultVehicleId });
});

it('sets the specification link, and clears what is not given', () => {
  const specify = actions.updateACESProps({ vehicleId: '2', specLink: 'spec', hasNoACESEquivalent: false });
  expect(garageAfter(specify).vehicles[1]).toEqual(
    vehicle('2', { specLink: 'spec', hasNoACESEquivalent: false }),
  );
  expect(garageAfter(specify, actions.updateACESProps({ vehicleId: '2' })).vehicles[1]).toEqual(vehicle('2'));
});

it('stays unchanged when the server sends nothing new', () => {
  const store = createAppStateStore();
  const load = () =>
    store.dispatch(actions.getGarage.success({ vehicles: [vehicle('1')], defaultVehicleId: '1' }));
  load();
  const { garage } = store.getState();
  load();
  expect(store.getState().garage).toBe(garage);
});

it('finds vehicles', () => {
  const store = createAppStateStore();
  expect(getIsGarageEmpty(store.getState())).toBe(true);
  expect(getDefaultVehicle(store.getState())).toBeUndefined();
  store.dispatch(actions.addVehicle.success(vehicle('1')));
  expect(getIsGarageEmpty(store.getState())).toBe(false);
  expect(getDefaultVehicle(store.getState())).toEqual(vehicle('1'));
  expect(getVehicle(store.getState(), '1')).toEqual(vehicle('1'));
  expect(getVehicle(store.getState(), '2')).toBeUndefined();
});
