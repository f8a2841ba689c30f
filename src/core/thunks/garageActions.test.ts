import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import type { Garage } from '@client/contract/vehicles/garage';
import { fakeVehicle } from '@test/fakes';
import { setReachable } from '@test/setReachable';
import { firstValueFrom, type Observable, Subject, throwError } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { actions } from '../store/garage';
import type { AppThunk } from '../store/RootState';
import { GarageService } from './GarageService';
import { addVehicle, getGarage, removeVehicle, setDefaultVehicleId, updateVehicle } from './garageActions';
import { startApp } from './thunkFixture';

const vehicle = (id: string) => fakeVehicle({ id });

/** Starts an app whose garage holds vehicles 1 (the default) and 2, and records what its screens receive. */
async function startWithGarage() {
  const app = await startApp();
  app.dispatch(actions.getGarage.success({ vehicles: [vehicle('1'), vehicle('2')], defaultVehicleId: '1' }));
  const received: string[] = [];
  const before = () => app.getState().garage.defaultVehicleId;
  GarageService.defaultVehicleId$.subscribe((id) => received.push(`default ${id} after ${before()}`));
  GarageService.removedVehicleId$.subscribe((id) => received.push(`removed ${id}`));
  return { app, received };
}

const changed = { defaultVehicleId: '2' };
const added = { 'POST /user/vehicles': { vehicleId: '3' }, 'GET /vehicles/3': vehicle('3') };

it.each<[string, AppThunk<Observable<unknown>>, Record<string, unknown>, string[], string | undefined]>([
  [
    'an unchanged garage',
    getGarage(),
    { 'GET /user/vehicles': { vehicles: [vehicle('1'), vehicle('2')], defaultVehicleId: '1' } },
    [],
    '1',
  ],
  [
    'a garage that another device has changed',
    getGarage(),
    { 'GET /user/vehicles': { vehicles: [vehicle('2')], ...changed } },
    ['removed 1', 'default 2 after 1'],
    '2',
  ],
  [
    'another default',
    setDefaultVehicleId({ vehicleId: '2' }),
    { 'PUT /user/defaultVehicleId': changed },
    ['default 2 after 1'],
    '2',
  ],
  [
    'another default that screens are not to follow',
    setDefaultVehicleId({ vehicleId: '2', doNotNotifySubscribers: true }),
    { 'PUT /user/defaultVehicleId': changed },
    [],
    '2',
  ],
  ['a new vehicle', addVehicle({ vehicleId: '3' }), added, ['default 3 after 1'], '3'],
  [
    'a replaced vehicle',
    updateVehicle({ oldVehicleId: '2', vehicleId: '3' }),
    { 'DELETE /user/vehicles/2': { vehicleId: '2' }, ...added },
    ['default 3 after 1'],
    '3',
  ],
  [
    'a removed vehicle',
    removeVehicle('2'),
    { 'DELETE /user/vehicles/2': { vehicleId: '2' } },
    ['removed 2'],
    '1',
  ],
])(
  'notifies the screens of %s before the store is updated',
  async (_, thunk, responses, expected, defaultVehicleId) => {
    const { app, received } = await startWithGarage();
    app.respond(responses);
    await app.run(thunk);
    expect(received).toEqual(expected);
    expect(app.getState().garage.defaultVehicleId).toBe(defaultVehicleId);
  },
);

it('puts the new vehicle in the place of the old one', async () => {
  const { app } = await startWithGarage();
  app.respond(added);
  const result = await app.run(updateVehicle({ oldVehicleId: '1', vehicleId: '3' }));
  expect(result).toEqual({ oldVehicleId: '1', newVehicle: vehicle('3') });
  expect(app.getState().garage.vehicles).toEqual([vehicle('3'), vehicle('2')]);
});

it.each([
  ['sets the former default again', '2', [['PUT', { vehicleId: '1' }]]],
  ['needs no further call for the default vehicle', '1', []],
])('%s when an edit fails', async (_, oldVehicleId, laterCalls) => {
  const { app, received } = await startWithGarage();
  app.server.refuseNext('POST /user/vehicles', ErrorNames.BAD_REQUEST);
  app.respond({ 'GET /vehicles/3': vehicle('3') });
  await expect(app.run(updateVehicle({ oldVehicleId, vehicleId: '3' }))).rejects.toMatchObject({
    message: 'Refused',
  });
  const calls = app.server.requests.filter(({ url }) => /^\/user\/(vehicles|defaultVehicleId)$/.test(url));
  expect(calls.map(({ method, data }) => [method.toUpperCase(), data])).toEqual([
    ['POST', { vehicleId: '3' }],
    ['POST', { vehicleId: oldVehicleId }],
    ...laterCalls,
  ]);
  expect(received).toEqual([]);
});

