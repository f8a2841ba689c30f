import { heldBack, serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { firstValueFrom } from 'rxjs';
import { actions } from '@/core/store/garage';
import { VehicleService } from './VehicleService';

const vehicle = (id: string) => ({
  id,
  type: '3',
  year: '2014',
  make: 'Honda',
  model: 'Accord',
  engine: '2.4L',
});
const specLink = 'https://specs.example.com/?submodel=2';

beforeEach(() => jest.useFakeTimers());

it.each([
  ['adds a vehicle', undefined, [vehicle('1'), { ...vehicle('2'), specLink }]],
  ['adds one when there is no old one to replace', '', [vehicle('1'), { ...vehicle('2'), specLink }]],
  ['replaces the old vehicle', '1', [{ ...vehicle('2'), specLink }]],
])('%s, with the link that was found for it', async (_, oldVehicleId, vehicles) => {
  const store = startStore();
  store.dispatch(actions.getGarage.success({ vehicles: [vehicle('1')], defaultVehicleId: '1' }));
  const requests = serveApi({
    'POST /user/vehicles': { data: { vehicleId: '2', specLink } },
    'DELETE /user/vehicles/1': { data: { vehicleId: '1' } },
    'GET /vehicles/2': { data: vehicle('2') },
  });
  const saved$ = VehicleService.addOrUpdateVehicle({ newVehicle: vehicle('2'), oldVehicleId, specLink });
  expect(requests).toEqual([]);
  await firstValueFrom(saved$);
  expect(requests.find(({ method }) => method === 'post')?.data).toEqual({ vehicleId: '2', specLink });
  expect(store.getState().garage).toMatchObject({ vehicles, defaultVehicleId: '2' });
});

it('keeps the link of a vehicle whose search was left before it was saved', async () => {
  const store = startStore();
  const saved = heldBack({ data: { vehicleId: '2', specLink } });
  serveApi({ 'GET /vehicles/2': { data: vehicle('2') }, 'POST /user/vehicles': saved.respond });
  VehicleService.addOrUpdateVehicle({ newVehicle: vehicle('2'), specLink })
    .subscribe()
    .unsubscribe();
  await jest.advanceTimersByTimeAsync(100);
  saved.release();
  await jest.advanceTimersByTimeAsync(100);
  expect(store.getState().garage.vehicles).toEqual([{ ...vehicle('2'), specLink }]);
});
