/*
 * Serves a user's orders and the requests that precede them, and lets orders be found without an
 * account. A handler first picks an order, either from the sender's own list or from the whole
 * world by matching details or a key, and then has it read in the form the route returns. Reading
 * can yield nothing while the order is still only a request, which lists skip and the details
 * answer with NotFoundError. Failed searches share one refusal, so they look alike to the client.
 */
import type {
  BaseOrderDetails,
  CancelOrderResponse,
  GetOrdersRequest,
  GetOrdersResponse,
  ObjectWithKrypto,
  OrderLookupParams,
  PartialOrder,
} from '@client/contract/commerce/order';
import {
  CancelOrderRequestSchema,
  GetGuestOrderDetailsRequestSchema,
  GetOrdersRequestSchema,
  ObjectWithKryptoSchema,
  OrderLookupParamsSchema,
} from '@client/contract/commerce/order';
import {
  GetOrderCreationRequestsQuerySchema,
  type GetOrderCreationRequestsResponse,
  type OrderCreationRequest,
  type OrderCreationRequestId,
} from '@client/contract/commerce/orderCreationRequest';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { userOf } from '../hosts/session';
import type { World } from '../world/createWorld';
import {
  accessKeyOf,
  cancelOrder,
  isRequested,
  type Order,
  readOrder,
  readOrderRequest,
  readPartialOrder,
} from '../world/orders';
import { placeOrder } from '../world/placeOrder';
import type { User } from '../world/User';
import { registeredUsers } from '../world/users';
import { readPage } from './readPage';

/** Routes for orders. Guests look theirs up by the order's details. */
export function ordersArea(api: FastifyInstance) {
  // The id of the new order also serves as the id of its creation request, so the client can
  // follow it under the same number.
  api.post('/user/orders', (request): OrderCreationRequestId => {
    const { orderId } = placeOrder(request.world, userOf(request));
    return { orderCreationRequestId: orderId };
  });

  api.get('/user/orders', (request): GetOrdersResponse => {
    const { world, query } = request;
    const search = readInput(GetOrdersRequestSchema, query, 'query');
    // Orders that cannot be read as such yet are dropped here, before filtering and paging, so the
    // totals do not count them.
    const orders = userOf(request).orders.flatMap((order) => readPartialOrder(world, order) ?? []);
    const { page, paging } = readPage(findOrders(orders, search), search);
    return { orders: page, paging };
  });

  api.get<{ Params: { id: string } }>('/user/orders/:id', (request): BaseOrderDetails => {
    const { world, params } = request;
    return readDetails(world, ownOrder(userOf(request), params.id));
  });

  api.get('/user/orderCreationRequests', (request): GetOrderCreationRequestsResponse => {
    const { world, query } = request;
    const { orderCreated } = readInput(GetOrderCreationRequestsQuerySchema, query, 'query');
    // The two values are opposites: with orderCreated=false the orders that are still requested
    // remain, with true the others.
    const orders = userOf(request).orders.filter((order) => isRequested(world, order) !== orderCreated);
    return {
      orderCreationRequests: orders.map((order) => {
        // The list carries only these five fields; the rest, such as the number of items, comes
        // with the single request.
        const { id, status, grandTotal, placedDate, orderCreated } = readOrderRequest(world, order);
        return { id, status, grandTotal, placedDate, orderCreated };
      }),
    };
  });

  api.get<{ Params: { id: string } }>('/user/orderCreationRequests/:id', (request): OrderCreationRequest => {
    const { world, params } = request;
    const order = ownOrder(userOf(request), params.id);
    // An id that is not the sender's has already been refused. This check can also reject a
    // request that the list still shows, because the list depends on isRequested and not on
    // readOrder.
    if (readOrder(world, order)) throw new ApiError(NotFoundError, `${params.id} has become an order.`);
    return readOrderRequest(world, order);
  });

  api.post('/user/orders/cancel', (request): CancelOrderResponse => {
    const { world, body } = request;
    const user = userOf(request);
    const { orderId, email, lastName } = readInput(CancelOrderRequestSchema, body, 'body');
    // Only both details together lead to the lookup. With just one of them the order has to be
    // among the sender's own.
    const isGuest = email !== undefined && lastName !== undefined;
    const order = isGuest ? lookUp(world, { orderId, email, lastName }) : ownOrder(user, orderId);
    return { canceledOrderType: cancelOrder(world, order) };
  });

  // Without an account

  api.get('/orders', ({ world, query }): BaseOrderDetails => {
    const lookup = readInput(OrderLookupParamsSchema, query, 'query');
    return readDetails(world, lookUp(world, lookup));
  });

  api.post('/user/orders/lookup', ({ world, body }): ObjectWithKrypto => {
    const lookup = readInput(OrderLookupParamsSchema, body, 'body');
    // Called only because it throws when the details do not match; the order itself is not needed.
    lookUp(world, lookup);
    const { orderId, email, lastName } = lookup;
    return { krypto: Buffer.from([orderId, email, lastName].join()).toString('base64') };
  });

  api.post('/user/orders/byAccessKey', ({ world, body }): BaseOrderDetails => {
    const { orderId, accessKey } = readInput(GetGuestOrderDetailsRequestSchema, body, 'body');
    return readDetails(world, withKey(world, orderId, accessKey));
  });

  api.post('/user/orders/byOldAccessKey', ({ world, body }): BaseOrderDetails => {
    const { krypto } = readInput(ObjectWithKryptoSchema, body, 'body');
    // Splits id and key at the hyphen. Without a hyphen there is no second part, and the default
    // keeps the key a string for the comparison.
    const [orderId = '', accessKey = ''] = krypto.split('-');
    return readDetails(world, withKey(world, orderId, accessKey));
  });
}

