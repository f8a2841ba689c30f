import assert from 'node:assert';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import * as searchFilters from '@/core/catalog/searchFilters';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { NavigationHistoryProvider } from '@/core/navigation/NavigationHistoryProvider';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { SearchContainer } from './SearchContainer';

const starters = { name: 'Starters', url: '/c3/starters/15663', image: '/starters.png' };

afterEach(() => jest.restoreAllMocks());

const wait = (milliseconds = 100) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const field = () => screen.getByLabelText('Search for Parts');
const press = (name: string) => fireEvent.press(screen.getAllByRole('button', { name })[0] ?? assert.fail());
const rows = () => screen.queryAllByTestId('Suggestion Text').map(({ props }) => props.children);

async function type(text: string) {
  fireEvent.changeText(field(), text);
  await wait();
}

async function open({ from = 'Home', initialPhrase = '', categories = [starters] as object[] } = {}) {
  jest.useFakeTimers();
  setFlag(LaunchDarklyFlags.ConfigureSearchMostUsedCategorySuggestions, {
    mostUsedCategorySuggestions: categories,
  });
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const requests = serveApi({
    'GET /autosuggest': async ({ params }) => {
      const { term } = params as { term: string };
      if (term === 'slow') await new Promise((resolve) => setTimeout(resolve, 1000));
      return term === 'fail' ? { status: 500 } : { data: ['brake pads', `${term} kit`] };
    },
  });
  const { navigation } = render(
    <NavigationHistoryProvider previousRouteName={from}>
      <SearchContainer />
    </NavigationHistoryProvider>,
    { route: Routes.Search({ initialPhrase }) },
  );
  await wait();
  return {
    track,
    terms: () => requests.map(({ params }) => (params as { term: string }).term),
    route: () => navigation.getCurrentRoute(),
    goBack: () => act(() => navigation.goBack()),
  };
}

it('suggests for two characters and more, and keeps the suggestions until the field is empty', async () => {
  const { terms } = await open({ initialPhrase: ' br ' });
  await type('   ');
  await type('b');
  expect(terms()).toEqual(['br']);
  expect(rows()).toEqual(['brake pads', 'br kit']);

  press('Clear search');
  expect(screen.getByText('Categories')).toBeVisible();
  expect(rows()).toEqual(['Starters']);
  expect(screen.queryByLabelText('Clear search')).toBeNull();
});

it('shows the latest answer only, and goes on after a failure', async () => {
  await open();
  await type('slow');
  await type('fast');
  await wait(2000);
  await type('fail');
  expectLogged('warn', 'Error loading search suggestions');
  expect(rows()).toEqual(['brake pads', 'fast kit']);
  await type('next');
  expect(rows()).toEqual(['brake pads', 'next kit']);
});

it('renders only the rows that a key press changes', async () => {
  await open({ initialPhrase: 'br' });
  const getLabel = jest.spyOn(searchFilters, 'constructSearchSuggestionLabel');
  await type('bra');
  expect(getLabel.mock.calls).toEqual([[{ type: 'suggestion', suggestion: 'bra kit' }]]);
});

it('searches a submitted phrase trimmed, and a blank one not at all', async () => {
  const { route, goBack, track } = await open();
  await type('  ');
  fireEvent(field(), 'submitEditing');
  expect(track).not.toHaveBeenCalled();
  expect(route()?.name).toBe('Search');

  await type(' oil ');
  fireEvent(field(), 'submitEditing');
  expect(route()).toMatchObject({ name: 'Products', params: { searchPreferences: { searchPhrase: 'oil' } } });
  goBack();
  await wait();
  expect(field()).toHaveDisplayValue('oil');
});

it('keeps what was typed while the shopper adds a vehicle', async () => {
  await open({ initialPhrase: 'br' });
  await type('brake');
  act(() => NavigationService.navigate(Routes.VehicleWizard({})));
  act(() => NavigationService.returnTo(Routes.Search({ initialPhrase: 'br' })));
  await wait();
  expect(field()).toHaveDisplayValue('brake');
});

it('remembers categories and phrases, newest first, until they are removed', async () => {
  const { route, goBack } = await open();
  press('Choose Starters');
  await wait();
  expect(route()?.params).toMatchObject({ searchPreferences: { searchCategory: { groupId: '15663' } } });
  goBack();
  await type('br');
  press('Choose brake pads');
  goBack();
  await type('');
  expect(rows()).toEqual(['brake pads', 'Starters']);

  press('Choose Starters');
  expect(route()?.name).toBe('Search');
  expect(field()).toHaveDisplayValue('Starters');
  await type('');
  press('Remove from search history');
  expect(rows()).toEqual(['Starters']);
  press('Clear All');
  expect(screen.getByText('Categories')).toBeVisible();
});

it('shows no categories when the flag is malformed', async () => {
  await open({ categories: [starters, { name: 'No image', url: '/' }] });
  expect(rows()).toEqual([]);
  expect(screen.queryByLabelText('Loading Indicator')).toBeNull();
});

it.each([
  ['Home', 'home screen', ['search card - category', 'search card - autosuggest', 'search card - search']],
  ['Products', 'product list screen', ['search - category', 'search - autosuggest', 'search']],
  ['ProductDetails', undefined, []],
])(
  'reports searches that began on %s under %s, and the scan button always',
  async (from, category, actions) => {
    const { track, goBack } = await open({ from });
    press('Choose Starters');
    await wait();
    goBack();
    press('Choose Starters');
    await type(' oil');
    fireEvent(field(), 'submitEditing');
    goBack();
    await wait();
    press('Scan a Product Barcode');

    const labels = ['Starters', 'Starters', ' oil'];
    expect(track.mock.calls).toEqual([
      ...actions.map((action, index) => [{ category, action, label: labels[index] }, from]),
      [{ category: 'search screen', action: 'scan a product', label: 'open camera' }, from],
    ]);
  },
);