it.each<[string, AppThunk<Observable<unknown>>]>([
  ['an added', addVehicle({ vehicleId: '3' })],
  ['an edited', updateVehicle({ oldVehicleId: '2', vehicleId: '3' })],
])('leaves the garage untouched when %s vehicle cannot be looked up', async (_, thunk) => {
  const { app } = await startWithGarage();
  app.server.refuseNext('GET /vehicles/3', ErrorNames.NOT_FOUND);
  await expect(app.run(thunk)).rejects.toMatchObject({ message: 'Refused' });
  expect(app.sent()).toEqual(['GET /vehicles/3']);
});

it("loads no garage while the server's lacks a vehicle whose link is being changed", async () => {
  const { app, received } = await startWithGarage();
  const slow$ = new Subject<Garage>();
  const replacement$ = new Subject<string>();
  jest.spyOn(APIClient.garage, 'getGarage').mockReturnValueOnce(slow$);
  jest.spyOn(APIClient.garage, 'replaceVehicle').mockReturnValueOnce(replacement$);
  const before = app.run(getGarage());
  GarageService.updateSpecLink({ vehicleId: '1', specLink: 'https://specs.example.com' }).subscribe();
  const meanwhile = app.run(getGarage());
  slow$.next({ vehicles: [vehicle('2')], defaultVehicleId: '2' });

  const whole = { vehicles: [vehicle('1'), vehicle('2')], defaultVehicleId: '1' };
  app.respond({ 'GET /user/vehicles': whole });
  replacement$.next('1');
  replacement$.complete();
  expect(await Promise.all([before, meanwhile])).toEqual([whole, whole]);
  expect(received).toEqual([]);
});

it('sends a new default once a vehicle is whole again, which would else become the default itself', async () => {
  const { app } = await startWithGarage();
  const replacement$ = new Subject<string>();
  jest.spyOn(APIClient.garage, 'replaceVehicle').mockReturnValueOnce(replacement$);
  app.respond({ 'PUT /user/defaultVehicleId': changed });
  GarageService.updateSpecLink({ vehicleId: '2', specLink: 'https://specs.example.com' }).subscribe();
  const choice = app.run(setDefaultVehicleId({ vehicleId: '2' }));
  replacement$.next('2');
  replacement$.complete();
  await choice;
  const defaults = app.server.requests.filter(({ url }) => url === '/user/defaultVehicleId');
  expect(defaults.map(({ data }) => data)).toEqual([{ vehicleId: '1' }, { vehicleId: '2' }]);
});

it.each<[string, AppThunk<Observable<unknown>>, string]>([
  ['removed', removeVehicle('2'), 'DELETE /user/vehicles/2'],
  ['added', addVehicle({ vehicleId: '3' }), 'POST /user/vehicles'],
  ['edited', updateVehicle({ oldVehicleId: '2', vehicleId: '3' }), 'DELETE /user/vehicles/2'],
])('a vehicle is %s once the one whose link is being changed is whole again', async (_, thunk, operation) => {
  const { app } = await startWithGarage();
  const replacement$ = new Subject<string>();
  jest.spyOn(APIClient.garage, 'replaceVehicle').mockReturnValueOnce(replacement$);
  app.respond({ ...added, 'DELETE /user/vehicles/2': { vehicleId: '2' } });
  GarageService.updateSpecLink({ vehicleId: '2', specLink: 'https://specs.example.com' }).subscribe();
  const change = app.run(thunk);
  await new Promise((resolve) => setImmediate(resolve));
  expect(app.sent()).not.toContain(operation);
  replacement$.next('2');
  replacement$.complete();
  await change;
  expect(app.sent()).toContain(operation);
});