/** Throws for an order that is still only a request. */
function readDetails(world: World, order: Order): BaseOrderDetails {
  return readOrder(world, order) ?? refuse();
}

/**
 * Searches only the user's own list, so another user's order is refused exactly like an unknown
 * id.
 */
const ownOrder = ({ orders }: User, id: string): Order =>
  orders.find(({ orderId }) => orderId === id) ?? refuse();

function lookUp(world: World, { orderId, email, lastName }: OrderLookupParams): Order {
  const order = anyOrder(world, orderId);
  const { billingAddress } = order.record;
  const isSame = (one: string, other = '') => one.trim().toLowerCase() === other.trim().toLowerCase();
  const isRight = isSame(email, billingAddress?.email1) && isSame(lastName, billingAddress?.lastName);
  return isRight ? order : refuse();
}

function withKey(world: World, orderId: string, accessKey: string): Order {
  const order = anyOrder(world, orderId);
  return accessKey === accessKeyOf(order) ? order : refuse();
}

function anyOrder(world: World, orderId: string): Order {
  // Loading the seeded users also creates their orders.
  registeredUsers(world);
  // Covers orders of guests as well as of registered users; callers must therefore check the
  // details or the key before handing the order out.
  return world.orders.get(orderId.trim()) ?? refuse();
}

/**
 * The return type never allows a call to stand after ?? or in a conditional expression without
 * adding undefined to the result's type.
 */
function refuse(): never {
  throw new ApiError(NotFoundError, 'There is no such order.');
}

function findOrders(
  orders: PartialOrder[],
  { placedDateRange, lastUpdateDateRange, orderStatuses, sortBy }: GetOrdersRequest,
): PartialOrder[] {
  const { field = 'placedDate', descending = true } = sortBy ?? {};
  // Compares the first ten characters, the date, as text, so both limits include their whole day:
  // 2024-05-10 23:30 is within a range that ends on 2024-05-10. The default limit 9 sorts after
  // dates whose year starts with a lower digit.
  const isWithin = (time: string, { from = '', to = '9' }: { from?: string; to?: string } = {}) =>
    time.slice(0, 10) >= from && time.slice(0, 10) <= to;
  // filter returns a new array, so sorting in place leaves the caller's list alone. Without a sort
  // request the newest placed order comes first.
  return orders
    .filter(
      ({ orderStatus, placedDate, lastUpdateDate }) =>
        (!orderStatuses || orderStatuses.includes(orderStatus)) &&
        isWithin(placedDate, placedDateRange) &&
        isWithin(lastUpdateDate, lastUpdateDateRange),
    )
    .sort((one, other) => one[field].localeCompare(other[field]) * (descending ? -1 : 1));
}
