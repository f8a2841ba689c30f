import { fakeProduct, fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { Routes } from '@/core/navigation/Routes';
import { CartService } from '@/core/thunks/CartService';
import { BatteryRecommenderResults } from './BatteryRecommenderResults';
import { type BatteryRecommendationProduct, BatteryRecommenderService } from './BatteryRecommenderService';

const vehicle = fakeVehicle({ id: '42' });
const battery = (id: string, reasonCodes?: string[]) => ({
  product: fakeProduct({ id, productName: `Battery ${id}`, storePickable: false, shippable: true }),
  reasonCodes,
});
const pricedAt = (unitPrice: number) =>
  jest
    .spyOn(APIClient.productPricing, 'getPricesForProducts')
    .mockImplementation((products) =>
      of({ prices: products.map(({ id }) => ({ id, unitPrice, regularRetail: unitPrice })) }),
    );

function open(entries$: Observable<BatteryRecommendationProduct[]>) {
  pricedAt(149.99);
  jest.spyOn(APIClient.store, 'getDefaultStoreId').mockReturnValue(of(undefined));
  jest.spyOn(BatteryRecommenderService, 'loadBatteryRecommendationProducts').mockReturnValue(entries$);
  const questionnaireResponse = BatteryRecommenderService.getDefaultQuestionnaireResponse();
  return render(<BatteryRecommenderResults />, {
    route: Routes.BatteryRecommenderResults({ vehicle, questionnaireResponse }),
    openedFrom: ['Home', Routes.BatteryRecommenderSelectVehicle({ vehicleId: vehicle.id })],
  }).navigation;
}
const card = (number: number) =>
  within(screen.getByLabelText(new RegExp(`^Battery Recommendation ${number}`)));

afterEach(() => jest.restoreAllMocks());

test('shows the first two batteries, the top one marked, each with the reasons that it has', async () => {
  open(of([battery('A'), battery('B', ['Cranks hard', 'Lasts long']), battery('C')]));
  await screen.findByText('2 recommendations for your');
  expect(screen.getByText('2014 Honda Accord')).toBeOnTheScreen();
  expect(screen.queryByText(/Battery C/)).not.toBeOnTheScreen();
  expect(card(1).getByText('Your Top Recommendation')).toBeOnTheScreen();
  expect(card(1).queryByText('Why this battery is right for you')).not.toBeOnTheScreen();
  expect(card(2).queryByText('Your Top Recommendation')).not.toBeOnTheScreen();
  expect(card(2).getAllByText(/^(Why this|Cranks|Lasts)/)).toHaveLength(3);
});

test('a single battery is counted in the singular, and gets its new price in place', async () => {
  open(of([battery('A')]));
  await screen.findByText('1 recommendation for your');
  expect(screen.getByLabelText(/149\.99/)).toBeOnTheScreen();
  pricedAt(159.99);
  act(announcePriceChange);
  await screen.findByLabelText(/159\.99/);
  expect(BatteryRecommenderService.loadBatteryRecommendationProducts).toHaveBeenCalledTimes(1);
});

test('reports the shown batteries with their prices, and the one that is opened', async () => {
  const trackList = jest.spyOn(AnalyticsService, 'trackViewItemList').mockReturnValue();
  const trackSelection = jest.spyOn(AnalyticsService, 'trackSelectItem').mockReturnValue();
  const list = { listName: 'battery recommender', listId: 'battery recommender results' };
  const item = (productId: string) => ({ productId, productPrice: 149.99 });
  open(of([battery('A'), battery('B'), battery('C')]));
  await waitFor(() => expect(trackList).toHaveBeenCalled());
  fireEvent.press(card(2).getByText(/Battery B/));
  expect(trackList.mock.calls).toMatchObject([[{ ...list, listItems: [item('A'), item('B')] }]]);
  expect(trackSelection.mock.calls).toMatchObject([[{ ...list, ...item('B') }]]);
});

test('a late response does not open the cart above another screen', async () => {
  const addition$ = new Subject<{ orderId: string }>();
  jest.spyOn(CartService, 'addItemToCart').mockReturnValue(addition$);
  const navigation = open(of([battery('A')]));
  fireEvent.press(await screen.findByRole('button', { name: 'Add to Cart' }));
  act(() => navigation.navigate('Search'));
  act(() => addition$.next({ orderId: '1' }));
  expect(navigation.getCurrentRoute()?.name).toBe('Search');
});

test('only a successful add is reported and opens the cart', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  const add = jest
    .spyOn(CartService, 'addItemToCart')
    .mockReturnValueOnce(throwError(() => new Error('offline')))
    .mockReturnValue(of({ orderId: '1' }));
  const navigation = open(of([battery('A'), battery('B')]));
  await screen.findByText('View All Batteries');

  fireEvent.press(card(1).getByRole('button', { name: 'Add to Cart' }));
  fireEvent.press(await screen.findByRole('button', { name: 'Close Warning' }));
  expect(navigation.getCurrentRoute()?.name).toBe('BatteryRecommenderResults');

  fireEvent.press(card(2).getByRole('button', { name: 'Add to Cart' }));
  expect(add).toHaveBeenLastCalledWith({
    addToCartParams: expect.objectContaining({ product: battery('B').product, quantity: 1 }),
    trackingInformation: {
      page: 'battery_recommender_page',
      productIndexInList: 1,
      listName: 'battery recommender',
      listId: 'battery recommender results',
    },
  });
  expect(track.mock.calls).toEqual([
    [{ category: 'Battery Recommender', action: 'Add to Cart', label: 'B' }],
  ]);
  expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout');
});

test.each([
  ['Close Warning', { name: 'Home' }],
  [
    'See All Batteries that Fit your Vehicle',
    {
      name: 'Products',
      params: {
        searchPreferences: { searchPhrase: 'battery' },
        refinementPreferences: { activeVehicleIdFilter: '42' },
      },
    },
  ],
])('without results, "%s" leads on', async (name, route) => {
  const navigation = open(of([]));
  const button = await screen.findByRole('button', { name });
  expect(screen.queryByText('View All Batteries')).not.toBeOnTheScreen();
  fireEvent.press(button);
  await waitFor(() => expect(navigation.getCurrentRoute()).toMatchObject(route));
  if (route.name === 'Home') return;
  act(() => navigation.goBack());
  await screen.findByRole('button', { name });
});

test.each([false, true])(
  'a failed load returns to the vehicle step, without a vehicle that would be probed again (covered: %s)',
  async (isCovered) => {
    const entries$ = new Subject<never>();
    const navigation = open(entries$);
    if (isCovered) act(() => navigation.navigate('Search'));
    act(() => entries$.error(new Error('offline')));
    if (isCovered) {
      expect(navigation.getCurrentRoute()?.name).toBe('Search');
      act(() => navigation.goBack());
    }
    await screen.findByText(/There was an error loading battery recommendations\. Please try again\.$/);
    const { name, params } = navigation.getCurrentRoute() ?? {};
    expect([name, params]).toEqual(['BatteryRecommenderSelectVehicle', undefined]);
    expect(navigation.getRootState()?.routes).toHaveLength(2);
    expect(screen.queryByText('Sorry')).not.toBeOnTheScreen();
  },
);
