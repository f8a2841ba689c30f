import { fakeCart, fakeOrderItem } from '@test/fakes';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { Profiler as MockProfiler } from 'react';
import { DELETE_PAYMENTS, LOAD, LOCK, ok } from '../common/sessionFixture';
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

test('a press on "+" renders no other line until the response, while the spinner covers the cart', async () => {
  const changed = heldBack(ok);
  serveApi({
    [DELETE_PAYMENTS]: ok,
    'GET /cart/shippingAddress': ok,
    'GET /cart/shippingMethods': { data: { shipModes: [] } },
    'GET /user/addresses': { data: { addresses: [] } },
    'GET /products': { data: { products: [] } },
    'GET /products/messages': { data: [] },
    'POST /delivery/eligibility': { data: { deliveryEligibleProducts: [] } },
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
