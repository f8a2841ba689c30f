import { firstValueFrom, forkJoin, map, timer } from 'rxjs';
import { CancelError } from '../../contract/errors/CancelError';
import {
  BadCommunicationError,
  GarageError,
  GenericUserNotAllowedError,
  InvalidVehicleIdGarageError,
  NotFoundError,
} from '../../contract/errors/typedErrors';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';
import { scriptedAuth } from '../scriptedAuth';
import { GarageService } from './GarageService';

it('has an empty garage for a user whom the API does not know', async () => {
  const refused = new GenericUserNotAllowedError();
  const garage = new GarageService(
    scriptedAuth({ 'GET /user/vehicles': refused, 'GET /user/defaultVehicleId': refused }),
  );
  expect(await firstValueFrom(garage.getGarage())).toEqual({ vehicles: [] });
  await expect(firstValueFrom(garage.getDefaultVehicleId())).rejects.toMatchObject({
    name: 'NotFoundError',
    message: 'There is no default vehicle',
  });
});

it('passes other failures on', async () => {
  const failure = new GarageError();
  const garage = new GarageService(
    scriptedAuth({ 'GET /user/vehicles': failure, 'GET /user/defaultVehicleId': failure }),
  );
  await expect(firstValueFrom(garage.getGarage())).rejects.toBe(failure);
  await expect(firstValueFrom(garage.getDefaultVehicleId())).rejects.toBe(failure);
});

it.each([
  [true, 1],
  [false, 2],
])('shares one garage request among parallel callers, if enabled (%s)', async (getGarage, count) => {
  jest.useFakeTimers();
  const auth = scriptedAuth({ 'GET /user/vehicles': timer(100).pipe(map(() => ({ vehicles: [] }))) });
  const garage = new GarageService(auth, { getGarage });
  const both = firstValueFrom(forkJoin([garage.getGarage(), garage.getGarage()]));
  await jest.advanceTimersByTimeAsync(100);
  expect(await both).toEqual([{ vehicles: [] }, { vehicles: [] }]);
  expect(auth.calls()).toHaveLength(count);
});

it('takes a vehicle for removed that the garage no longer holds', async () => {
  const garage = new GarageService(
    scriptedAuth({ 'DELETE /user/vehicles/7': new InvalidVehicleIdGarageError() }),
  );
  expect(await firstValueFrom(garage.removeVehicle('7'))).toBe('7');
});

describe('replaceVehicle', () => {
  const noAnswer = new UnknownResponseError(
    'No answer',
    { request: { method: 'DELETE', url: '', sdkRequestId: '' } },
    { name: '', message: '', requestId: '' },
  );
  const replacement = {
    oldVehicleId: '7',
    oldSpecLink: 'https://specs.example.com?submodel=1',
    vehicleId: '8',
    specLink: 'https://specs.example.com?submodel=2',
  };
  const removal = 'DELETE /user/vehicles/7';
  const addition = 'POST /user/vehicles';
  const added = { vehicleId: '8', specLink: replacement.specLink };
  const restored = { vehicleId: '7', specLink: replacement.oldSpecLink };

  function start(script: Record<string, unknown>, oldDefaultVehicleId?: string) {
    const auth = scriptedAuth({ [removal]: { vehicleId: '7' }, ...script });
    const sent = () => auth.requests.map(({ method, data }) => [method, data]);
    return {
      sent,
      replace$: new GarageService(auth).replaceVehicle({ ...replacement, oldDefaultVehicleId }),
    };
  }

  it('removes the old vehicle, then adds the new one', async () => {
    const { replace$, sent } = start({ [addition]: added });
    expect(await firstValueFrom(replace$)).toBe('8');
    expect(sent()).toEqual([
      ['DELETE', undefined],
      ['POST', added],
    ]);
  });

  it('adds nothing when the old vehicle stays', async () => {
    const failure = new NotFoundError();
    const { replace$, sent } = start({ [removal]: failure });
    await expect(firstValueFrom(replace$)).rejects.toBe(failure);
    expect(sent()).toHaveLength(1);
  });

  it.each([
    ['is refused', new InvalidVehicleIdGarageError()],
    ['fails', new GarageError()],
    ['gets no answer', noAnswer],
  ])('brings the old vehicle back when the new one %s, and fails with that', async (_, failure) => {
    const responses = [failure, restored];
    const { replace$, sent } = start({ [addition]: () => responses.shift() });
    await expect(firstValueFrom(replace$)).rejects.toBe(failure);
    expect(sent()).toEqual([
      ['DELETE', undefined],
      ['POST', added],
      ['POST', restored],
    ]);
  });

  it.each([
    ['three times', new GarageError(), 3],
    ['once if it is refused', new InvalidVehicleIdGarageError(), 1],
  ])('tries to bring the old vehicle back, which would be lost: %s', async (_, response, times) => {
    jest.useFakeTimers();
    const failure = new NotFoundError();
    const responses: unknown[] = [failure];
    const { replace$, sent } = start({ [addition]: () => responses.shift() ?? response });
    const outcome = firstValueFrom(replace$).catch((error) => error);
    await jest.advanceTimersByTimeAsync(2000);
    expect(await outcome).toBe(failure);
    expect(sent().slice(2)).toEqual(Array(times).fill(['POST', restored]));
  });

  it.each([
    ['no answer', noAnswer],
    ["a gateway's error", new BadCommunicationError()],
  ])('restores the old vehicle when its removal is uncertain: %s', async (_, failure) => {
    const { replace$, sent } = start({ [removal]: failure, [addition]: restored });
    await expect(firstValueFrom(replace$)).rejects.toBe(failure);
    expect(sent()).toEqual([
      ['DELETE', undefined],
      ['POST', restored],
    ]);
  });

  it('leaves another default vehicle the default when it restores the old one', async () => {
    const responses = [new NotFoundError(), restored];
    const script = {
      [addition]: () => responses.shift(),
      'PUT /user/defaultVehicleId': { defaultVehicleId: '1' },
    };
    const { replace$, sent } = start(script, '1');
    await expect(firstValueFrom(replace$)).rejects.toBeInstanceOf(NotFoundError);
    expect(sent().slice(2)).toEqual([
      ['POST', restored],
      ['PUT', { vehicleId: '1' }],
    ]);
  });

  it("leaves another user's garage alone", async () => {
    const failure = new CancelError('Cancelled due to restartOrCancelWhen');
    const { replace$, sent } = start({ [addition]: failure });
    await expect(firstValueFrom(replace$)).rejects.toBe(failure);
    expect(sent()).toHaveLength(2);
  });

  it('stops restoring when its caller leaves, as when another user has signed in', async () => {
    jest.useFakeTimers();
    const { replace$, sent } = start({ [addition]: new GarageError() });
    const replacing = replace$.subscribe();
    await jest.advanceTimersByTimeAsync(500);
    replacing.unsubscribe();
    await jest.advanceTimersByTimeAsync(2000);
    expect(sent()).toHaveLength(3);
  });
});
