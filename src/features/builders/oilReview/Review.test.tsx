import type { OilBundleOffer } from '@client/contract/catalog/oilBundle';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { StackActions } from '@react-navigation/native';
import { fakeProduct } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { OilBundleBuilderCard } from './OilBundleBuilderCard';
import { Review } from './Review';

const line = (id: string, fields: Parameters<typeof fakeProduct>[0] = {}): OilBundleItem => ({
  product: {
    ...fakeProduct({ id, productName: id, manufacturerName: 'Pro', ...fields }),
    overwriteWithLatestMarketPrices: true,
  },
  quantity: 1,
  fulfillment: { mode: FulfillmentMode.HomeShipping },
  price: { id, loading: false },
});
const [wrench, funnel] = [line('wrench'), line('funnel')];
const withOptions = { vehicleId: '1', selectedFilters: { weights: [], brands: [], types: [] } };
const withOil = { ...withOptions, oilBundle: { price: '30' } as OilBundleOffer, oilProduct: line('oil') };
const withFilter = { ...withOil, filter: line('filter') };

const added = { data: { orderId: '7', items: [] } };

async function open(
  addons = [wrench, funnel],
  cartResponse: Parameters<typeof serveApi>[0][string] = added,
  productsInCart: string[] = [],
) {
  await signIn();
  const market = { unitPrice: 5 };
  const requests = serveApi({
    'GET /products/prices': () => ({
      data: { prices: ['oil', 'filter', 'wrench', 'funnel'].map((id) => ({ id, ...market })) },
    }),
    'POST /cart/items': cartResponse,
    'GET /cart/partialItems': {
      data: {
        orderId: '7',
        partialOrderItems: productsInCart.map((productId) => ({ productId, quantity: 1 })),
      },
    },
  });
  const { navigation } = render(<Review />, {
    route: Routes.OilBundleBuilderReview({ ...withFilter, addons }),
    openedFrom: [
      'Home',
      Routes.OilBundleBuilderSelectVehicle(),
      Routes.OilBundleBuilderAddons({ ...withFilter, addons }),
    ],
  });
  await screen.findByText(`$${30 + 5 * addons.length}.00`);
  return { navigation, market, additions: () => requests.filter(({ url }) => url === '/cart/items') };
}

const button = (name: string) => screen.getByRole('button', { name });
const tap = (name: string) => fireEvent.press(button(name));

test('the lines that remain go to the cart with one request', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent');
  const pickedUp: OilBundleItem = {
    ...line('funnel', { shippable: false }),
    fulfillment: { mode: FulfillmentMode.StorePickup, options: { storeId: '8968' } },
  };
  const { navigation, additions } = await open([wrench, pickedUp, wrench]);
  for (const first of screen.getAllByLabelText('Remove Item Pro wrench').slice(0, 1)) fireEvent.press(first);
  expect(screen.getByText('$35.00')).toBeOnTheScreen();

  tap('Add to Cart');
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout'));
  const items = [withOil.oilProduct, withFilter.filter, pickedUp].map(({ product, fulfillment }) => ({
    productId: product.id,
    quantity: 1,
    fulfillment,
  }));
  expect(additions()).toMatchObject([{ data: { items, isBundle: false } }]);
  expect(track.mock.calls.map(([{ action, label }]) => [action, label])).toEqual([
    ['review project - remove', 'product sku wrench'],
    ['Add to Cart', 'oil,filter,funnel'],
  ]);
});

test.each(['Go back', 'Add-ons Step', 'the swipe'])('%s passes the remaining add-ons back', async (way) => {
  const { navigation } = await open();
  tap('Remove Item Pro wrench');
  const source = navigation.getCurrentRoute()?.key;
  if (way === 'the swipe') act(() => navigation.dispatch({ ...StackActions.pop(), source }));
  else tap(way);
  expect(navigation.getCurrentRoute()).toMatchObject(
    Routes.OilBundleBuilderAddons({ ...withFilter, addons: [funnel] }),
  );
  expect(navigation.getRootState()?.routes).toHaveLength(3);
});

