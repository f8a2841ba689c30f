import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { EMPTY } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { Routes } from '@/core/navigation/Routes';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import { ProductCategories } from './ProductCategories';

const category = (name: string, categories?: object[]) => ({
  id: name,
  groupId: `g-${name}`,
  name,
  categories,
});
const tree = [
  category('Brakes', [category('Fluid'), category('Discs', [category('Rotors')])]),
  category('Empty', []),
];

afterEach(() => jest.restoreAllMocks());

const wait = () => act(() => jest.advanceTimersByTimeAsync(1000));

async function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }));
  await wait();
}

async function open(response: { data?: unknown; status?: number }) {
  jest.useFakeTimers();
  serveApi({ 'GET /hamburgerMenuCategories': response });
  const trackView = jest.spyOn(RecommendationService, 'trackEvent').mockReturnValue(EMPTY);
  const { navigation } = render(<ProductCategories />, {
    route: 'ProductCategories',
    // "Shop All" of a list without results leads here too.
    openedFrom: ['Home', Routes.Products({} as never)],
  });
  await wait();
  await wait();
  return { navigation, trackView };
}

it('hides empty groups, and closes inner groups with the outer one', async () => {
  await open({ data: tree });
  expect(screen.queryByText('Empty')).toBeNull();
  await press('Brakes');
  await press('Discs');
  expect(screen.getByText('Rotors')).toBeVisible();
  await press('Brakes');
  await press('Brakes');
  expect(screen.getByText('Discs')).toBeVisible();
  expect(screen.queryByText('Rotors')).toBeNull();
});

it("opens a leaf's products, and is as it was on the return", async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const { navigation, trackView } = await open({ data: tree });
  await press('Brakes');
  const leaf = screen.getByRole('button', { name: 'Fluid' });
  // A double tap.
  fireEvent.press(leaf);
  fireEvent.press(leaf);
  await wait();
  expect(track).toHaveBeenCalledWith({
    category: 'shop screen',
    action: 'category list menu',
    label: 'Fluid',
  });
  expect(navigation.getCurrentRoute()).toMatchObject({
    name: 'Products',
    params: {
      searchPreferences: { searchCategory: { name: 'Fluid', groupId: 'g-Fluid' } },
      useNativeBack: true,
    },
  });
  act(() => navigation.goBack());
  expect(screen.getByText('Fluid')).toBeVisible();
  expect(trackView.mock.calls).toEqual([[{ screen: 'APPCATEGORY' }], [{ screen: 'APPCATEGORY' }]]);
});

it('has an empty body, without a message, when the categories fail to load, and a usable header', async () => {
  const { navigation } = await open({ status: 500 });
  expectLogged('error', 'Error loading the product categories');
  expect(screen.queryByText(/went wrong|Try Again/)).toBeNull();
  await press('Scan a Product Barcode');
  expect(navigation.getCurrentRoute()?.name).toBe('ProductBarcodeScanner');
});
