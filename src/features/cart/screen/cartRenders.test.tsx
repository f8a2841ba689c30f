import { fakeCart, fakeOrderItem, fakeProduct } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { fakeBillingAddress, fakeWalletCard } from '@test/wallet';
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { Profiler as MockProfiler } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { actions as garage } from '@/core/store/garage';
import { CartService } from '@/core/thunks/CartService';
import { updateCartState } from '@/core/thunks/cartActions';
import { deliverable, heldSameDay, storeTimeZone } from '@/features/fulfillment/common/deliveryFixture';
import { DELETE_PAYMENTS, LOAD, LOCK, ok, refusal } from '../common/sessionFixture';
import { CartCheckout } from './CartCheckout';

/** The lines in which anything has rendered. The profiler sits inside the card's own `memo`. */
const mockRendered = new Set<string>();
jest.mock('../items/OrderItemCard', () => {
  const { OrderItemCard } = jest.requireActual('../items/OrderItemCard');
  const Card = OrderItemCard.type;
  const type = (props: { orderItem: { orderItemId: string } }) => (
    <MockProfiler id={props.orderItem.orderItemId} onRender={(id) => mockRendered.add(id)}>
      <Card {...props} />
    </MockProfiler>
  );
  return { OrderItemCard: { ...OrderItemCard, type } };
});

/** Second by second, because effects start their requests only when an `act` ends. */
async function wait(seconds: number) {
  for (let passed = 0; passed < seconds; passed += 1) await act(() => jest.advanceTimersByTimeAsync(1000));
}

const cartWith = (firstQuantity: number) => ({
  data: fakeCart({
    orderItems: Array.from({ length: 60 }, (_, index) => {
      const id = String(index + 1);
      const quantity = index === 0 ? firstQuantity : 1;
      return fakeOrderItem({ orderItemId: id, productId: id, partNumber: id, quantity });
    }),
  }),
});

const others = {
  [DELETE_PAYMENTS]: ok,
  'GET /cart/shippingAddress': ok,
  'GET /cart/shippingMethods': { data: { shipModes: [] } },
  'GET /user/addresses': { data: { addresses: [] } },
  'GET /products': { data: { products: [] } },
  'GET /products/messages': { data: [] },
  'POST /delivery/eligibility': { data: { deliveryEligibleProducts: [] } },
};

test('a press on "+" renders no other line until the response, while the spinner covers the cart', async () => {
  const changed = heldBack(ok);
  serveApi({
    ...others,
    [LOCK]: cartWith(1),
    [LOAD]: cartWith(2),
    'PATCH /cart/items/1': changed.respond,
  });
  render(<CartCheckout />, { route: 'CartCheckout' });
  await wait(5);
  expect(mockRendered.size).toBeGreaterThan(2);
  expect(screen.queryByLabelText('Loading')).toBeNull();

  mockRendered.clear();
  fireEvent.press(within(screen.getByTestId('Cart Item 1')).getByLabelText('Increase Quantity'));
  await wait(2);
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect([...mockRendered]).toEqual(['1']);

  changed.release();
  await wait(3);
  expect(screen.queryByLabelText('Loading')).toBeNull();
  expect(screen.getByText('Order Summary (61 items)')).toBeOnTheScreen();
});

test('a vehicle is asked for only once the garage is known to have none', async () => {
  serveApi({
    ...others,
    [LOCK]: cartWith(1),
    'GET /products': { data: { products: [fakeProduct({ id: '1', isFitted: true })] } },
  });
  const { store } = render(<CartCheckout />, { route: 'CartCheckout' });
  await wait(5);
  const prompt = /^Your cart has items that are vehicle specific/;
  expect(screen.queryByText(prompt)).toBeNull();
  act(() => void store.dispatch(garage.getGarage.success({ vehicles: [] })));
  expect(screen.getByText(prompt)).toBeOnTheScreen();
});

test('a cart that could not be loaded offers another try, and is not called empty', async () => {
  const reports = [
    jest.spyOn(AnalyticsService, 'trackBeginCheckout'),
    jest.spyOn(AnalyticsService, 'trackViewCart'),
  ];
  const responses: Parameters<typeof serveApi>[0] = { ...others, [LOCK]: refusal(), [LOAD]: refusal() };
  serveApi(responses);
  render(<CartCheckout />, { route: 'CartCheckout' });
  await wait(2);
  expect(screen.queryByText('Your Cart is Empty')).toBeNull();
  expectLogged('error', 'Failed cart action');
  act(() => CartService.refresh());
  await wait(2);
  expect(screen.getAllByText(/^Oops/)).toHaveLength(1);

  responses[LOCK] = { data: fakeCart() };
  fireEvent.press(screen.getByText('Try Again'));
  await wait(2);
  expect(screen.getByText('Order Summary (1 item)')).toBeOnTheScreen();
  expect(screen.queryByText('Try Again')).toBeNull();
  for (const report of reports) expect(report).toHaveBeenCalledTimes(1);
});

