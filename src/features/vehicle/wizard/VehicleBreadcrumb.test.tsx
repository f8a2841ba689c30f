import { fireEvent, screen } from '@testing-library/react-native';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { VehicleBreadcrumb } from './VehicleBreadcrumb';
import { accord, openVehicleScreen } from './vehicleFlowFixture';

const urlSelectedOilFilters = { weights: ['5w-30'], brands: [], types: [] };
const openedFrom: RouteTarget[] = [
  Routes.VehicleWizard({ usedEntities: { type: ['3'] }, urlSelectedOilFilters, withMotorcycles: false }),
  Routes.VehicleWizardYear({
    usedEntities: { year: ['2014'] },
    urlSelectedOilFilters,
    vehicle: { type: '3' },
  }),
];
const openCrumbs = (props: Parameters<typeof VehicleBreadcrumb>[0]) =>
  openVehicleScreen(() => <VehicleBreadcrumb {...props} />, Routes.VehicleWizardEngine({}), openedFrom);
const chosen = { id: '1', type: '3', year: '2014', make: 'Honda', model: 'Accord Sport' };

it.each([
  ['Car', 'VehicleWizard', { id: '1' }, { urlSelectedOilFilters, withMotorcycles: false }],
  ['2014', 'VehicleWizardYear', { id: '1', type: '3' }, { urlSelectedOilFilters }],
  ['Honda', 'VehicleWizardMake', { id: '1', type: '3', year: '2014' }, {}],
  ['Accord Sport', 'VehicleWizardModel', { id: '1', type: '3', year: '2014', make: 'Honda' }, {}],
])('leads by "%s" back to its step, which forgets what came after it', (crumb, name, vehicle, kept) => {
  const { getScreen } = openCrumbs(chosen);
  fireEvent.press(screen.getByRole('button', { name: crumb }));
  expect(getScreen()).toEqual({ name, params: { ...kept, vehicle } });
});

it.each([
  ['3', 'Car'],
  ['6', 'Motorcycle'],
  ['9', 'Car'],
])('shows no empty choices, and calls the type %s %s', (type, label) => {
  openCrumbs({ type, year: '2014', make: '' });
  const crumbs = screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel);
  expect(crumbs).toEqual([label, '2014']);
});

it('takes no taps while it is disabled', () => {
  const { getScreen } = openCrumbs({ ...accord, disableBreadcrumb: true });
  fireEvent.press(screen.getByRole('button', { name: 'Honda' }));
  expect(getScreen().name).toBe('VehicleWizardEngine');
});
