import { act, fireEvent, screen } from '@testing-library/react-native';
import { from, NEVER, type Observable, of, Subject } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { TOAST_DEFAULT_DURATION } from '@/core/toasts/ToastService';
import { VehicleWizardEngineContainer } from './VehicleWizardEngineContainer';
import { accord, openVehicleScreen, wait } from './vehicleFlowFixture';

// The catalogue has engines whose texts are the same: the row counts.
const vehicles = ['2.4L', '3.5L', '3.5L'].map((engine, index) => ({
  ...accord,
  id: `${11 + index}`,
  engine,
}));
const urlSelectedOilFilters = { weights: ['5w-30'], brands: [], types: [] };

/** Completes or fails the pending garage request. */
let server = new Subject<never>();
const respondLater = () => {
  server = new Subject();
  return server;
};
const addVehicle = jest.spyOn(APIClient.garage, 'addVehicle').mockImplementation(respondLater);
const replaceVehicle = jest.spyOn(APIClient.garage, 'replaceVehicle').mockImplementation(respondLater);
const trackAddVehicle = jest.spyOn(AnalyticsService, 'trackAddVehicle').mockReturnValue();
const trackUpdateVehicle = jest.spyOn(AnalyticsService, 'trackUpdateVehicle').mockReturnValue();

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
});
// The next change of the garage waits for it.
afterEach(() => act(() => server.complete()));

function openEngines({ engines = vehicles, id, openedFrom, response$ = of(engines) }: Options = {}) {
  jest.spyOn(APIClient.vehicle, 'getVehicles').mockReturnValue(response$);
  jest
    .spyOn(APIClient.vehicle, 'getById')
    .mockImplementation((id) => from(engines.filter((one) => one.id === id)));
  const vehicle = { ...accord, id, engine: undefined };
  const route = Routes.VehicleWizardEngine({ vehicle, urlSelectedOilFilters });
  return openVehicleScreen(VehicleWizardEngineContainer, route, openedFrom);
}
type Options = {
  engines?: typeof vehicles;
  id?: string;
  openedFrom?: RouteTarget[];
  response$?: Observable<typeof vehicles>;
};

const succeed = (vehicle: typeof accord) => {
  act(() => {
    server.next(vehicle.id as never);
    server.complete();
  });
  // The spinner closes, then the confirmation opens.
  wait(1000);
  wait(1000);
};
const fail = () => {
  act(() => server.error(new Error('no answer')));
  wait(1000);
};
const pressEngine = (row: number) =>
  fireEvent.press(screen.getAllByRole('button', { name: /L$/ })[row] as never);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

it('adds the vehicle of the pressed engine, confirms it and goes back with it', () => {
  const { getScreen } = openEngines();
  pressEngine(2);
  expect(addVehicle.mock.calls).toEqual([[{ vehicleId: '13' }]]);
  expect(screen.getByRole('button', { name: 'Cancel Button' })).toBeDisabled();

  succeed({ ...accord, id: '13' });
  expect(trackAddVehicle.mock.calls).toEqual([[vehicles[2]]]);
  expect(screen.getByText('2014 Accord Sport Added')).toBeVisible();
  expect(getScreen().name).toBe('VehicleWizardEngine');

  press('Okay');
  wait(1000);
  expect(getScreen()).toEqual({ name: 'VehicleGarage', params: { vehicleId: '13', urlSelectedOilFilters } });
});

it('puts the vehicle in the place of the edited one', () => {
  const { getScreen, store } = openEngines({
    id: accord.id,
    openedFrom: [Routes.VehicleDetails({ vehicleId: '1' })],
  });
  pressEngine(0);
  expect(replaceVehicle.mock.calls).toEqual([
    [{ oldVehicleId: '1', vehicleId: '11', oldDefaultVehicleId: '1' }],
  ]);
  succeed({ ...accord, id: '11' });
  expect(store.getState().garage.vehicles).toEqual([{ ...accord, id: '11' }]);
  expect(trackUpdateVehicle).toHaveBeenCalledTimes(1);
  expect(screen.getByText('2014 Accord Sport Updated')).toBeVisible();
  press('Okay');
  wait(1000);
  expect(getScreen()).toMatchObject({ name: 'VehicleDetails', params: { vehicleId: '11' } });
});

it('saves an only engine by itself after a second, and once', () => {
  openEngines({ engines: vehicles.slice(0, 1) });
  expect(screen.getByRole('button', { name: 'Cancel Button' })).toBeDisabled();
  expect(screen.getByRole('button', { name: '2014' })).toBeDisabled();
  wait(999);
  expect(addVehicle).not.toHaveBeenCalled();
  wait(1);
  expect(addVehicle).toHaveBeenCalledTimes(1);
  fail();
  expect(screen.getByRole('button', { name: 'Cancel Button' })).toBeEnabled();
  wait(1000);
  expect(addVehicle).toHaveBeenCalledTimes(1);
});

