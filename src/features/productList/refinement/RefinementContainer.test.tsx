import '@test/log';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { vehicleFitmentKey } from '@/core/catalog/RefinementPreferencesBuilder';
import type { RefinementPreferences } from '@/core/catalog/searchPreferences';
import { Routes } from '@/core/navigation/Routes';
import { GarageService } from '@/core/thunks/GarageService';
import { reviewAverageKey } from './facetOptions';
import { RefinementContainer } from './RefinementContainer';
import {
  accord,
  brakeCategories,
  camry,
  fakeFacet,
  fakeOption,
  fakeRefinements,
  startWithGarage,
} from './searchFixture';

const searchPreferences = { searchPhrase: 'Pads' };
const exactFit = fakeOption(vehicleFitmentKey, 'Exact Fit');
const stars = (...counts: number[]) => counts.map((count) => fakeOption(reviewAverageKey, `${count}`));
const facetFilters = [
  fakeFacet(vehicleFitmentKey, 'Fitment', ['Exact Fit'], 1),
  fakeFacet('brand', 'Brand', ['Zed', 'ace', 'Bolt'], 2),
  fakeFacet('empty', 'Colour', [], 3),
  fakeFacet(reviewAverageKey, 'Rating', ['1', '2', '3', '4', '5'], 4),
];

function open(
  fields: Partial<RefinementPreferences> = {},
  vehicles: UserVehicle[] = [accord, camry],
  withCallback = true,
) {
  const store = startWithGarage(...vehicles);
  const onFinish = jest.fn<void, [RefinementPreferences]>();
  const refinementPreferences = fakeRefinements({ facetFilters, categoryFilter: brakeCategories, ...fields });
  const params = { searchPreferences, refinementPreferences };
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear().mockImplementation();
  const view = render(<RefinementContainer />, {
    store,
    route: Routes.Refinement({ ...params, onFinish: withCallback ? onFinish : undefined }),
    openedFrom: [Routes.Products({ ...params, useNativeBack: true })],
  });
  const events = () => track.mock.calls.map(([{ action, label }]) => `${action}: ${label}`);
  return { ...view, onFinish, events };
}

const press = (...labels: (string | RegExp)[]) => {
  for (const label of labels) fireEvent.press(screen.getByLabelText(label));
};
const submit = () => press('View Results Button');
const labelsOf = (role: string, name?: RegExp) =>
  screen.getAllByRole(role, { name }).map(({ props }) => props.accessibilityLabel);

it('places the facets around the categories, sorts the brands and leaves out an empty facet', () => {
  open();
  expect(labelsOf('button', /^(Selected Vehicle.*|Fitment|Categories|Brand|Colour)$/)).toEqual([
    'Selected Vehicle 2014 Accord',
    'Fitment',
    'Categories',
    'Brand',
  ]);
  press('Brand');
  expect(labelsOf('checkbox', /^Brand/)).toEqual(['Brand ace', 'Brand Bolt', 'Brand Zed']);
});

it('holds the rows of a garage only while its section is open', () => {
  open();
  const row = () => screen.queryByLabelText('2015 Camry', { includeHiddenElements: true });
  expect(row()).toBeNull();
  press('Selected Vehicle 2014 Accord');
  expect(row()).not.toBeNull();
});

it('offers neither vehicles nor fitment with an empty garage', () => {
  open({}, []);
  expect(screen.queryByText(/Selected Vehicle|Fitment/)).toBeNull();
});

it('returns to the list with the choices, and keeps its way back', () => {
  const { navigation, events } = open({ promotedFacetFilters: [exactFit] }, [accord], false);
  press('Brand', 'Brand Zed', 'Brand Bolt', 'Brand ace', 'Brand Bolt');
  expect(screen.getByText('Zed, ace')).toBeOnTheScreen();
  press('Categories', 'Brakes (3) Toggle', 'Category Pads');
  submit();
  expect(navigation.getCurrentRoute()).toMatchObject({
    name: 'Products',
    params: {
      searchPreferences,
      useNativeBack: true,
      refinementPreferences: {
        activeFacetFilters: [exactFit, { value: 'Zed' }, { value: 'ace' }],
        promotedFacetFilters: [],
        activeCategoryFilters: [{ topId: '20', subId: '30', value: '20|Brakes>30|Pads' }],
        autoCorrectResults: { fitmentFilter: true },
      },
    },
  });
  expect(events()).toEqual([
    'brand: zed',
    'brand: bolt',
    'brand: ace',
    'categories: 20|Brakes>30|Pads',
    'view results: click',
  ]);
});

it('keeps a category that the results no longer offer', () => {
  const wipers = { topId: '20', subId: '40', value: '20|Brakes>40|Wipers' };
  const { onFinish } = open({ activeCategoryFilters: [wipers] });
  submit();
  expect(onFinish.mock.calls[0]?.[0].activeCategoryFilters).toEqual([wipers]);
});

