/*
 * Exercises the order routes on the seeded orders of one user: the paged history, details,
 * requests that are not yet orders, tracking, cancelling, and lookup without an account. The
 * helpers send with a shared token that is renewed before each test, and they parse lists and
 * details with the client's contract schemas. The fixed order ids refer to seeded orders in
 * particular states. Time comes from the world's clock, which a test can move to see an order
 * change.
 */
import { BaseOrderDetailsSchema, GetOrdersResponseSchema } from '@client/contract/commerce/order';
import {
  GetOrderCreationRequestsResponseSchema,
  OrderCreationRequestSchema,
} from '@client/contract/commerce/orderCreationRequest';
import { OrderStatusLabel } from '@client/contract/commerce/orderEnums';
import qs from 'qs';
import { manyOrders } from '../seed/orders';
import { accessKeyOf } from '../world/orders';
import { testApi } from './testApi';

const api = testApi();

/**
 * Read by `send` at the moment of the call, so a test can switch to another user by assigning a
 * new token.
 */
let token: string;
beforeEach(async () => {
  token = await api.logInAs('vip');
});
const send = (operation: string, body?: object) => api.send(operation, body, token);
const list = async (search: object = {}) => {
  // The search overrides the default page. qs writes nested objects as bracketed keys, such as
  // placedDateRange[from], which the server has to turn back into objects.
  const query = qs.stringify({ offset: 0, pageSize: 10, ...search });
  return GetOrdersResponseSchema.parse(await send(`GET /user/orders?${query}`));
};
const detailsOf = async (orderId: string) =>
  BaseOrderDetailsSchema.parse(await send(`GET /user/orders/${orderId}`));
const orderWith = (status: OrderStatusLabel) =>
  manyOrders.find((order) => order.status === status)?.orderId ?? '';

test('the history comes in pages, the newest order first', async () => {
  // Counts back from the world's clock and keeps only the date, because the range filter compares
  // whole days.
  const from = new Date(api.world.now() - 180 * 24 * 60 * 60 * 1000).toISOString().slice(0, 10);
  const halfYear = { placedDateRange: { from } };
  const first = await list(halfYear);
  const second = await list({ ...halfYear, offset: 10 });
  // Eleven orders at ten a page make two pages; offset 10 skips the first ten and leaves one order
  // on page 2.
  expect(first.paging).toEqual({ totalResults: 11, totalPages: 2, pageSize: 10, currentPage: 1 });
  expect([first.orders.length, second.orders.length, second.paging.currentPage]).toEqual([10, 1, 2]);
  const dates = [...first.orders, ...second.orders].map(({ placedDate }) => placedDate);
  // The timestamps start with the year and are padded with zeros, so comparing them as text gives
  // their order in time. toSorted makes a copy, which leaves the received order intact for the
  // comparison.
  expect(dates).toEqual(dates.toSorted((one, other) => other.localeCompare(one)));
});

test('there is an order of every status, and its payments make its total', async () => {
  // A page of 50 holds the whole history, so that no status is missed on a second page.
  const { orders } = await list({ pageSize: 50, sortBy: { field: 'lastUpdateDate', descending: false } });
  expect(new Set(orders.map(({ orderStatus }) => orderStatus))).toEqual(
    new Set(Object.values(OrderStatusLabel)),
  );
  for (const { orderId, grandTotal } of orders) {
    const { paymentInstructions, placedDate } = await detailsOf(orderId);
    expect(placedDate).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d\d$/);
    // Entries without a positive amount are set aside; exactly one must remain, and it must cover
    // the whole total.
    const paid = paymentInstructions.filter(({ amount }) => amount > 0);
    expect(paid.map(({ amount }) => amount)).toEqual([grandTotal]);
  }
  const orderStatuses = [OrderStatusLabel.Shipped, OrderStatusLabel.Cancelled];
  // Equality with the list also fixes the order of the result: the shipped order is the newer one
  // and comes first by default.
  expect((await list({ orderStatuses })).orders.map(({ orderStatus }) => orderStatus)).toEqual(orderStatuses);
});

test('a request that is not yet an order is found only as a request', async () => {
  const { orderCreationRequests } = GetOrderCreationRequestsResponseSchema.parse(
    await send('GET /user/orderCreationRequests?orderCreated=false'),
  );
  // One of them has become an order, but is still listed.
  expect(orderCreationRequests.map(({ id }) => id)).toEqual(['111026610', '111026614']);
  // The two requests in the list differ when read singly. 111026610 is still a request, so it is
  // refused as an order, while 111026614 has become one and is refused as a request.
  const request = await send('GET /user/orderCreationRequests/111026610');
  expect(OrderCreationRequestSchema.parse(request)).toMatchObject({ id: '111026610', totalItemsCount: 2 });
  const refusal = { name: 'NotFoundError' };
  expect(await send('GET /user/orders/111026610')).toMatchObject(refusal);
  expect(await send('GET /user/orderCreationRequests/111026614')).toMatchObject(refusal);
});

