import { BadRequestError, NotFoundError } from '@client/contract/errors/typedErrors';
import { expectLogged } from '@test/log';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { accord, openVehicleScreen, wait } from '../wizard/vehicleFlowFixture';
import { VehicleSearchByLicensePlate, VehicleSearchByVin } from './VehicleSearch';
import { VehicleSearchResult } from './VehicleSearchResult';

const civic = { ...accord, id: '2', model: 'Civic LX', specLink: 'https://specs.example/2' };
const fit = { ...accord, id: '3', model: 'Fit EX', specLink: 'https://specs.example/3' };
const vin = '1HGCR2F84EA012344';

const findByVin = jest.spyOn(APIClient.vehicle, 'getVehiclesByVIN');
const findByPlate = jest.spyOn(APIClient.vehicle, 'getVehiclesByLicensePlate');
const addVehicle = jest.spyOn(APIClient.garage, 'addVehicle');
const replaceVehicle = jest.spyOn(APIClient.garage, 'replaceVehicle');

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  addVehicle.mockReturnValue(of({ vehicleId: civic.id }));
  replaceVehicle.mockReturnValue(of(civic.id));
  jest.spyOn(APIClient.vehicle, 'getById').mockReturnValue(of(civic));
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const settle = () => {
  wait(1000);
  wait(1000);
};
const openVinSearch = (params: { vin?: string; oldVehicleId?: string } = { vin }) =>
  openVehicleScreen(VehicleSearchByVin, Routes.VehicleSearchByVin(params), [
    'Search',
    'VehicleWizard',
    'VehicleScanVin',
  ]);

it.each([
  ['adds', undefined, 'Added', addVehicle, { vehicleId: '2', specLink: civic.specLink }],
  [
    'replaces the edited vehicle by',
    '1',
    'Updated',
    replaceVehicle,
    { oldVehicleId: '1', oldDefaultVehicleId: '1', vehicleId: '2', specLink: civic.specLink },
  ],
])('%s the only vehicle found, and leaves the whole search', (_, oldVehicleId, outcome, save, request) => {
  findByVin.mockReturnValue(of({ vehicles: [civic] }));
  const { getScreen, getOpenScreens } = openVinSearch({ vin, oldVehicleId });
  press('Search');
  expect(findByVin.mock.calls).toEqual([[vin]]);
  expect(save.mock.calls).toEqual([[request]]);
  settle();
  expect(screen.getByText(`2014 Civic LX ${outcome}`)).toBeVisible();
  expect(getScreen().name).toBe('VehicleSearchByVin');
  press('Okay');
  settle();
  expect(getOpenScreens()).toEqual(['Home', 'Search']);
  expect(getScreen().params).toEqual({ vehicleId: '2' });
});

it.each<[string, Observable<{ vehicles: (typeof civic)[] }>, (typeof civic)[]]>([
  ['several vehicles', of({ vehicles: [civic, fit] }), [civic, fit]],
  ['none', of({ vehicles: [] }), []],
  ['a refusal, which means none', throwError(() => new NotFoundError()), []],
])('leads on with %s', (_, result$, vehicles) => {
  findByPlate.mockReturnValue(result$);
  const { getScreen } = openVehicleScreen(VehicleSearchByLicensePlate, 'VehicleSearchByLicensePlate');
  expect(screen.getByText('State is required')).toBeVisible();
  expect(screen.getByRole('button', { name: 'Search' })).toBeDisabled();

  fireEvent.press(screen.getByRole('combobox', { name: 'State' }));
  fireEvent.press(screen.getByText('New York'));
  fireEvent.changeText(screen.getByPlaceholderText('Enter License Plate'), 'ABC-1234');
  press('Search');
  expect(findByPlate.mock.calls).toEqual([['ABC-1234', 'NY']]);
  const searchParams = {
    type: 'License Plate',
    state: 'New York',
    stateAbbreviation: 'NY',
    licensePlateNumber: 'ABC-1234',
  };
  expect(getScreen()).toEqual({ name: 'VehicleSearchResult', params: { searchParams, vehicles } });
});

