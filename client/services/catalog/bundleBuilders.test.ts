import { firstValueFrom, forkJoin, map, type Observable, timer } from 'rxjs';
import { BadCommunicationError } from '../../contract/errors/typedErrors';
import type { Vehicle } from '../../contract/vehicles/vehicle';
import { scriptedAuth } from '../scriptedAuth';
import { BrakeBundleBuilderService } from './BrakeBundleBuilderService';
import { OilBundleBuilderService } from './OilBundleBuilderService';

const vehicle = { id: '1', year: '2014', make: 'Acme', model: 'Roadster', engine: '2.4L' };
const minute = 60 * 1000;

beforeEach(() => jest.useFakeTimers());

type SendRequest = (vehicle: Vehicle) => Observable<unknown>;

/** Both builders cache what fits a vehicle in the same way. */
describe.each([
  [
    'whether any oil filter fits',
    'GET /bundles/oil/hasFilters',
    { hasOilFilters: false },
    (auth: ReturnType<typeof scriptedAuth>): SendRequest => {
      const service = new OilBundleBuilderService(auth);
      return (vehicle) => service.hasOilFilters({ vehicle });
    },
  ],
  [
    'the brake parts that fit',
    'GET /bundles/brake/frontPads',
    { products: [] },
    (auth: ReturnType<typeof scriptedAuth>): SendRequest => {
      const service = new BrakeBundleBuilderService(auth);
      return (vehicle) => service.getFrontPads({ vehicle });
    },
  ],
])('%s', (_, call, response, build) => {
  function start() {
    const auth = scriptedAuth({ [call]: timer(100).pipe(map(() => response)) });
    const request$ = build(auth);
    const request = async (...vehicles: Vehicle[]) => {
      const responses = firstValueFrom(forkJoin(vehicles.map(request$)));
      responses.catch(() => undefined);
      await jest.advanceTimersByTimeAsync(1000);
      return responses;
    };
    return { auth, request };
  }

  it('is requested once per vehicle, whatever its id, even by concurrent callers', async () => {
    const { auth, request } = start();
    expect(await request(vehicle, { ...vehicle, id: '2' })).toEqual([response, response]);
    expect(auth.requests).toHaveLength(1);
    await request({ ...vehicle, engine: '3.0L' });
    expect(auth.requests).toHaveLength(2);
  });

  it('is requested again after ten minutes and after a logout', async () => {
    const { auth, request } = start();
    await request(vehicle);
    jest.advanceTimersByTime(9 * minute);
    await request(vehicle);
    expect(auth.requests).toHaveLength(1);
    jest.advanceTimersByTime(minute);
    await request(vehicle);
    expect(auth.requests).toHaveLength(2);
    auth.events$.next('logout');
    await request(vehicle);
    expect(auth.requests).toHaveLength(3);
  });

  it('is requested again after a failure', async () => {
    const { auth, request } = start();
    auth.script[call] = new BadCommunicationError();
    await expect(request(vehicle)).rejects.toBeInstanceOf(BadCommunicationError);
    auth.script[call] = response;
    expect(await request(vehicle)).toEqual([response]);
  });
});

it('keeps the lists of brake parts apart and requests them in sequence', async () => {
  const respondWith = (name: string) => timer(100).pipe(map(() => ({ products: [name] })));
  const auth = scriptedAuth({
    'GET /bundles/brake/frontPads': respondWith('front pad'),
    'GET /bundles/brake/rearPads': respondWith('rear pad'),
  });
  const service = new BrakeBundleBuilderService(auth);
  const both = firstValueFrom(
    forkJoin([service.getFrontPads({ vehicle }), service.getRearPads({ vehicle })]),
  );
  await jest.advanceTimersByTimeAsync(50);
  expect(auth.calls()).toEqual(['GET /bundles/brake/frontPads']);
  await jest.advanceTimersByTimeAsync(200);
  expect(await both).toEqual([{ products: ['front pad'] }, { products: ['rear pad'] }]);
});

it('shares refinement options only among identical requests', async () => {
  const options = { 'GET /bundles/oil/refinement': timer(100).pipe(map(() => ({}))) };
  const auth = scriptedAuth(options);
  const service = new OilBundleBuilderService(auth, { getRefinementOptions: true });
  const all = forkJoin([
    service.getRefinementOptions(),
    service.getRefinementOptions(),
    service.getRefinementOptions({ vehicleSpecLink: 'https://specs.example.com?submodel=2' }),
  ]);
  const responses = firstValueFrom(all);
  await jest.advanceTimersByTimeAsync(100);
  await responses;
  expect(auth.requests.map(({ params }) => params)).toEqual([
    undefined,
    { vehicleSpecLink: 'https://specs.example.com?submodel=2' },
  ]);
});
