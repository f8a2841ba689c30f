import { fakeCart, fakeOrderItem } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { fakeBillingAddress, fakeWalletCard } from '@test/wallet';
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { Profiler as MockProfiler } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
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

test('a cart that could not be loaded says so, shows what there is, and loads once the network is back', async () => {
  const reports = [
    jest.spyOn(AnalyticsService, 'trackBeginCheckout'),
    jest.spyOn(AnalyticsService, 'trackViewCart'),
  ];
  const responses: Parameters<typeof serveApi>[0] = { ...others, [LOCK]: refusal(), [LOAD]: refusal() };
  serveApi(responses);
  render(<CartCheckout />, { route: 'CartCheckout' });
  await wait(2);
  expect(screen.getByText(/^Oops/)).toBeOnTheScreen();
  expect(screen.getByText('Your Cart is Empty')).toBeOnTheScreen();
  expectLogged('error', 'Failed cart action');

  responses[LOCK] = { data: fakeCart() };
  act(() => networkIsBack$.next());
  await wait(2);
  expect(screen.getByText('Order Summary (1 item)')).toBeOnTheScreen();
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
  ['refused', refusal('NotFoundError'), 0],
  ['lost', { status: 500, data: {} }, 1],
])('a same-day line whose estimate is %s is unavailable', async (_, estimate, toasts) => {
  const item = fakeOrderItem({ productId: '1', fulfillment: heldSameDay(), availability: undefined });
  const product = { ...deliverable, sku: '1', quantity: 1 };
  serveApi({
    ...others,
    [LOCK]: { data: fakeCart({ orderItems: [item], zipCodeForSameDayDelivery: '27601' }) },
    'POST /delivery/eligibility': { data: { deliveryEligibleProducts: [product], storeTimeZone } },
    'POST /cart/estimate': estimate,
  });
  render(<CartCheckout />, { route: 'CartCheckout' });
  await wait(3);
  expect(screen.getByText(/no longer available/)).toBeOnTheScreen();
  expect(screen.getByText('Same Day Home Delivery Unavailable')).toBeOnTheScreen();
  expect(screen.queryAllByText('Oops, something went wrong!')).toHaveLength(toasts);
  expect(screen.getByText('Please See the Message at the Top')).toBeOnTheScreen();
});