test.each([
  ['Vehicle Step', Routes.OilBundleBuilderSelectVehicle({ vehicleId: '1' })],
  ['Oil Options Step', Routes.OilBundleBuilderSelectRefinement({ vehicleId: '1' })],
  ['Oil Step', Routes.OilBundleBuilderSelectOilBundle(withOptions)],
  ['Oil Filter Step', Routes.OilBundleBuilderSelectFilter(withOil)],
  ['Cancel', Routes.Home()],
])('"%s" drops the later choices', async (name, target) => {
  const { navigation } = await open();
  tap(name);
  expect(navigation.getCurrentRoute()).toEqual({ ...target, key: expect.any(String) });
});

test.each([
  ['ItemNotBuyableError', 'Some of the selected products currently are not available for purchase.'],
  ['ItemNotShippableError', 'Home shipping unavailable for some of the selected products.'],
  ['BadRequestError', "We're sorry, some of the items are not available at this time."],
])('an %s is explained, and blocks the button until an add-on is removed', async (name, title) => {
  await open([wrench], { status: 400, data: { name, message: 'No', data: { partNumber: '1' } } });
  tap('Add to Cart');
  await screen.findByText(title);
  expectLogged('warn', 'An error occurred while adding/updating item to cart');
  tap('Close Warning');
  await waitFor(() => expect(screen.queryByText(title)).not.toBeOnTheScreen());
  expect(button('Add to Cart')).toBeDisabled();
  tap('Remove Item Pro wrench');
  expect(button('Add to Cart')).toBeEnabled();
});

test.each([
  ['is repeated if the cart lacks a line', ['oil', 'filter'], 2],
  ['is not repeated if the cart holds the bundle', ['oil', 'filter', 'wrench'], 1],
])('a request without an answer %s', async (_, productsInCart, count) => {
  const respond = jest.fn(() => added as object).mockReturnValueOnce({ status: 502 });
  const { navigation, additions } = await open([wrench], respond, productsInCart);
  tap('Add to Cart');
  if (count > 1) {
    await screen.findByText(defaultErrorMessage);
    expect(screen.queryByText(/some of the items are not available/)).toBeNull();
    tap('Add to Cart');
  }
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout'));
  expect(additions()).toHaveLength(count);
});

test('a line that cannot be shipped stops the request', async () => {
  const { additions } = await open([line('wrench', { shippable: false })]);
  tap('Add to Cart');
  await screen.findByText('Home shipping unavailable for some of the selected products.');
  expect(additions()).toEqual([]);
});

test('new prices change the total and keep the choice', async () => {
  const { market } = await open();
  tap('Remove Item Pro wrench');
  market.unitPrice = 6;
  act(announcePriceChange);
  await screen.findByText('$36.00');
});

test('the list is reported with market prices', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackViewItemList');
  await open([wrench]);
  await waitFor(() => expect(track).toHaveBeenCalledTimes(1));
  expect(track.mock.lastCall?.[0]).toMatchObject({
    listName: 'oil bundle builder',
    listId: 'bundle review',
    listItems: ['oil', 'filter', 'wrench'].map((productId) => ({ productId, productPrice: 5 })),
  });
});

test('a pressed card is reported without a price and, lacking a tray, opens the details screen', () => {
  const track = jest.spyOn(AnalyticsService, 'trackSelectItem');
  const { navigation } = render(<OilBundleBuilderCard product={wrench.product} />);
  tap('wrench');
  expect(track.mock.calls).toMatchObject([
    [{ listId: 'bundle review', productId: 'wrench', productBrand: 'Pro', productPrice: undefined }],
  ]);
  expect(navigation.getCurrentRoute()).toMatchObject(
    Routes.ProductDetails({ productId: 'wrench', showFulfillment: false }),
  );
});