it('leaves a screen alone that has covered it meanwhile', () => {
  const response = new Subject<{ vehicles: (typeof civic)[] }>();
  findByVin.mockReturnValue(response);
  const { getScreen } = openVinSearch();
  press('Search');
  act(() => NavigationService.push(Routes.Search({})));
  act(() => response.next({ vehicles: [civic, fit] }));
  expect(getScreen().name).toBe('Search');
});

it.each([
  ['The entered VIN is invalid. Please review it and try again.', new BadRequestError()],
  ['Error searching for a vehicle. Please try again.', new Error('no answer')],
])('keeps what was entered when the search fails: "%s"', (message, error) => {
  const response = new Subject<never>();
  findByVin.mockReturnValue(response);
  openVinSearch();
  press('Search');
  expect(screen.getByRole('button', { name: 'Search' })).toBeDisabled();

  act(() => response.error(error));
  wait(300);
  expect(screen.getByText(`Oops, something went wrong! ${message}`)).toBeVisible();
  expectLogged('error', 'Error searching for a vehicle', { error: error });
  expect(screen.getByDisplayValue(vin)).toBeVisible();
  expect(screen.getByRole('button', { name: 'Search' })).toBeEnabled();
});

it.each([
  ['123456789', '123456789', 'Please provide a valid VIN.'],
  ['1HGCR2F84E-A01', '1HGCR2F84E-A01', 'No special characters allowed.'],
  ['1HGCR2F84EA0123441234', '1HGCR2F84EA01234412', undefined],
  // Copied from a letter.
  [' 1HGCR2F8 4EA012344 ', '1HGCR2F84EA012344', undefined],
])('takes the VIN %s as %s', (typed, kept, message) => {
  openVinSearch({});
  const input = screen.getByPlaceholderText('Enter VIN');
  fireEvent.changeText(input, typed);
  fireEvent(input, 'blur');
  expect(input).toHaveDisplayValue(kept);
  if (message) expect(screen.getByText(message)).toBeVisible();
  expect(screen.getByRole('button', { name: 'Search' }).props.accessibilityState.disabled).toBe(!!message);
});

describe('the result', () => {
  const open = (vehicles: (typeof civic)[], oldVehicleId?: string, openedFrom?: RouteTarget[]) =>
    openVehicleScreen(
      VehicleSearchResult,
      Routes.VehicleSearchResult({ searchParams: { type: 'VIN', vin }, vehicles, oldVehicleId }),
      openedFrom,
    );

  it('saves the vehicle that the user picks, also at the second try', () => {
    addVehicle.mockReturnValueOnce(throwError(() => new Error('no answer')));
    const { getScreen } = open([civic, fit]);
    fireEvent.press(screen.getByText('2014 Honda Fit EX'));
    settle();
    expect(
      screen.getByText('Oops, something went wrong! Error adding the vehicle. Please try again.'),
    ).toBeVisible();
    fireEvent.press(screen.getByText('2014 Honda Civic LX'));
    expect(addVehicle.mock.calls.map(([{ vehicleId }]) => vehicleId)).toEqual(['3', '2']);
    settle();
    press('Okay');
    settle();
    expect(getScreen()).toEqual({ name: 'VehicleGarage', params: { vehicleId: '2' } });
  });

  it('reports that there is none, and starts over with the same edit, for the same builder', () => {
    const builder = {
      withMotorcycles: false,
      urlSelectedOilFilters: { weights: ['5w30'], brands: [], types: [] },
    };
    const wizard = Routes.VehicleWizard({ ...builder, vehicle: accord, usedEntities: { type: ['3'] } });
    const { getScreen } = open([], accord.id, ['VehicleGarage', wizard]);
    expect(screen.getByText(vin)).toBeVisible();
    press('Try Again');
    expect(getScreen()).toEqual({
      name: 'VehicleWizard',
      params: { ...builder, vehicle: { id: accord.id } },
    });
  });
});
