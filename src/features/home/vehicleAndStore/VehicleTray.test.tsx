import { fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { actions, getDefaultVehicleId } from '@/core/store/garage';
import { VehicleTray } from './VehicleTray';

const vehicles = ['Civic', 'Pilot', 'Accord'].map((model) =>
  fakeVehicle({ id: model, year: '2014', make: 'Honda', model }),
);

function Caller() {
  const [isVisible, setIsVisible] = useState(true);
  return <VehicleTray isVisible={isVisible} hideTray={() => setIsVisible(false)} />;
}

const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
const button = (name: string | RegExp) => screen.getByRole('button', { name });
async function press(name: string | RegExp) {
  fireEvent.press(button(name));
  await settle();
  await settle();
}

async function open() {
  jest.useFakeTimers();
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  const store = startStore();
  store.dispatch(actions.getGarage.success({ vehicles, defaultVehicleId: 'Accord' }));
  const app = render(<Caller />, { store });
  await settle();
  return { ...app, track };
}

afterEach(() => jest.restoreAllMocks());

test('the default vehicle comes first, and another takes its place once the server agrees', async () => {
  const refusal = { status: 400, data: { name: 'BadRequestError', message: 'No' } };
  const responses = [refusal, { data: { defaultVehicleId: 'Pilot' } }];
  serveApi({ 'PUT /user/defaultVehicleId': () => responses.shift() ?? { status: 404 } });
  const { store, track } = await open();
  expect(screen.getAllByRole('button', { name: /Honda/ })).toEqual([/Accord/, /Civic/, /Pilot/].map(button));
  expect(button(/Accord/)).toBeDisabled();

  await press(/Pilot/);
  expectLogged('error', 'Failed action in observable thunk');
  expect(screen.queryByText(/^Oops/)).toBeNull();
  expect(button(/Accord/)).toBeSelected();

  await press(/Pilot/);
  expect(getDefaultVehicleId(store.getState())).toBe('Pilot');
  expect(screen.queryByText('Select a Vehicle')).toBeNull();
  expect(track).not.toHaveBeenCalled();
});

test('without the filter only the garage can be opened', async () => {
  const trackToggle = jest.spyOn(AnalyticsService, 'trackCustomEvent').mockReturnValue();
  await open();
  for (const state of ['off', 'on']) {
    fireEvent.press(screen.getByRole('checkbox'));
    await settle();
    expect(trackToggle).toHaveBeenLastCalledWith({
      eventName: 'toggle_click',
      eventParams: { site_module: 'vehicle tray', event_action: `toggle vehicle filter ${state}` },
    });
    const disabled = state === 'off';
    screen.getByRole('button', { name: /Civic/, disabled });
    screen.getByRole('button', { name: 'Add a Vehicle', disabled });
    expect(button('Manage Garage')).toBeEnabled();
  }
});

test.each([
  ['Add a Vehicle', 'add a vehicle', 'VehicleWizard'],
  ['Manage Garage', 'manage garage', 'VehicleGarage'],
  [/^Close/, 'exit', 'Home'],
])('%s closes the tray', async (name, label, route) => {
  const { navigation, track } = await open();
  await press(name);
  expect(track.mock.calls).toEqual([[{ category: 'home screen', action: 'select a vehicle tray', label }]]);
  expect(screen.queryByText('Select a Vehicle', { includeHiddenElements: true })).toBeNull();
  expect(navigation.getCurrentRoute()?.name).toBe(route);
});