test('on a return after another screen has added products, the view of the new cart is reported, not that of the old one', async () => {
  const report = jest.spyOn(AnalyticsService, 'trackViewCart').mockClear();
  const responses: Parameters<typeof serveApi>[0] = { ...others, [LOCK]: cartWith(1), [LOAD]: cartWith(1) };
  serveApi(responses);
  const { navigation, store } = render(<CartCheckout />, { route: 'CartCheckout' });
  await wait(3);
  act(() => navigation.navigate('Search', {}));
  Object.assign(responses, { [LOCK]: cartWith(5), [LOAD]: cartWith(5) });
  const { orderItems: partialOrderItems, freeShippingThreshold } = cartWith(5).data;
  act(() => void store.dispatch(updateCartState({ partialOrderItems, freeShippingThreshold })));
  act(() => navigation.goBack());
  await wait(3);
  expect(report.mock.calls.map(([{ orderItems }]) => orderItems[0]?.quantity)).toEqual([1, 5]);
});

test('a stored card that is chosen in a wallet without a default one pays for the order', async () => {
  await signIn();
  setFlag(LaunchDarklyFlags.EnableStoredPayments, true);
  const wallets = [true, false].map((isDefault) => ({ data: { cards: [fakeWalletCard({ isDefault })] } }));
  serveApi({
    ...others,
    [LOCK]: { data: fakeCart() },
    'GET /cart/shippingAddress': { data: { addressId: 'home' } },
    'GET /user/addresses': { data: { addresses: [fakeBillingAddress()] } },
    'GET /user/addresses/home': { data: fakeBillingAddress() },
    'GET /user/savedProducts': refusal(),
    'GET /velmora/profile': refusal(),
    'GET /wallet/cards': () => wallets.pop() ?? refusal(),
    'PATCH /wallet/cards/visa': ok,
  });
  render(<CartCheckout />, { route: 'CartCheckout' });
  await wait(3);
  fireEvent.press(screen.getByText('Add a Credit or Debit Card'));
  fireEvent.press(screen.getByLabelText('Credit card ending in 1 1 1 1'));
  await wait(2);
  expect(screen.getByRole('radio', { name: /^Pay with credit card ending in 1 1 1 1/ })).toBeSelected();
});

test.each([
  [{ restrictedForSale: true }, "Restricted Item Can't be Purchased", true],
  [{ isMissingFromUnbxd: true }, 'Attention Required', false],
])(
  'a cart with a line that is %j leaves its address open only if another would help',
  async (fields, title, isOpen) => {
    serveApi({
      ...others,
      [LOCK]: { data: fakeCart({ orderItems: [fakeOrderItem(fields)] }) },
      'GET /cart/shippingAddress': { data: { addressId: 'home' } },
      'GET /user/addresses': { data: { addresses: [fakeBillingAddress()] } },
      'GET /user/addresses/home': { data: fakeBillingAddress() },
      'POST /user/checkExistence': { data: { isRegistered: true } },
    });
    render(<CartCheckout />, { route: 'CartCheckout' });
    await wait(3);
    expect(screen.getByText(title)).toBeOnTheScreen();
    const buttons = screen.getAllByRole('button', { name: /^Edit .*Gay Street/ });
    for (const button of buttons) expect(button.props.accessibilityState?.disabled ?? false).toBe(!isOpen);
  },
);

test.each([
  ['refused', refusal('NotFoundError'), true],
  ['lost', { status: 500, data: {} }, false],
])('a same-day line whose estimate is %s', async (_, estimate, isUnavailable) => {
  const item = fakeOrderItem({ productId: '1', fulfillment: heldSameDay(), availability: undefined });
  const product = { ...deliverable, sku: '1', quantity: 1 };
  serveApi({
    ...others,
    [LOCK]: { data: fakeCart({ orderItems: [item], zipCodeForSameDayDelivery: '27601' }) },
    'POST /delivery/eligibility': { data: { deliveryEligibleProducts: [product], storeTimeZone } },
    'POST /cart/estimate': estimate,
  });
  render(<CartCheckout />, { route: 'CartCheckout' });
  await wait(20);
  expect(screen.queryAllByText(/no longer available/)).toHaveLength(isUnavailable ? 1 : 0);
  expect(screen.queryAllByText('Same Day Home Delivery Unavailable')).toHaveLength(isUnavailable ? 1 : 0);
  expect(screen.queryAllByText('Try Again')).toHaveLength(isUnavailable ? 0 : 1);
  expect(screen.getByText('Please See the Message at the Top')).toBeOnTheScreen();
});
