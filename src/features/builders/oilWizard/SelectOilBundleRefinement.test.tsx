import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { SelectOilBundleRefinement } from './SelectOilBundleRefinement';

type Params = Omit<RouteParams['OilBundleBuilderSelectRefinement'], 'vehicleId'>;

const offered = {
  viscosities: ['10W30', '5W30', 'Other', '0W20', '5W20'],
  brands: [{ brandName: 'Osterby', brandRegex: 'osterby', brandImage: '' }],
  types: [{ typeName: 'Blend', typeRegex: 'blend' }],
};
const none = { weights: [], brands: [], types: [] };
const weight = (id: string) => ({ id, key: id, value: id });
const routeWith = (params?: Params) => Routes.OilBundleBuilderSelectRefinement({ vehicleId: '1', ...params });

function open(params?: Params, optionsResponse: Parameters<typeof serveApi>[0][string] = { data: offered }) {
  const requests = serveApi({ 'GET /bundles/oil/refinement': optionsResponse });
  const openedFrom = [Routes.OilBundleBuilderSelectVehicle({ vehicleId: '1' })];
  return { requests, ...render(<SelectOilBundleRefinement />, { route: routeWith(params), openedFrom }) };
}

const boxes = (state = {}) =>
  screen.queryAllByRole('checkbox', state).map(({ props }) => props.accessibilityLabel.split(' ').at(-1));
const tap = (label: string) => fireEvent.press(screen.getByLabelText(label));

test('one to three weights and any brands and types lead to the oils', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent');
  const { navigation } = open();
  await screen.findByText('Select Oil Weights');
  expect(boxes()).toEqual(['Other', '0W20', '5W20', '5W30', '10W30', 'Osterby', 'Blend']);
  tap('Oil Types Blend');
  tap('Oil Brands Osterby');
  expect(screen.getByLabelText('View Results Button')).toBeDisabled();

  for (const name of ['5W30', '0W20', '5W20']) tap(`Oil Weights ${name}`);
  expect(boxes({ disabled: true })).toEqual(['Other', '10W30']);
  tap('Oil Weights 5W20');
  expect(boxes({ disabled: true })).toEqual([]);

  tap('View Results Button');
  expect(track).toHaveBeenLastCalledWith({
    category: 'Oil Bundle Builder',
    action: 'Refine',
    label: 'Osterby,Blend',
  });
  expect(navigation.getCurrentRoute()).toMatchObject(
    Routes.OilBundleBuilderSelectOilBundle({
      vehicleId: '1',
      selectedFilters: {
        weights: [weight('5W30'), weight('0W20')],
        brands: [{ value: 'Osterby', id: 'osterby', key: 'osterby' }],
        types: [{ value: 'Blend', id: 'blend', key: 'blend' }],
      },
    }),
  );
});

test.each<[string, Params['selectedFilters'], string[]]>([
  ["the link's values that are offered", undefined, ['5W30', 'Osterby']],
  ["the link's values when the earlier choice is empty", none, ['5W30', 'Osterby']],
  ['an earlier choice', { ...none, weights: [weight('0W20')] }, ['0W20']],
])('starts from %s, until reset', async (_, selectedFilters, checked) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent');
  open({ selectedFilters, urlSelectedFilters: { weights: ['5w30', '1w1'], brands: ['osterby'], types: [] } });
  await screen.findByText('Oil Weights');
  expect(boxes({ checked: true })).toEqual(checked);
  tap('Reset Refinement');
  expect(boxes({ checked: true })).toEqual([]);
  expect(track).toHaveBeenCalledWith({
    category: 'Oil Bundle Builder',
    action: 'filter results by',
    label: 'reset',
  });
});

test('a return starts from its params, and the reload keeps what was ticked meanwhile', async () => {
  let response: object = offered;
  open({}, () => ({ data: response }));
  await screen.findByText('Oil Weights');
  tap('Oil Weights 5W30');
  tap('Oil Options Step');
  expect(boxes({ checked: true })).toEqual(['5W30']);
  tap('View Results Button');

  response = { ...offered, types: [] };
  act(() => NavigationService.navigate(routeWith()));
  expect(boxes({ checked: true })).toEqual([]);
  tap('Oil Weights 0W20');
  await waitFor(() => expect(screen.queryByText('Oil Types')).not.toBeOnTheScreen());
  expect(boxes({ checked: true })).toEqual(['0W20']);
});

test('a failed reload keeps the options, and what was ticked', async () => {
  const respond = jest.fn().mockReturnValueOnce({ data: offered }).mockReturnValue({ status: 500 });
  const { requests } = open({}, respond);
  await screen.findByText('Oil Weights');
  tap('Oil Weights 5W30');
  await act(async () => networkIsBack$.next());
  expect(requests).toHaveLength(2);
  expect(boxes({ checked: true })).toEqual(['5W30']);
});

test('options that fail to load lead back to the vehicles', async () => {
  const { navigation } = open({}, { status: 500 });
  await screen.findByText(/There was an error loading the refinement options\. Please try again\./);
  expect(navigation.getRootState()?.routes).toMatchObject([{ name: 'OilBundleBuilderSelectVehicle' }]);
  expect(navigation.getCurrentRoute()?.params).toBeUndefined();
});

test.each(['View All Oil Options for Your Vehicle', 'Close Warning'])(
  'without weights, "%s" leads to all motor oils for the vehicle',
  async (name) => {
    const { navigation } = open({}, { data: { ...offered, viscosities: undefined } });
    fireEvent.press(await screen.findByRole('button', { name }));
    await waitFor(() =>
      expect(navigation.getCurrentRoute()).toMatchObject({
        name: 'Products',
        params: {
          searchPreferences: { searchPhrase: 'Motor Oils' },
          refinementPreferences: { activeVehicleIdFilter: '1' },
        },
      }),
    );
    act(() => navigation.goBack());
    await screen.findByRole('button', { name });
  },
);