it.each([
  [stars(4, 5), 'Set 2 stars and up rating', stars(4, 5, 2, 3), 'ratings: 2 stars'],
  [stars(3, 4, 5), 'Set 5 stars rating', stars(5), 'ratings: 5 stars'],
  [stars(4, 5), 'Set 0 stars and up rating', [], 'ratings: 0 stars'],
])('a star selects its value and the higher ones (%#)', (activeFacetFilters, star, expected, event) => {
  const { onFinish, events } = open({ activeFacetFilters });
  press(star);
  submit();
  expect(onFinish.mock.calls[0]?.[0].activeFacetFilters).toEqual(expected);
  expect(events()).toContain(event);
});

it('resets everything, but applies it only with "View Results"', () => {
  const { onFinish } = open({
    activeFacetFilters: [fakeOption('brand', 'Zed')],
    promotedFacetFilters: [exactFit],
    activeCategoryFilters: [{ topId: '20', subId: '30' }],
    activeVehicleIdFilter: camry.id,
    productSortingCriteria: { label: 'Top Rated', key: 'TOP_RATED' },
  });
  press('Reset Refinement');
  expect(onFinish).not.toHaveBeenCalled();
  submit();
  expect(onFinish.mock.calls).toMatchObject([
    [
      {
        activeFacetFilters: [],
        activeCategoryFilters: [],
        activeVehicleIdFilter: accord.id,
        productSortingCriteria: { key: 'BEST_MATCH' },
        autoCorrectResults: { fitmentFilter: false },
      },
    ],
  ]);
});

it('drops the fitment filter with its vehicle, but lets the server add it for one that the phrase names', () => {
  const { onFinish } = open({ promotedFacetFilters: [exactFit], activeVehicleIdFilter: 'sold' }, []);
  submit();
  expect(onFinish.mock.calls).toMatchObject([
    [
      {
        activeFacetFilters: [],
        promotedFacetFilters: [],
        activeVehicleIdFilter: undefined,
        autoCorrectResults: { fitmentFilter: true },
      },
    ],
  ]);
});

it('keeps the fitment filter of a vehicle that only the phrase names', () => {
  const { onFinish } = open({ activeFacetFilters: [exactFit], activeVehicleIdFilter: undefined });
  submit();
  expect(onFinish.mock.calls).toMatchObject([[{ activeFacetFilters: [exactFit] }]]);
});

it('drops the fitment filter when the vehicle is switched off, and falls back on the default vehicle', () => {
  const track = jest.spyOn(AnalyticsService, 'trackCustomEvent').mockImplementation();
  const { onFinish } = open({ activeFacetFilters: [exactFit], activeVehicleIdFilter: 'sold' });
  press('Selected Vehicle Select Vehicle Used For Search');
  fireEvent.press(screen.getByLabelText('Filter by Vehicle'));
  expect(screen.getByText('Search Without Vehicle')).toBeOnTheScreen();
  expect(screen.getByLabelText('Add a Vehicle')).toBeDisabled();
  expect(track).toHaveBeenLastCalledWith({
    eventName: 'toggle_click',
    eventParams: {
      site_module: 'filter by vehicle module',
      event_action: 'toggle vehicle filter off',
      page_detail: 'via search plp - pads',
    },
  });
  fireEvent.press(screen.getByLabelText('Filter by Vehicle'));
  submit();
  expect(onFinish.mock.calls).toMatchObject([[{ activeFacetFilters: [], activeVehicleIdFilter: accord.id }]]);
});

it.each([
  { answer: 'Not Now', status: 200, event: ['no'], defaultId: accord.id, toast: undefined },
  { answer: 'YES!', status: 200, event: ['yes'], defaultId: camry.id, toast: 'Default vehicle updated.' },
  { answer: 'YES!', status: 400, event: [], defaultId: accord.id, toast: /We could not set default vehicle/ },
])(
  'searches for another vehicle after "$answer" ($status)',
  async ({ answer, status, event, defaultId, toast }) => {
    const refusal = { name: ErrorNames.BAD_REQUEST, message: 'Refused' };
    const data = status === 400 ? refusal : { defaultVehicleId: camry.id };
    serveApi({
      'PUT /user/defaultVehicleId': { status, data },
    });
    const announced = jest.fn();
    const subscription = GarageService.defaultVehicleId$.subscribe(announced);
    const { onFinish, events, store } = open();
    press(/^Selected Vehicle/, '2015 Camry');
    submit();
    expect(onFinish).not.toHaveBeenCalled();
    fireEvent.press(screen.getByText(answer));
    expect(screen.queryAllByRole('button', { name: 'YES!', busy: true })).toHaveLength(
      answer === 'YES!' ? 1 : 0,
    );
    await waitFor(() => expect(onFinish.mock.calls).toMatchObject([[{ activeVehicleIdFilter: camry.id }]]));
    expect(events().slice(1)).toEqual(event.map((word) => `${word}: change default vehicle pop up`));
    expect(store.getState().garage.defaultVehicleId).toBe(defaultId);
    if (toast) expect(screen.getByText(toast)).toBeOnTheScreen();
    expect(announced).not.toHaveBeenCalled();
    subscription.unsubscribe();
  },
);
