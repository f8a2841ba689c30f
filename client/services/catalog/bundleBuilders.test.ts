import { firstValueFrom, forkJoin, map, type Observable, timer } from 'rxjs';
import { BadCommunicationError } from '../../contract/errors/typedErrors';
import type { Vehicle } from '../../contract/vehicles/vehicle';
import { scriptedAuth } from '../scriptedAuth';
import { BrakeBundleBuilderService } from './BrakeBundleBuilderService';
import { OilBundleBuilderService } from './OilBundleBuilderService';

const vehicle = { id: '1', year: '2014', make: 'Acme', model: 'Roadster', engine: '2.4L' };
const minute = 60 * 1000;

beforeEach(() => jest.useFakeTimers());

type Ask = (vehicle: Vehicle) => Observable<unknown>;

/** Both builders remember what fits a vehicle in the same way. */
describe.each([
  [
    'whether any oil filter fits',
    'GET /bundles/oil/hasFilters',
    { hasOilFilters: false },
    (auth: ReturnType<typeof scriptedAuth>): Ask => {
      const service = new OilBundleBuilderService(auth);
      return (vehicle) => service.hasOilFilters({ vehicle });
    },
  ],
  [
    'the brake parts that fit',
    'GET /bundles/brake/frontPads',
    { products: [] },
    (auth: ReturnType<typeof scriptedAuth>): Ask => {
      const service = new BrakeBundleBuilderService(auth);
      return (vehicle) => service.getFrontPads({ vehicle });
    },
  ],
])('%s', (_, call, answer, build) => {
  function start() {
    const auth = scriptedAuth({ [call]: timer(100).pipe(map(() => answer)) });
    const ask$ = build(auth);
    const ask = async (...vehicles: Vehicle[]) => {
      const answers = firstValueFrom(forkJoin(vehicles.map(ask$)));
      answers.catch(() => undefined);
      await jest.advanceTimersByTimeAsync(1000);
      return answers;
    };
    return { auth, ask };
  }

  it('is asked once for a vehicle, whatever its id, even by several at once', async () => {
    const { auth, ask } = start();
    expect(await ask(vehicle, { ...vehicle, id: '2' })).toEqual([answer, answer]);
    expect(auth.requests).toHaveLength(1);
    await ask({ ...vehicle, engine: '3.0L' });
    expect(auth.requests).toHaveLength(2);
  });

  it('is asked again after ten minutes and after a logout', async () => {
    const { auth, ask } = start();
    await ask(vehicle);
    jest.advanceTimersByTime(9 * minute);
    await ask(vehicle);
    expect(auth.requests).toHaveLength(1);
    jest.advanceTimersByTime(minute);
    await ask(vehicle);
    expect(auth.requests).toHaveLength(2);
    auth.events$.next('logout');
    await ask(vehicle);
    expect(auth.requests).toHaveLength(3);
  });

  it('is asked again after a failure', async () => {
    const { auth, ask } = start();
    auth.script[call] = new BadCommunicationError();
    await expect(ask(vehicle)).rejects.toBeInstanceOf(BadCommunicationError);
    auth.script[call] = answer;
    expect(await ask(vehicle)).toEqual([answer]);
  });
});

it('keeps the lists of brake parts apart and asks for one after another', async () => {
  const answerWith = (name: string) => timer(100).pipe(map(() => ({ products: [name] })));
  const auth = scriptedAuth({
    'GET /bundles/brake/frontPads': answerWith('front pad'),
    'GET /bundles/brake/rearPads': answerWith('rear pad'),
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

it('shares refinement options only among those who ask for the same', async () => {
  const options = { 'GET /bundles/oil/refinement': timer(100).pipe(map(() => ({}))) };
  const auth = scriptedAuth(options);
  const service = new OilBundleBuilderService(auth, { getRefinementOptions: true });
  const all = forkJoin([
    service.getRefinementOptions(),
    service.getRefinementOptions(),
    service.getRefinementOptions({ vehicleSpecLink: 'https://specs.example.com?submodel=2' }),
  ]);
  const answers = firstValueFrom(all);
  await jest.advanceTimersByTimeAsync(100);
  await answers;
  expect(auth.requests.map(({ params }) => params)).toEqual([
    undefined,
    { vehicleSpecLink: 'https://specs.example.com?submodel=2' },
  ]);
});