test('a parcel can be followed once it has left', async () => {
  const codes = async (status: OrderStatusLabel) => {
    const { sthItems, sddItems } = await detailsOf(orderWith(status));
    return [...sthItems, ...sddItems].flatMap(({ shipmentTracking }) =>
      shipmentTracking.map(({ url }) => url),
    );
  };
  // The shipped order has two tracking entries, the second without a url. An entry without a url
  // is kept as undefined, so it still counts towards the length.
  expect(await codes(OrderStatusLabel.Shipped)).toEqual([expect.stringMatching(/^https:/), undefined]);
  expect(await codes(OrderStatusLabel.BackOrdered)).toEqual([]);
});

test('an order can be cancelled while it is in process, unless the store says no', async () => {
  const cancel = (orderId: string, guest = {}) =>
    send('POST /user/orders/cancel', { orderId, reason: 'CMN', ...guest });
  const refusal = { name: 'BadRequestError' };
  expect(await cancel(orderWith(OrderStatusLabel.Shipped))).toMatchObject(refusal);
  // The flag does not promise success: this order is shown as cancellable, yet the attempt is
  // refused.
  expect((await detailsOf('111026612')).isCancellable).toBe(true);
  expect(await cancel('111026612')).toMatchObject(refusal);
  expect(await cancel('1')).toMatchObject({ name: 'NotFoundError' });

  token = await api.logInGuest();
  // Without an e-mail address and last name only the sender's own orders are searched, and the
  // guest has none with this id. With both, the same request succeeds below.
  expect(await cancel('111026611')).toMatchObject({ name: 'NotFoundError' });
  const guest = { email: 'vip@example.com', lastName: 'Whitlock' };
  expect(await cancel('111026611', guest)).toEqual({ canceledOrderType: 'Ship to Home' });
  token = await api.logInAs('vip');
  expect(await detailsOf('111026611')).toMatchObject({
    orderStatus: 'Pending Cancellation',
    isCancellable: false,
  });
  // Keeps the original function before replacing it; calling api.world.now inside the new one
  // would make it call itself forever. A minute later the pending cancellation has taken effect.
  const { now } = api.world;
  api.world.now = () => now() + 60_000;
  expect(await detailsOf('111026611')).toMatchObject({ orderStatus: 'Cancelled', cancelledItemsCount: 3 });
});

test('an order can be looked up by its details without an account', async () => {
  const orderId = '111026613';
  // The different capitals are deliberate, as the lookup ignores case. The name belongs to the
  // billing address, not to the person who picks the order up, who is called Hill.
  const lookup = { orderId, email: 'VIP@example.com', lastName: 'whitlock' };
  const order = { orderId, pickupPerson: { lastName: 'Hill' } };
  expect(await api.send(`GET /orders?${qs.stringify(lookup)}`)).toMatchObject(order);
  const { krypto } = (await api.send('POST /user/orders/lookup', lookup)) as { krypto: string };
  // The encoded text keeps the details as they were typed, not as they are stored.
  expect(atob(krypto)).toBe(`${orderId},VIP@example.com,whitlock`);

  const accessKey = accessKeyOf({ orderId });
  expect(await send('POST /user/orders/byAccessKey', { orderId, accessKey })).toMatchObject(order);
  // The older form joins id and key with a hyphen in one field, and is not the encoded text
  // returned by the lookup.
  expect(await send('POST /user/orders/byOldAccessKey', { krypto: `${orderId}-${accessKey}` })).toMatchObject(
    order,
  );
});

// Whatever does not fit, whether the name, the id, the key or a missing key, gives the same error,
// so the answer does not tell which part was wrong.
test.each([
  ['GET /orders?orderId=111026613&email=vip@example.com&lastName=Nobody', undefined],
  ['POST /user/orders/lookup', { orderId: '1', email: 'vip@example.com', lastName: 'Whitlock' }],
  ['POST /user/orders/byAccessKey', { orderId: '111026613', accessKey: '1' }],
  ['POST /user/orders/byOldAccessKey', { krypto: '111026613' }],
])('%s %j finds nothing', async (operation, body) => {
  expect(await send(operation, body)).toMatchObject({ name: 'NotFoundError' });
});
