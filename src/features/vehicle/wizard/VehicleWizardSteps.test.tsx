import { fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { of, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { Routes } from '@/core/navigation/Routes';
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
  jest.useFakeTimers();
  jest.spyOn(APIClient.vehicle, 'getTypes').mockReturnValue(of(types));
  jest.spyOn(APIClient.vehicle, 'getYears').mockReturnValue(of(['2017', '2015', '2014', '2004']));
  jest.spyOn(APIClient.vehicle, 'getMakes').mockReturnValue(of(['Acura', 'Honda']));
  jest.spyOn(APIClient.vehicle, 'getModels').mockReturnValue(of(['Accord Sport', 'Civic']));
});

const labels = () => screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

const car = { type: '3' };
const steps: [string, ReactElement, Parameters<typeof openVehicleScreen>[1], string, string, object][] = [
  ['type', <VehicleWizardTypeContainer />, 'VehicleWizard', 'Car', 'VehicleWizardYear', car],
  [
    'year',
    <VehicleWizardYearContainer />,
    Routes.VehicleWizardYear({ vehicle: car }),
    '2014',
    'VehicleWizardMake',
    { ...car, year: '2014' },
  ],
  [
    'make',
    <VehicleWizardMakeContainer />,
    Routes.VehicleWizardMake({ vehicle: { ...car, year: '2014' } }),
    'Honda',
    'VehicleWizardModel',
    { ...car, year: '2014', make: 'Honda' },
  ],
  [
    'model',
    <VehicleWizardModelContainer />,
    Routes.VehicleWizardModel({ vehicle: { ...car, year: '2014', make: 'Honda' } }),
    'Civic',
    'VehicleWizardEngine',
    { ...car, year: '2014', make: 'Honda', model: 'Civic' },
  ],
];

it.each(steps)('adds the chosen %s to the vehicle and goes on', (_, step, route, choice, next, vehicle) => {
  const { getScreen } = openVehicleScreen(step, route);
  press(choice);
  expect(getScreen()).toMatchObject({ name: next, params: { vehicle } });
});
