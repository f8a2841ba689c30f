import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { CartService } from '@/core/thunks/CartService';
import {
  cartLine,
  delivery,
  fakeEstimate,
  heldPickup,
  heldSameDay,
  heldShipping,
  sddMethod,
  storeWithCart,
} from '../common/deliveryFixture';
import { DeliveryErrorModal } from './DeliveryErrorModal';

type Responses = Parameters<typeof serveApi>[0];

const deliverAll = 'Deliver all items Same Day for $5.99';
const pickUpAll = 'Pickup all items at the Store for FREE';

// Five in all for same-day delivery; four for the first pickup store. What is shipped counts for neither.
const lines = [
  cartLine('d', 9, heldShipping),
  cartLine('a', 2, heldPickup('1')),
  cartLine('b', 2, heldSameDay()),
  cartLine('c', 1, heldPickup('2')),
];

const estimateOf = (available: number) => ({
  'POST /cart/estimate': {
    data: fakeEstimate({ items: [{ sku: '1', zip: '27601', quantity: 1, method: sddMethod(available) }] }),
  },
});
const stockOf = (quantity: number) => ({
  'GET /inventory': { data: { stores: { 1: { products: { 1: { quantity } } } } } },
});

async function move(button: string, responses: Responses, orderItems: PartialOrderItem[] = lines) {
  const requests = serveApi({ 'PATCH /cart/items': { data: { orderId: '1' } }, ...responses });
  const refresh = jest.spyOn(CartService, 'refresh').mockClear();
  const onClose = jest.fn();
  render(
    <DeliveryErrorModal
      isVisible
      onClose={onClose}
      orderPrice={{ sameDayDeliveryCharge: 5.99 }}
      orderItems={orderItems}
    />,
    { store: storeWithCart(orderItems) },
  );
  fireEvent.press(await screen.findByRole('button', { name: button }));
  const wasLocked = [deliverAll, pickUpAll, 'Close Warning'].every(
    (name) => !!screen.queryByRole('button', { name, disabled: true }),
  );
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  return {
    refresh,
    wasLocked,
    updates: requests.filter(({ url }) => url === '/cart/items').map(({ data }) => data),
  };
}

const sameDay = { mode: 'same_day_delivery', options: { ...delivery, storeId: '8968' } };

test.each([
  [deliverAll, estimateOf(5), ['a', 'c'], sameDay],
  [pickUpAll, stockOf(4), ['b'], { mode: 'store_pickup', options: { storeId: '1' } }],
])('"%s" moves the lines when there is just enough', async (button, responses, ids, fulfillment) => {
  const { updates, refresh, wasLocked } = await move(button, responses);
  expect(wasLocked).toBe(true);
  expect(updates).toEqual([{ items: ids.map((orderItemId) => ({ orderItemId, fulfillment })) }]);
  expect(refresh.mock.calls).toEqual([[{ forceLock: true }]]);
});

test.each<[string, string, Responses, PartialOrderItem[]?]>([
  ['Some cart items are not available for same day home delivery.', deliverAll, estimateOf(4), lines],
  [
    'Same Day Home Delivery is not available for all items in your cart',
    deliverAll,
    { 'POST /cart/estimate': { status: 400 } },
    lines,
  ],
  [
    'It seems that same day home delivery is not available right now',
    deliverAll,
    { 'POST /cart/estimate': { data: fakeEstimate({ deliveryWindows: [] }) } },
    lines,
  ],
  ['Some cart items are not available for store pickup.', pickUpAll, stockOf(3), lines],
  [
    'Some cart items are not available for store pickup.',
    pickUpAll,
    { 'GET /inventory': { data: { stores: {} } } },
    lines,
  ],
  ["You don't have any store pickup items in your cart", pickUpAll, {}, [cartLine('b', 1, heldSameDay())]],
  [
    "You don't have any same day home delivery items in your cart",
    deliverAll,
    {},
    [cartLine('a', 1, heldPickup())],
  ],
])('"%s" leaves the cart alone (%#)', async (message, button, responses, orderItems) => {
  const { updates, refresh } = await move(button, responses, orderItems);
  await screen.findByText(`Oops, something went wrong! ${message}`);
  expect(updates).toEqual([]);
  expect(refresh).not.toHaveBeenCalled();
});
