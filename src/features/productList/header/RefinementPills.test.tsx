import type { UserVehicle } from '@client/contract/vehicles/garage';
import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { vehicleFitmentKey } from '@/core/catalog/RefinementPreferencesBuilder';
import type { RefinementPreferences } from '@/core/catalog/searchPreferences';
import { reviewAverageKey } from '../refinement/facetOptions';
import {
  accord,
  brakeCategories,
  fakeOption,
  fakeRefinements,
  startWithGarage,
} from '../refinement/searchFixture';
import { RefinementPills } from './RefinementPills';

const exactFit = fakeOption(vehicleFitmentKey, 'Exact Fit');
const ace = fakeOption('brand', 'Ace');
const [three, four] = [fakeOption(reviewAverageKey, '3'), fakeOption(reviewAverageKey, '4')];
const pads = { topId: '20', subId: '30' };
const unknown = { topId: '20', subId: '99' };

function show(fields: Partial<RefinementPreferences> = {}, vehicles: UserVehicle[] = [accord]) {
  const store = startWithGarage(...vehicles);
  const handlers = {
    setRefinementPreferences: jest.fn(),
    openRefinement: jest.fn(),
    onVehicleFilterClear: jest.fn(),
  };
  const preferences = fakeRefinements({
    activeFacetFilters: [four, ace],
    promotedFacetFilters: [exactFit, three],
    categoryFilter: brakeCategories,
    activeCategoryFilters: [unknown, pads],
    ...fields,
  });
  render(<RefinementPills refinementPreferences={preferences} {...handlers} />, { store });
  return { store, ...handlers };
}

it('shows each refinement once, the lowest rating after the other facets', () => {
  show({ promotedFacetFilters: [{ ...ace, count: 7 }, three], activeFacetFilters: [four, ace] });
  expect(screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel)).toEqual([
    'Best Match',
    '2014 Accord',
    'Clear 2014 Accord Filter',
    'Clear Ace Filter',
    'Clear 3 Star Filter',
    'Clear Pads Filter',
  ]);
});

it.each([
  [[], 0],
  [[accord], 1],
])('says "No Vehicle" only when there is one to choose (%#)', (vehicles, count) => {
  show({ activeVehicleIdFilter: 'sold' }, vehicles);
  expect(screen.queryAllByText('No Vehicle')).toHaveLength(count);
});

it.each([
  ['Ace', { activeFacetFilters: [four, exactFit, three], autoCorrectResults: { fitmentFilter: false } }],
  ['3 Star', { activeFacetFilters: [ace, exactFit], promotedFacetFilters: [] }],
  ['Pads', { activeCategoryFilters: [unknown] }],
])('clears %s', (label, expected) => {
  const { setRefinementPreferences } = show();
  fireEvent.press(screen.getByLabelText(`Clear ${label} Filter`));
  expect(setRefinementPreferences.mock.calls).toMatchObject([[expected]]);
});

it('switches the vehicle filter off for the whole app', () => {
  const { store, setRefinementPreferences, onVehicleFilterClear } = show({
    activeFacetFilters: [exactFit, ace],
  });
  fireEvent.press(screen.getByLabelText('Clear 2014 Accord Filter'));
  expect(store.getState().search.filterByVehicle.enabled).toBe(false);
  expect(onVehicleFilterClear).toHaveBeenCalledTimes(1);
  expect(setRefinementPreferences.mock.calls).toMatchObject([
    [{ activeFacetFilters: [ace], activeVehicleIdFilter: undefined }],
  ]);
});
