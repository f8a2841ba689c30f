import { fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { actions } from '@/core/store/garage';
import { SelectVehicleContainer } from './SelectVehicleContainer';

const vehicles = [fakeVehicle(), fakeVehicle({ id: '2', make: 'Toyota', model: 'Camry' })];
const urlSelectedOilFilters = { weights: ['5w30'], brands: [], types: [] };

async function open(
  garage: Parameters<typeof serveApi>[0][string] = { data: { vehicles } },
  stored = vehicles,
) {
  const requests = serveApi({ 'GET /user/vehicles': garage });
  const store = startStore();
  store.dispatch(actions.getGarage.success({ vehicles: stored }));
  const route = Routes.OilBundleBuilderSelectVehicle({ urlSelectedOilFilters });
  const { navigation } = render(<SelectVehicleContainer />, { route, openedFrom: ['Home'], store });
  // The wizard may have opened above it by then.
  await screen.findByText('Select Vehicle', { includeHiddenElements: true });
  return { navigation, requests };
}

/** The vehicle wizard returns with the params that this step had. */
const returnWith = (vehicleId: string) =>
  act(() =>
    NavigationService.returnTo(Routes.OilBundleBuilderSelectVehicle({ vehicleId, urlSelectedOilFilters })),
  );

test("every vehicle continues with the link's filters; of the returned ones only a new one does by itself", async () => {
  const { navigation, requests } = await open();
  fireEvent.press(await screen.findByText('2014 Honda Accord'));
  expect(navigation.getCurrentRoute()).toMatchObject(
    Routes.OilBundleBuilderSelectRefinement({ vehicleId: '1', urlSelectedFilters: urlSelectedOilFilters }),
  );

  for (const vehicleId of ['1', 'unknown']) {
    returnWith(vehicleId);
    expect(navigation.getCurrentRoute()?.name).toBe('OilBundleBuilderSelectVehicle');
  }
  returnWith('2');
  expect(navigation.getCurrentRoute()).toMatchObject(
    Routes.OilBundleBuilderSelectRefinement({ vehicleId: '2', urlSelectedFilters: urlSelectedOilFilters }),
  );
  await act(async () => {});
  expect(requests).toHaveLength(1);
});

test('a garage that fails to load shows the error and the stored vehicles', async () => {
  await open({ status: 500, data: { name: 'GarageError', message: 'Not now' } });
  await screen.findByText('Oops, something went wrong!');
  await screen.findByText('2014 Toyota Camry');
});

test.each([
  ['is empty', { data: { vehicles: [] } }],
  ['fails to load and was never known', { status: 500 }],
])('a garage that %s opens the wizard', async (_, garage) => {
  const { navigation } = await open(garage, []);
  await screen.findByText('Your Garage is Empty', { includeHiddenElements: true });
  expect(navigation.getCurrentRoute()?.name).toBe('VehicleWizard');
});

test('no later step can be reached, and going back is reported as an exit', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent');
  const { navigation } = await open();
  expect(screen.getAllByRole('button', { name: / Step$/, disabled: true })).toHaveLength(4);
  fireEvent.press(screen.getByLabelText('Go back'));
  expect(track.mock.calls).toEqual([[{ category: 'Oil Bundle Builder', action: 'Exit', label: 'back' }]]);
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
});
