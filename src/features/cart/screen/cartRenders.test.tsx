import { fakeCart, fakeOrderItem } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { Profiler as MockProfiler } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { updateCartState } from '@/core/thunks/cartActions';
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
