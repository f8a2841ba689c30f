import { fakeStore, fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { CurrentTimeProvider } from '@/core/device/CurrentTimeProvider';
import { actions as garage } from '@/core/store/garage';
import { actions as stores } from '@/core/store/stores';
import { HomeStore } from './HomeStore';
import { HomeStoreStatus } from './HomeStoreStatus';
import { HomeVehicle } from './HomeVehicle';

const store = fakeStore({
  id: '7',
  address: '9 Elm St',
  city: 'Denver',
  state: 'CO',
  zip: '80202',
  timezone: 'America/Denver',
  hoursByDate: [{ date: '2026-01-14', open: '08:00', close: '21:00', isClosed: false }],
});
const vehicle = fakeVehicle({ year: '2014', make: 'Honda', model: 'Accord EX', engine: '2.4L L4' });

afterEach(() => jest.restoreAllMocks());

test.each([
  ['a store', '7', store, 'Denver, CO 80202', 'store tray', 'Home'],
  ['no store', undefined, undefined, 'Please Choose a Store', 'choose a store', 'StoreLocator'],
  ['an id without a record', '7', undefined, 'Please Choose a Store', 'choose a store', 'StoreLocator'],
])('the store card with %s', (_case, id, record, name, label, route) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  const openTray = jest.fn();
  const app = render(
    <HomeStore defaultStore={record} isDefaultStoreLoading={false} openStoreTray={openTray} />,
  );
  act(() => void app.store.dispatch(stores.getDefaultStoreId.request()));
  expect(screen.queryByRole('button')).toBeNull();
  act(() => void app.store.dispatch(stores.getDefaultStoreId.success(id)));

  fireEvent.press(screen.getByRole('button', { name }));
  expect(track.mock.calls).toEqual([[{ category: 'home screen', action: 'store card', label }]]);
  expect(app.navigation.getCurrentRoute()?.name).toBe(route);
  expect(openTray).toHaveBeenCalledTimes(route === 'Home' ? 1 : 0);
});

test.each([
  ['a vehicle', [vehicle], '2014 Accord EX', 'select a vehicle tray', 'Home'],
  ['no vehicle', [], 'Add a Vehicle to See Exact Fit Parts', 'add a vehicle', 'VehicleWizard'],
])('the vehicle card with %s', (_case, vehicles, name, label, route) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  const openTray = jest.fn();
  const app = render(<HomeVehicle isDefaultVehicleLoading openVehicleTray={openTray} />);
  const defaultVehicleId = vehicles[0]?.id;
  act(() => void app.store.dispatch(garage.getGarage.success({ vehicles, defaultVehicleId })));
  expect(screen.queryByRole('button')).toBeNull();
  app.rerender(<HomeVehicle isDefaultVehicleLoading={false} openVehicleTray={openTray} />);

  fireEvent.press(screen.getByRole('button', { name }));
  expect(track.mock.calls).toEqual([[{ category: 'home screen', action: 'vehicle card', label }]]);
  expect(app.navigation.getCurrentRoute()?.name).toBe(route);
  expect(openTray).toHaveBeenCalledTimes(route === 'Home' ? 1 : 0);
});

test.each([
  ['07:59', 'Closed'],
  ['20:29', 'Open'],
  ['20:30', 'Closing Soon'],
  ['21:00', 'Closed'],
])("at %s in the store's time zone the badge reads %s", (time, text) => {
  jest.useFakeTimers({ now: new Date(`2026-01-14T${time}:00-07:00`) });
  render(
    <CurrentTimeProvider>
      <HomeStoreStatus store={store} />
    </CurrentTimeProvider>,
  );
  expect(screen.getByText(text)).toBeVisible();
});
