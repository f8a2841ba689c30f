import { ErrorNames } from '@client/contract/errors/ErrorNames';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { actions } from '@/core/store/garage';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { VehicleType } from '../common/VehicleType';
import { VehicleGarage } from './VehicleGarage';
import { VehicleGarageContainer } from './VehicleGarageContainer';
import { sortVehicles } from './VehicleList';

const vehicle = (id: string, year: string, model = 'Accord', type: string = VehicleType.Car) =>
  fakeVehicle({ id, type, year, model });
const refusal = { status: 400, data: { name: ErrorNames.BAD_STATE, message: 'Refused' } };

const names = () => screen.queryAllByLabelText(/^Vehicle \d/).map((text) => text.props.children);
const card = (name: string) => screen.getByText(name);

it('lists the default vehicle first, then the others by year and name', () => {
  const vehicles = [
    vehicle('1', '2015'),
    vehicle('2', '2012', 'Civic'),
    vehicle('3', '2018'),
    vehicle('4', '2012', 'Accord'),
  ];
  expect(sortVehicles(vehicles, '3').map(({ id }) => id)).toEqual(['3', '4', '2', '1']);
  expect(sortVehicles(vehicles).map(({ id }) => id)).toEqual(['4', '2', '1', '3']);
});

describe('the garage screen', () => {
  const twoVehicles = {
    data: { vehicles: [vehicle('1', '2012'), vehicle('2', '2018')], defaultVehicleId: '2' },
  };

  function open(garage: object, stored: UserVehicle[] = []) {
    const store = startStore();
    store.dispatch(actions.getGarage.success({ vehicles: stored }));
    const responses: Parameters<typeof serveApi>[0] = {
      'GET /user/vehicles': garage,
      'PUT /user/defaultVehicleId': { data: { defaultVehicleId: '1' } },
    };
    const requests = serveApi(responses);
    const { navigation } = render(<VehicleGarageContainer />, { route: 'VehicleGarage', store });
    return { responses, requests, getRoute: () => navigation.getCurrentRoute() };
  }

  it('makes the pressed vehicle the default one', async () => {
    open(twoVehicles);
    await screen.findByRole('button', { selected: true });
    expect(names()).toEqual(['2018 Honda Accord', '2012 Honda Accord']);
    const announce = jest.spyOn(AccessibilityService, 'announce');
    fireEvent.press(card('2012 Honda Accord'));
    await waitFor(() => expect(names()).toEqual(['2012 Honda Accord', '2018 Honda Accord']));
    expect(announce.mock.calls).toEqual([['2012 Honda Accord selected']]);
  });

  it('sends a choice after an earlier one that is slow, so that the latest counts', async () => {
    const vehicles = [vehicle('1', '2012'), vehicle('2', '2018'), vehicle('3', '2020')];
    const { responses, requests } = open({ data: { vehicles, defaultVehicleId: '2' } });
    await screen.findByRole('button', { selected: true });
    const late = heldBack({ data: { defaultVehicleId: '1' } });
    responses['PUT /user/defaultVehicleId'] = late.respond;
    const chosen = () => requests.flatMap(({ data }) => (data ?? []) as { vehicleId: string }[]);
    fireEvent.press(card('2012 Honda Accord'));
    await waitFor(() => expect(chosen()).toEqual([{ vehicleId: '1' }]));

    responses['PUT /user/defaultVehicleId'] = { data: { defaultVehicleId: '3' } };
    fireEvent.press(card('2020 Honda Accord'));
    await act(async () => {});
    expect(chosen()).toHaveLength(1);
    late.release();
    await waitFor(() => expect(names()[0]).toBe('2020 Honda Accord'));
    expect(chosen()).toEqual([{ vehicleId: '1' }, { vehicleId: '3' }]);
  });

  it('says so when the default vehicle stays', async () => {
    const { responses } = open(twoVehicles);
    await screen.findByRole('button', { selected: true });
    responses['PUT /user/defaultVehicleId'] = refusal;
    fireEvent.press(card('2012 Honda Accord'));
    await screen.findByText(/Oops, something went wrong!/);
    expect(names()).toEqual(['2018 Honda Accord', '2012 Honda Accord']);
  });

  it('leads to the details of a vehicle and leaves the default one alone', async () => {
    const { requests, getRoute } = open(twoVehicles);
    await screen.findByRole('button', { selected: true });
    fireEvent.press(screen.getAllByRole('button', { name: 'Vehicle Info' })[1] as never);
    expect(getRoute()).toMatchObject({ name: 'VehicleDetails', params: { vehicleId: '1' } });
    expect(requests).toHaveLength(1);
  });

  it('shows what the phone remembers when the garage cannot be loaded', async () => {
    open(refusal, [vehicle('1', '2012')]);
    await screen.findByText(/Oops, something went wrong!/);
    expect(names()).toEqual(['2012 Honda Accord']);
  });

  it('invites to add a vehicle', async () => {
    const { getRoute } = open({ data: { vehicles: [] } });
    await screen.findByText('Add a vehicle to narrow your results and find exact fitting parts every time.');
    expect(screen.queryByText('Filter by Vehicle')).toBeNull();
    expect(getRoute()?.name).toBe('VehicleGarage');
    fireEvent.press(screen.getByRole('button', { name: 'Add Vehicle' }));
    expect(getRoute()).toMatchObject({ name: 'VehicleWizard', params: { withMotorcycles: true } });
  });

  it('switches the vehicle filter', async () => {
    const track = jest.spyOn(AnalyticsService, 'trackCustomEvent').mockReturnValue();
    open(twoVehicles);
    const filter = await screen.findByRole('checkbox', { checked: true });
    expect(screen.queryByRole('button', { name: 'Info' })).toBeNull();
    fireEvent.press(filter);
    const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
    fireEvent.press(screen.getByRole('button', { name: 'Info' }));
    expect(screen.getByText(/This setting is saved for 24 hours/)).toBeTruthy();
    await waitFor(() => expect(announce).toHaveBeenCalledWith('Filter by Vehicle'));
    expect(track).toHaveBeenCalledWith({
      eventName: 'toggle_click',
      eventParams: {
        site_module: 'filter by vehicle module',
        event_action: 'toggle vehicle filter off',
      },
    });
  });
});

describe('the vehicle picker of a builder', () => {
  const rebel = vehicle('3', '2014', 'Rebel', VehicleType.Motorcycle);
  const open = (vehicles: UserVehicle[], onCardPress = jest.fn()) => {
    // The app is running by the time that a builder opens.
    const { navigation, rerender } = render(<View />);
    rerender(
      <VehicleGarage
        simplified
        vehicles={vehicles}
        onCardPress={onCardPress}
        bundleBuilderType="Battery Recommender"
      />,
    );
    return () => navigation.getCurrentRoute();
  };

  it('reports the pressed vehicle', () => {
    const choose = jest.fn();
    open([vehicle('1', '2012'), rebel], choose);
    expect(names()).toEqual(['2012 Honda Accord']);
    fireEvent.press(card('2012 Honda Accord'));
    expect(choose).toHaveBeenCalledWith(vehicle('1', '2012'));
  });

  it('has the user add a vehicle when there is none that it can use', () => {
    const getRoute = open([rebel]);
    expect(getRoute()).toMatchObject({ name: 'VehicleWizard', params: { withMotorcycles: false } });
    expect(
      screen.getByText('Add a vehicle to be able to continue using the Battery Recommender.', {
        includeHiddenElements: true,
      }),
    ).toBeTruthy();
  });
});
