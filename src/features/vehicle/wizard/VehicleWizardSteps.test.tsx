import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { of, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { type RouteName, Routes, type RouteTarget } from '@/core/navigation/Routes';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { palette } from '@/ui/base/palette';
import { VehicleWizardMakeContainer } from './VehicleWizardMakeContainer';
import { VehicleWizardModelContainer } from './VehicleWizardModelContainer';
import { VehicleWizardTypeContainer } from './VehicleWizardTypeContainer';
import { VehicleWizardYearContainer } from './VehicleWizardYearContainer';
import { accord, openVehicleScreen, wait } from './vehicleFlowFixture';

const types = [
  { id: '3', name: 'Car' },
  { id: '6', name: 'Motorcycle' },
  { id: '9', name: 'Heavy Truck' },
];

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  jest.spyOn(APIClient.vehicle, 'getTypes').mockReturnValue(of(types));
  jest.spyOn(APIClient.vehicle, 'getYears').mockReturnValue(of(['2017', '2015', '2014', '2004']));
  jest.spyOn(APIClient.vehicle, 'getMakes').mockReturnValue(of(['Acura', 'Honda']));
  jest.spyOn(APIClient.vehicle, 'getModels').mockReturnValue(of(['Accord Sport', 'Civic']));
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

const steps: [string, ComponentType, RouteName, VehicleInProgress, string, RouteName][] = [
  ['type', VehicleWizardTypeContainer, 'VehicleWizard', {}, '3', 'VehicleWizardYear'],
  ['year', VehicleWizardYearContainer, 'VehicleWizardYear', { type: '3' }, '2014', 'VehicleWizardMake'],
  [
    'make',
    VehicleWizardMakeContainer,
    'VehicleWizardMake',
    { type: '3', year: '2014' },
    'Honda',
    'VehicleWizardModel',
  ],
  [
    'model',
    VehicleWizardModelContainer,
    'VehicleWizardModel',
    { type: '3', year: '2014', make: 'Honda' },
    'Civic',
    'VehicleWizardEngine',
  ],
];

it.each(steps)(
  'adds the chosen %s to the vehicle and goes on',
  (field, Step, name, vehicle, choice, next) => {
    const { getScreen } = openVehicleScreen(Step, { name, params: { vehicle } } as RouteTarget);
    press(field === 'type' ? 'Car' : choice);
    expect(getScreen()).toMatchObject({ name: next, params: { vehicle: { ...vehicle, [field]: choice } } });
  },
);

const usedEntities = { type: ['6', '3'], year: ['2004', '2017', '1999', '2014'], make: ['honda'] };

it.each<[string, ComponentType, RouteName, string[]]>([
  ['in a fixed order', VehicleWizardTypeContainer, 'VehicleWizard', ['Car', 'Motorcycle']],
  ['newest first', VehicleWizardYearContainer, 'VehicleWizardYear', ['2017', '2014', '2004']],
  ['unless there is none such', VehicleWizardMakeContainer, 'VehicleWizardMake', ['Acura', 'Honda']],
])('offers only what a search has recognised, %s', (_, Step, name, expected) => {
  const vehicle = { type: '3', year: '1999' };
  openVehicleScreen(Step, { name, params: { vehicle, usedEntities } } as RouteTarget);
  const offered = screen.getAllByText(/^(Car|Motorcycle|Heavy Truck|20..|Acura|Honda)$/);
  expect(offered.map((text) => text.props.children)).toEqual(expected);
});

describe('an only choice that a search has left', () => {
  const year = (id?: string) =>
    Routes.VehicleWizardYear({
      vehicle: { id, type: '3' },
      usedEntities: { year: ['2014'] },
      urlSelectedOilFilters: { weights: ['5w-30'], brands: [], types: [] },
    });
  const next = {
    name: 'VehicleWizardMake',
    params: { ...year().params, vehicle: { type: '3', year: '2014' } },
  };

  it('is picked after a second, whenever the screen is in front', () => {
    const { getScreen, goBack } = openVehicleScreen(VehicleWizardYearContainer, year());
    press('2014');
    expect(getScreen().name).toBe('VehicleWizardYear');
    wait(1000);
    expect(getScreen()).toEqual(next);

    goBack();
    wait(999);
    expect(getScreen().name).toBe('VehicleWizardYear');
    wait(1);
    expect(getScreen()).toEqual(next);
  });

  it('is not picked once the user has left', () => {
    const { getScreen, goBack } = openVehicleScreen(VehicleWizardYearContainer, year());
    wait(500);
    goBack();
    wait(1000);
    expect(getScreen().name).toBe('VehicleGarage');
  });

  it('is not picked for a vehicle of the garage, but for one that only has an id', () => {
    const first = openVehicleScreen(VehicleWizardYearContainer, year(accord.id));
    screen.getByRole('header', { name: 'Edit Vehicle' });
    wait(1000);
    expect(first.getScreen().name).toBe('VehicleWizardYear');
    first.unmount();

    const second = openVehicleScreen(VehicleWizardYearContainer, year('7'));
    screen.getByRole('header', { name: 'Add a Vehicle' });
    wait(1000);
    expect(second.getScreen()).toEqual(next);
  });

  it('can be a type that the shop does not list', () => {
    const { getScreen } = openVehicleScreen(
      VehicleWizardTypeContainer,
      Routes.VehicleWizard({ usedEntities: { type: ['5'] } }),
    );
    press('License Plate');
    wait(1000);
    expect(getScreen()).toMatchObject({ name: 'VehicleWizardYear', params: { vehicle: { type: '5' } } });
  });
});

it('leaves an only choice to the user that the shop has made', () => {
  jest.spyOn(APIClient.vehicle, 'getMakes').mockReturnValue(of(['Honda']));
  const vehicle = { type: '3', year: '2014' };
  const { getScreen } = openVehicleScreen(VehicleWizardMakeContainer, Routes.VehicleWizardMake({ vehicle }));
  wait(1000);
  expect(getScreen().name).toBe('VehicleWizardMake');
});

it('shows the present choice of a vehicle under edit', () => {
  openVehicleScreen(VehicleWizardMakeContainer, Routes.VehicleWizardMake({ vehicle: accord }));
  expect(screen.getByRole('button', { name: 'Honda' })).toHaveStyle({
    backgroundColor: palette.orvaneYellow,
  });
  expect(screen.getByRole('button', { name: 'Honda', selected: true })).toBeVisible();
  expect(screen.queryByRole('button', { name: 'Accord Sport' })).toBeNull();
});

it('hides motorcycles where they are of no use', () => {
  openVehicleScreen(VehicleWizardTypeContainer, Routes.VehicleWizard({ withMotorcycles: false }));
  expect(screen.getByText('Heavy Truck')).toBeVisible();
  expect(screen.queryByText('Motorcycle')).toBeNull();
});

it.each([
  ['Enter VIN', accord.id, 'VehicleScanVin', accord.id],
  ['License Plate', accord.id, 'VehicleSearchByLicensePlate', accord.id],
  ['License Plate', '7', 'VehicleSearchByLicensePlate', undefined],
])('leads to "%s" with the vehicle %s', (choice, id, name, oldVehicleId) => {
  const { getScreen } = openVehicleScreen(
    VehicleWizardTypeContainer,
    Routes.VehicleWizard({ vehicle: { id } }),
  );
  press(choice);
  expect(getScreen()).toEqual({ name, params: { oldVehicleId } });
});

it('reports that the types cannot be loaded, and still offers the searches', () => {
  jest.spyOn(APIClient.vehicle, 'getTypes').mockReturnValue(throwError(() => new Error('no answer')));
  openVehicleScreen(VehicleWizardTypeContainer, 'VehicleWizard');
  wait(300);
  expect(screen.getByText('Oops, something went wrong!')).toBeVisible();
  expect(screen.getByText('Enter VIN')).toBeVisible();
  expect(screen.queryByText('Select Vehicle Type')).toBeNull();
});

it('reports that the options of a step cannot be loaded, and shows none', () => {
  jest.spyOn(APIClient.vehicle, 'getMakes').mockReturnValue(throwError(() => new Error('no answer')));
  const vehicle = { type: '3', year: '2014' };
  openVehicleScreen(VehicleWizardMakeContainer, Routes.VehicleWizardMake({ vehicle }));
  wait(300);
  expect(screen.getByText('Oops, something went wrong!')).toBeVisible();
  expect(screen.getByText('Select Make')).toBeVisible();
});

it('asks for nothing while an earlier choice is missing', () => {
  const getMakes = jest.spyOn(APIClient.vehicle, 'getMakes');
  openVehicleScreen(VehicleWizardMakeContainer, Routes.VehicleWizardMake({ vehicle: { type: '3' } }));
  expect(screen.getByText('Select Make')).toBeVisible();
  expect(getMakes).not.toHaveBeenCalled();
});