it('saves no engine by itself behind another screen', () => {
  const { goBack } = openEngines({ engines: vehicles.slice(0, 1) });
  act(() => NavigationService.push(Routes.Search({})));
  wait(1000);
  expect(addVehicle).not.toHaveBeenCalled();
  goBack();
  wait(1000);
  expect(addVehicle).toHaveBeenCalledTimes(1);
});

it('holds nobody back while the engines load', () => {
  const { getOpenScreens } = openEngines({ response$: NEVER, openedFrom: ['Search', 'VehicleWizard'] });
  press('Cancel Button');
  expect(getOpenScreens()).toEqual(['Home', 'Search']);
});

it('saves an only engine once when the user is faster', () => {
  openEngines({ engines: vehicles.slice(0, 1) });
  pressEngine(0);
  wait(2000);
  succeed({ ...accord, id: '11' });
  expect(addVehicle).toHaveBeenCalledTimes(1);
});

it('leaves the vehicle as it is when its own engine is picked again', () => {
  const { store, getScreen } = openEngines({ engines: [accord], id: accord.id });
  wait(1000);
  wait(1000);
  expect(screen.getByText('2014 Accord Sport Updated')).toBeVisible();
  press('Okay');
  wait(1000);
  expect(getScreen().name).toBe('VehicleGarage');
  expect(replaceVehicle).not.toHaveBeenCalled();
  expect(store.getState().garage.vehicles).toEqual([accord]);
});

it.each<[string, RouteTarget, object]>([
  [
    'the oil bundle builder',
    Routes.OilBundleBuilderSelectVehicle({ campaignData: {} }),
    { vehicleId: '11', urlSelectedOilFilters },
  ],
  [
    'the battery recommender',
    Routes.BatteryRecommenderSelectVehicle({ campaignData: {} }),
    { vehicleId: '11' },
  ],
  [
    'a search that had found nothing',
    Routes.Search({ initialPhrase: 'oil' }),
    { initialPhrase: 'oil', vehicleId: '11', urlSelectedOilFilters },
  ],
])('passes the vehicle to %s', (_, target, params) => {
  const searchParams = { type: 'VIN', vin: '1HGCR2F84EA999999' } as const;
  const { getScreen, getOpenScreens } = openEngines({
    openedFrom: [
      target,
      'VehicleScanVin',
      Routes.VehicleSearchResult({ searchParams, vehicles: [] }),
      'VehicleWizard',
    ],
  });
  pressEngine(0);
  succeed({ ...accord, id: '11' });
  press('Okay');
  wait(1000);
  const { name } = target as Exclude<RouteTarget, string>;
  expect(getScreen()).toEqual({ name, params });
  expect(getOpenScreens()).toEqual(['Home', name]);
});

describe('when the vehicle cannot be saved', () => {
  it.each([
    ['several engines', vehicles],
    ['an only engine', vehicles.slice(0, 1)],
  ])('goes back from %s once the shopper has read so', (_, engines) => {
    const { getScreen, store } = openEngines({ engines });
    pressEngine(0);
    fail();
    expect(screen.getByText('Oops, something went wrong!')).toBeVisible();
    expect(getScreen().name).toBe('VehicleWizardEngine');
    wait(TOAST_DEFAULT_DURATION);
    expect(getScreen()).toEqual({ name: 'VehicleGarage', params: {} });
    expect(store.getState().garage.vehicles).toEqual([accord]);
    expect(trackAddVehicle).not.toHaveBeenCalled();
  });

  it('lets the shopper try again', () => {
    const { getScreen } = openEngines();
    pressEngine(0);
    fail();
    pressEngine(1);
    wait(TOAST_DEFAULT_DURATION);
    succeed({ ...accord, id: '12' });
    expect(screen.getByText('2014 Accord Sport Added')).toBeVisible();
    expect(getScreen().name).toBe('VehicleWizardEngine');
  });

  it('leaves a shopper alone who has gone elsewhere', () => {
    const { getScreen } = openEngines();
    pressEngine(0);
    fail();
    press('2014');
    wait(TOAST_DEFAULT_DURATION);
    expect(getScreen().name).toBe('VehicleWizardYear');
  });
});

it('adds the edited vehicle again when a failed try has cost it its place', () => {
  const { store } = openEngines({ engines: [accord, ...vehicles], id: accord.id });
  jest.spyOn(APIClient.garage, 'getGarage').mockReturnValue(of({ vehicles: [] }));
  pressEngine(1);
  fail();
  expect(store.getState().garage.vehicles).toEqual([]);
  pressEngine(0);
  succeed(accord);
  expect(store.getState().garage.vehicles).toEqual([accord]);
});
