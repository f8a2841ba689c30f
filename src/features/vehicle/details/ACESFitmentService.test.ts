import { ErrorNames } from '@client/contract/errors/ErrorNames';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { firstValueFrom } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { actions } from '@/core/store/garage';
import { ACESFitmentService } from './ACESFitmentService';

const specLink = 'https://specs.example.com/?baseVehicle=1';

function start(vehicle: Partial<UserVehicle>, response = {}) {
  const store = startStore();
  store.dispatch(actions.getGarage.success({ vehicles: [fakeVehicle(vehicle)] }));
  const requests = serveApi({ 'POST /user/vehicles/1/migrateToACES': response });
  return {
    requests,
    load: (id = '1') => firstValueFrom(ACESFitmentService.loadSpecLink(id)),
    getVehicle: () => store.getState().garage.vehicles[0],
  };
}

it.each<[string, Partial<UserVehicle>, string, string | undefined]>([
  ['no vehicle', {}, '', undefined],
  ['a vehicle that has left the garage', {}, '7', undefined],
  ['a vehicle with a link', { specLink }, '1', specLink],
  ['a vehicle that can have none', { specLink, hasNoACESEquivalent: true }, '1', undefined],
])('asks nobody for the link of %s', async (_, vehicle, id, expected) => {
  const { load, requests } = start(vehicle);
  expect(await load(id)).toBe(expected);
  expect(requests).toEqual([]);
});

it('migrates a vehicle without a link and stores the link', async () => {
  const { load, requests, getVehicle } = start({}, { data: { vehicleId: '1', specLink } });
  expect([await load(), await load()]).toEqual([specLink, specLink]);
  expect(requests).toHaveLength(1);
  expect(getVehicle()).toMatchObject({ specLink });
});

it.each([
  ['remembers that a vehicle can have none', ErrorNames.MISSING_ACES_EQUIVALENT_ERROR, true, 1],
  ['asks again after another failure', ErrorNames.GARAGE_ERROR, undefined, 2],
])('%s', async (_, name, hasNoACESEquivalent, count) => {
  const { load, requests, getVehicle } = start({}, { status: 400, data: { name, message: 'Refused' } });
  expect([await load(), await load()]).toEqual([undefined, undefined]);
  expect(requests).toHaveLength(count);
  expect(getVehicle()?.hasNoACESEquivalent).toBe(hasNoACESEquivalent);
  expectLogged('error', 'Error migrating vehicle to ACES', {
    error: { name },
    info: {
      vehicleId: '1',
    },
  });
});

it('is off until its flag says otherwise', async () => {
  expect(await firstValueFrom(ACESFitmentService.isEnabled())).toBe(false);
  setFlag(LaunchDarklyFlags.EnableACESFitment, true);
  expect(await firstValueFrom(ACESFitmentService.isEnabled())).toBe(true);
});
