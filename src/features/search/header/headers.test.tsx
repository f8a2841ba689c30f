import { fakeStore, fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { SearchService } from '@/core/catalog/SearchService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { Routes } from '@/core/navigation/Routes';
import { actions as garage } from '@/core/store/garage';
import { actions as stores } from '@/core/store/stores';
import { StoreBrindlexIcon, StoreOrvIcon, StorePlusIcon } from '@/ui/icons/storeFrontIcons';
import { DarkCarCrossedCircle } from '@/ui/icons/vehicleIcons';
import { HomeTray } from '@/ui/modals/HomeTray';
import { getStoreIcon } from './getStoreIcon';
import { HomeSearch } from './HomeSearch';
import { ProductHeader } from './ProductHeader';
import { SearchCategorySuggestion } from './SearchCategorySuggestion';
import { SearchHeader } from './SearchHeader';

afterEach(() => jest.restoreAllMocks());

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const watchEvents = () => jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();

describe('SearchHeader', () => {
  it.each([
    ['Manage Vehicles', 'add a vehicle', 'VehicleWizard'],
    ['Stores', 'choose a store', 'StoreLocator'],
  ])('"%s" lets a new shopper %s', (button, label, route) => {
    const track = watchEvents();
    const { navigation } = render(<SearchHeader withVehicleButton withStoresButton />);
    press(button);
    expect(track).toHaveBeenCalledWith({ category: 'home screen', action: 'header', label });
    expect(navigation.getCurrentRoute()?.name).toBe(route);
  });

  it("opens the trays of the shopper's vehicle and store, also while searches ignore the vehicle", () => {
    const track = watchEvents();
    const store = startStore();
    const vehicle = fakeVehicle();
    store.dispatch(garage.getGarage.success({ vehicles: [vehicle], defaultVehicleId: vehicle.id }));
    store.dispatch(stores.setDefaultStoreId.success('1201'));
    SearchService.setFilterByVehicleEnabled(false);
    const setActiveTray = jest.fn();
    render(<SearchHeader withVehicleButton withStoresButton setActiveTray={setActiveTray} />, { store });
    expect(screen.UNSAFE_queryByProps({ Image: DarkCarCrossedCircle })).not.toBeNull();
    press('Manage Vehicles');
    press('Stores');
    expect(setActiveTray.mock.calls).toEqual([[HomeTray.Vehicle], [HomeTray.Store]]);
    expect(track.mock.calls.map(([{ label }]) => label)).toEqual(['select a vehicle tray', 'store tray']);
  });

  it('pictures a store by its banner', () => {
    const banners = ['ORV', 'BX Corp', 'BX IND'] as const;
    const icons = [undefined, ...banners.map((banner) => fakeStore({ banner }))].map(getStoreIcon);
    expect(icons).toEqual([StorePlusIcon, StoreOrvIcon, StoreBrindlexIcon, StoreBrindlexIcon]);
  });
});

it.each([
  ['brake pads', 'brake pads'],
  ['Search Orvane Auto Parts', undefined],
])('ProductHeader titled "%s" opens the search with %s', (title, initialPhrase) => {
  const { navigation } = render(<ProductHeader title={title} />);
  press(title);
  expect(navigation.getCurrentRoute()).toMatchObject({ name: 'Search', params: { initialPhrase } });
});

it.each([
  { name: 'ProductHeader', header: <ProductHeader title="Search Parts" /> },
  { name: 'SearchHeader', header: <SearchHeader /> },
])('$name stays under the search that it opens, also if the shopper came from one', ({ header }) => {
  const { navigation } = render(header, {
    route: 'ProductCategories',
    openedFrom: [Routes.Home(), Routes.Search({})],
  });
  const box = screen.getByRole('button', { name: 'Search Parts' });
  for (const _tap of [1, 2]) fireEvent.press(box);
  expect(navigation.getCurrentRoute()?.name).toBe('Search');
  act(() => navigation.goBack());
  expect(navigation.getCurrentRoute()?.name).toBe('ProductCategories');
});

describe('HomeSearch', () => {
  async function open(mostUsedCategorySuggestions: unknown) {
    jest.useFakeTimers();
    setFlag(LaunchDarklyFlags.ConfigureSearchMostUsedCategorySuggestions, { mostUsedCategorySuggestions });
    const rendered = render(<HomeSearch onSearchPress={jest.fn()} onBarcodeButtonPress={jest.fn()} />);
    await act(() => jest.advanceTimersByTimeAsync(100));
    return rendered;
  }

  it('has no pills when none are configured, and skips one without a name', async () => {
    await open([{ url: '/o/shop-all', image: '/all.png' }]);
    expect(screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel)).toEqual([
      'Search Parts',
      'Scan a Product Barcode',
    ]);
  });

  it('leaves its pills alone when the home screen renders', async () => {
    const { rerender } = await open([{ name: 'Wipers', url: '/o/wipers', image: '/wiper.png' }]);
    const getPill = () => screen.UNSAFE_getByType(SearchCategorySuggestion).props;
    const before = getPill();
    rerender(<HomeSearch onSearchPress={jest.fn()} onBarcodeButtonPress={jest.fn()} />);
    expect(getPill()).toBe(before);
  });

  it('stays on the screen when a pill without an address is pressed', async () => {
    const track = watchEvents();
    const { navigation } = await open([
      { name: 'Wipers', image: '/wiper.png' },
      { name: 7, image: '/7.png' },
    ]);
    expect(screen.queryByText('7')).toBeNull();
    press('Wipers');
    expect(track).toHaveBeenCalledWith(expect.objectContaining({ label: 'wipers' }));
    expect(screen.getByText('Wipers')).toBeVisible();
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
  });

  it('falls back on its own pills when the flag is malformed, and reports the one that is opened', async () => {
    const track = watchEvents();
    const select = jest.spyOn(AnalyticsService, 'trackSelectContent').mockImplementation();
    const { navigation } = await open('no list');
    press('Brake Pads & Shoes');
    await act(() => jest.advanceTimersByTimeAsync(100));
    expect(track).toHaveBeenCalledWith({
      category: 'home screen',
      action: 'top category',
      label: 'brake pads & shoes',
    });
    expect(select).toHaveBeenCalledWith({ contentType: 'top categories', itemId: 'Brake Pads & Shoes' });
    expect(navigation.getCurrentRoute()?.params).toMatchObject({
      searchPreferences: { searchCategory: { groupId: '15694' } },
    });
    act(() => navigation.goBack());
    await act(() => jest.advanceTimersByTimeAsync(100));
    expect(screen.getByText('Brake Pads & Shoes')).toBeVisible();
  });
});