it.each<[string, AppThunk<Observable<unknown>>, Record<string, unknown>]>([
  ['another default', setDefaultVehicleId({ vehicleId: '2' }), { 'PUT /user/defaultVehicleId': changed }],
  ['a new vehicle', addVehicle({ vehicleId: '3' }), added],
  [
    'a replaced vehicle',
    updateVehicle({ oldVehicleId: '2', vehicleId: '3' }),
    { 'DELETE /user/vehicles/2': { vehicleId: '2' }, ...added },
  ],
  ['a removed vehicle', removeVehicle('2'), { 'DELETE /user/vehicles/2': { vehicleId: '2' } }],
])('loads the garage again when its response is older than %s', async (_, thunk, responses) => {
  const { app } = await startWithGarage();
  const slow$ = new Subject<Garage>();
  jest.spyOn(APIClient.garage, 'getGarage').mockReturnValueOnce(slow$);
  const reading = app.run(getGarage());
  app.respond(responses);
  await app.run(thunk);

  const current = { vehicles: [vehicle('4')], defaultVehicleId: '4' };
  app.respond({ 'GET /user/vehicles': current });
  slow$.next({ vehicles: [vehicle('1'), vehicle('2')], defaultVehicleId: '1' });
  expect(await reading).toEqual(current);
  expect(app.getState().garage).toMatchObject(current);
});

it('learns which vehicle follows a removed default one', async () => {
  const { app, received } = await startWithGarage();
  app.respond({
    'DELETE /user/vehicles/1': { vehicleId: '1' },
    'GET /user/vehicles': { vehicles: [vehicle('2')], ...changed },
  });
  await app.run(removeVehicle('1'));
  await new Promise((resolve) => setImmediate(resolve));
  expect(app.getState().garage).toMatchObject({ vehicles: [vehicle('2')], ...changed });
  expect(received).toEqual(['removed 1', 'default 2 after undefined']);
});

it('announces nothing after a failure', async () => {
  const { app, received } = await startWithGarage();
  app.server.refuseNext('DELETE /user/vehicles/2', ErrorNames.BAD_REQUEST);
  await expect(app.run(removeVehicle('2'))).rejects.toMatchObject({ message: 'Refused' });
  expect(received).toEqual([]);
});

it('learns from the garage what a replacement without a response has done', async () => {
  const { app } = await startWithGarage();
  jest.spyOn(APIClient.garage, 'replaceVehicle').mockReturnValueOnce(throwError(() => 'Lost'));
  const garage = { vehicles: [vehicle('1'), vehicle('3')], defaultVehicleId: '3' };
  app.respond({ 'GET /vehicles/3': vehicle('3'), 'GET /user/vehicles': garage });
  await expect(app.run(updateVehicle({ oldVehicleId: '2', vehicleId: '3' }))).rejects.toBe('Lost');
  expect(app.getState().garage).toMatchObject(garage);
});

it("changes a vehicle's link and leaves the default vehicle unchanged", async () => {
  const { app, received } = await startWithGarage();
  const specLink = 'https://specs.example.com/?submodel=2';
  app.respond({
    'DELETE /user/vehicles/2': { vehicleId: '2' },
    'POST /user/vehicles': { vehicleId: '2', specLink },
    'PUT /user/defaultVehicleId': { defaultVehicleId: '1' },
  });
  await firstValueFrom(GarageService.updateSpecLink({ vehicleId: '2', specLink }));
  expect(app.sent()).toEqual([
    'DELETE /user/vehicles/2',
    'POST /user/vehicles',
    'PUT /user/defaultVehicleId',
  ]);
  expect(received).toEqual([]);
});

it('completes a replacement that the network has cut off, or the vehicle would be gone', async () => {
  const { app } = await startWithGarage();
  const removed = { 'DELETE /user/vehicles/2': { vehicleId: '2' } };
  const offline = throwError(() => new NetworkUnreachableError({}));
  // The new one, and the old one in its place.
  jest.spyOn(APIClient.garage, 'addVehicle').mockReturnValueOnce(offline).mockReturnValueOnce(offline);
  setReachable(false);
  app.respond(removed);
  const change = firstValueFrom(
    GarageService.updateSpecLink({ vehicleId: '2', specLink: 'https://a.example' }),
  );
  await new Promise((resolve) => setTimeout(resolve, 10));

  app.respond({
    ...removed,
    'POST /user/vehicles': { vehicleId: '2' },
    'PUT /user/defaultVehicleId': { defaultVehicleId: '1' },
  });
  setReachable(true);
  await change;
  expect(app.sent().slice(1)).toEqual([
    'DELETE /user/vehicles/2',
    'POST /user/vehicles',
    'PUT /user/defaultVehicleId',
  ]);
});
