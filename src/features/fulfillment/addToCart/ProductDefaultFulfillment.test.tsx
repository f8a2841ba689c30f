import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeProduct } from '@test/fakes';
import { render } from '@test/render';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { updateCartState } from '@/core/thunks/cartActions';
import { cartLine, heldPickup, heldSameDay, heldShipping, storeWithCart } from '../common/deliveryFixture';
import { ProductDefaultFulfillment } from './ProductDefaultFulfillment';

type Props = Partial<ComponentProps<typeof ProductDefaultFulfillment>>;

const shipping = { selectedFulfillmentOption: { mode: FulfillmentMode.HomeShipping } };
const noStock = { availableInStore: false };
const nearby = { ...noStock, nearestStoreWithAvailability: { address: '2 Elm St' } };
const factoryDirect = { product: fakeProduct({ factoryDirectOrder: true }) };
const ways = 'Store Pickup and Curbside, Home Delivery';
const threshold = 'Standard Delivery free on orders $49.5+';

const sameDayBox = () => screen.getByRole('radio', { name: /^Same day/i });

async function renderBlock(
  props: Props = {},
  route: RouteTarget = Routes.ProductDetails({ productId: '1' }),
) {
  const calls = { setSelectedFulfillmentMethod: jest.fn(), openTray: jest.fn() };
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReset().mockImplementation();
  const { store } = render(
    <ProductDefaultFulfillment
      product={fakeProduct()}
      selectedFulfillmentOption={{ mode: FulfillmentMode.StorePickup }}
      fulfillmentStore={{ address: '1 Main St' }}
      availableInStore
      {...calls}
      {...props}
    />,
    { route, store: storeWithCart() },
  );
  const shippingBox = await screen.findByRole('radio', { name: /Shipping|Factory Direct/ });
  return { ...calls, track, store, shippingBox };
}

beforeEach(() => setFlag(LaunchDarklyFlags.EnableFDOShippingPolicy, true));

test.each<[Props, string, string]>([
  [{}, 'SAME DAY In Stock at', `Same Day, In stock at 1 Main St, ${ways}`],
  [{ fulfillmentStore: undefined }, 'Please Select a Store', `Same Day, Please Select a Store, ${ways}`],
  [noStock, 'Sorry, No Stores Nearby with Stock', `Same Day, Sorry, No Stores Nearby with Stock, ${ways}`],
  [{ availableInStore: undefined }, 'SAME DAY at', `Same Day, 1 Main St, ${ways}`],
  [
    { ...nearby, additionalNearStoreInstockLabel: 'Bundle' },
    'Add to Bundle at 2 Elm St',
    'Same Day, Out of stock at 1 Main St, Add to Bundle at\n2 Elm St',
  ],
  // Stock that is still loading doesn't matter to a product that no store has.
  [
    { product: fakeProduct({ storePickable: false }), isLoadingAvailability: true },
    'SAME DAY UNAVAILABLE',
    'Same day unavailable',
  ],
])('the same-day box (%#)', async (props, text, label) => {
  await renderBlock(props);
  expect(screen.getByText(text, { includeHiddenElements: true })).toBeOnTheScreen();
  expect(sameDayBox()).toHaveProp('accessibilityLabel', label);
});

test.each<[string, Props, number]>([
  ['in stock', {}, 0],
  ['in stock nearby', nearby, 0],
  ['in stock nowhere', noStock, 1],
  ['without known stock', { availableInStore: undefined }, 1],
  ['without a store', { ...nearby, fulfillmentStore: undefined }, 1],
])('choosing same day %s', async (_name, props, trays) => {
  const { setSelectedFulfillmentMethod, openTray, track } = await renderBlock({ ...shipping, ...props });
  fireEvent.press(sameDayBox());
  expect(setSelectedFulfillmentMethod.mock.calls).toEqual([['same_day']]);
  expect(openTray).toHaveBeenCalledTimes(trays);
  expect(track.mock.calls).toEqual([
    [{ category: 'product detail screen', action: 'select delivery method', label: 'same_day' }],
  ]);
});

test('the store is a link while same day is selected, and other screens send no event', async () => {
  const { setSelectedFulfillmentMethod, openTray, track, shippingBox } = await renderBlock({}, 'Home');
  // Disabled, the selected box would sound unavailable.
  expect(screen.getByRole('radio', { selected: true, disabled: false })).toBe(sameDayBox());
  fireEvent.press(sameDayBox());
  fireEvent.press(screen.getByRole('link', { name: '1 Main St' }));
  fireEvent.press(screen.getByText(threshold));
  expect(shippingBox).not.toBeSelected();
  expect(openTray).toHaveBeenCalledTimes(1);
  expect(setSelectedFulfillmentMethod.mock.calls).toEqual([['shipping']]);
  expect(track).not.toHaveBeenCalled();
});

test.each([
  [[heldShipping], 1],
  [[heldShipping, heldSameDay()], 2],
])('a product in the cart is locked and shows what the cart holds (%#)', async (held, checkmarks) => {
  const itemsInCartForProduct = held.map((fulfillment) => cartLine('a', 1, fulfillment));
  const block = await renderBlock({ disableFulfillmentChange: true, itemsInCartForProduct });
  expect(screen.getByText('Make any changes to fulfillment in the cart')).toBeOnTheScreen();
  expect(screen.getAllByTestId('checkmark')).toHaveLength(checkmarks);
  expect(screen.queryByRole('link')).toBeNull();
  fireEvent.press(block.shippingBox);
  expect(block.setSelectedFulfillmentMethod).not.toHaveBeenCalled();
});

test('a product that waits at another store names that store', async () => {
  await renderBlock({
    disableFulfillmentChange: true,
    fulfillmentStore: { address: '9 Far Rd' },
    itemsInCartForProduct: [cartLine('a', 1, heldPickup())],
  });
  expect(sameDayBox()).toHaveProp('accessibilityLabel', `Same Day, 1 Main St, ${ways}`);
});

test('factory-direct shipping shows its terms and the free-shipping details', async () => {
  const { shippingBox, setSelectedFulfillmentMethod, store } = await renderBlock(factoryDirect);
  expect(shippingBox).toHaveAccessibleName('Factory Direct');
  expect(screen.getByText('Shipping charges apply')).toBeOnTheScreen();
  expect(screen.getByText(/^Processing and shipping time/)).toBeOnTheScreen();
  expect(screen.queryByText(threshold)).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Free shipping info' }));
  fireEvent.press(await screen.findByText(/combined value of over \$49\.5\. Factory/));
  expect(setSelectedFulfillmentMethod).not.toHaveBeenCalled();
  const freeShippingThreshold = { amount: 60, currency: 'USD' };
  act(() => void store.dispatch(updateCartState({ partialOrderItems: [], freeShippingThreshold })));
  await screen.findByText(/combined value of over \$60\. Factory/);
});

test('with the policy off, a factory-direct product shows "Shipping" alone', async () => {
  setFlag(LaunchDarklyFlags.EnableFDOShippingPolicy, false);
  const { shippingBox } = await renderBlock(factoryDirect);
  expect(shippingBox).toHaveAccessibleName('Shipping');
  expect(screen.queryByText(/charges|free on orders|Processing/)).toBeNull();
});
