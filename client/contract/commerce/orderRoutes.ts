/*
 * Declares the contracts of the order endpoints, each joining its request schemas, its response,
 * the errors a caller may get and the documentation texts. Placing an order returns the id of an
 * order creation request, which has its own pair of read routes; finished orders are read through
 * the history, by id, or by one of the guest routes. The routes that return order details share
 * one response object, so they stay alike. No paths, HTTP methods or handlers are set here.
 */
import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  BadStateError,
  DeclinedPayPalPaymentError,
  ForbiddenError,
  GenericUserNotAllowedError,
  InvalidAddressError,
  InvalidCouponError,
  InvalidPaymentError,
  InvalidStoreError,
  InventoryFulfillmentError,
  NotFoundError,
  OrderDoesNotExistError,
  OrderTotalMismatchError,
  PartialAuthenticationNotAllowed,
  RestrictedSaleError,
  SDDWindowExpiredError,
  UnavailableProductQuantityError,
  UnlockedCartError,
  ValidationError,
  VlCouponNotAllowedForCurrentVlUserError,
  VlCouponNotAllowedForGuestUsersError,
  VlCouponNotAllowedForNonVlUsersError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  BaseOrderDetailsSchema,
  CancelOrderRequestSchema,
  CancelOrderResponseSchema,
  GetGuestOrderDetailsRequestSchema,
  GetOrdersRequestSchema,
  GetOrdersResponseSchema,
  ObjectWithKryptoSchema,
  OrderLookupParamsSchema,
} from './order';
import {
  GetOrderCreationRequestsQuerySchema,
  GetOrderCreationRequestsResponseSchema,
  OrderCreationRequestIdSchema,
  OrderCreationRequestSchema,
} from './orderCreationRequest';

/**
 * Kept as an object schema because path parameters are parsed as a group; the key has to match the
 * parameter name in the path.
 */
const OrderIdParamsSchema = z.object({ orderId: z.string().meta({ example: '111026678' }) });

/**
 * Shared by five routes, for signed-in users and guests alike, so a change to the schema or its
 * description reaches all of them.
 */
const orderDetailsResponse = {
  schema: BaseOrderDetailsSchema,
  description: 'Object, containing order details',
};

/**
 * The answer holds only `orderCreationRequestId`, not the order itself. Pass that id to
 * `getOrderCreationRequestByIdRoute` to read the details. The error list is the longest here
 * because coupons, payment, address, store, stock and the cart's state can each stop the order.
 */
export const placeOrderRoute = defineRoute({
  response: {
    schema: OrderCreationRequestIdSchema,
    description: 'Object, containing the id of the created order',
  },
  errors: [
    BadRequestError,
    DeclinedPayPalPaymentError,
    InvalidAddressError,
    InvalidCouponError,
    InvalidPaymentError,
    InvalidStoreError,
    OrderTotalMismatchError,
    RestrictedSaleError,
    SDDWindowExpiredError,
    VlCouponNotAllowedForGuestUsersError,
    VlCouponNotAllowedForNonVlUsersError,
    VlCouponNotAllowedForCurrentVlUserError,
    UnavailableProductQuantityError,
    UnlockedCartError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    InventoryFulfillmentError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Place an Order',
    description: 'Place the order, specified by the given orderId',
    tags: ['Orders'],
  },
});

/**
 * The history holds only the short form of each order; the lines and charges come from
 * `getOrderByIdRoute`, using the `orderId` of an entry.
 */
export const getOrdersRoute = defineRoute({
  request: { query: GetOrdersRequestSchema },
  response: { schema: GetOrdersResponseSchema, description: 'A list of orders and paging object' },
  errors: [
    BadRequestError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get the Order History',
    description: 'Get the order history of the user, implicitly specified by the given token',
    tags: ['Orders'],
  },
});

/**
 * An unknown id is reported with `NotFoundError`, which the history route does not declare, since
 * a search without matches can simply return an empty list.
 */
export const getOrderByIdRoute = defineRoute({
  request: { params: OrderIdParamsSchema },
  response: orderDetailsResponse,
  errors: [
    BadRequestError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get an Order',
    description: 'Get order details for a particular order id',
    tags: ['Orders'],
  },
});

/**
 * Serves signed-in users and guests through one body schema: a guest adds both `email` and
 * `lastName`, other callers send neither. `GenericUserNotAllowedError` is accordingly not
 * declared, unlike in the routes for the history and for a single order.
 */
export const cancelOrderRoute = defineRoute({
  request: { body: CancelOrderRequestSchema },
  response: {
    schema: CancelOrderResponseSchema,
    description: 'Object, containing the type of the successfully cancelled order',
  },
  errors: [
    BadRequestError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Cancels an order',
    description: 'Cancel an order for a given ID and reason',
    tags: ['Orders'],
  },
});

/**
 * Second step of the older guest path: `orderLookupRoute` returns an object with `krypto`, and
 * that same object is the body here. It shares its schemas with the route for old access keys but
 * declares more errors, among them `OrderDoesNotExistError` and `BadStateError`, so the two are
 * not interchangeable for error handling.
 */
export const getGuestOrderDetailsByKryptoRoute = defineRoute({
  request: { body: ObjectWithKryptoSchema },
  response: orderDetailsResponse,
  errors: [
    BadRequestError,
    OrderDoesNotExistError,
    ValidationError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadStateError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get an Order as Guest',
    description: 'Get order as guest by krypto property',
    tags: ['Orders'],
    deprecated: true,
  },
});

/** Takes the old access key as `krypto`. */
export const getGuestOrderDetailsByOldAccessKeyRoute = defineRoute({
  request: { body: ObjectWithKryptoSchema },
  response: orderDetailsResponse,
  errors: [ValidationError, AuthenticationError, ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Get an Order as Guest',
    description: 'Get order as guest by krypto property',
    tags: ['Orders'],
  },
});

/**
 * The access key is sent together with the order id and under its own name, so a body made for the
 * `krypto` routes fails validation here.
 */
export const getGuestOrderDetailsByAccessKeyRoute = defineRoute({
  request: { body: GetGuestOrderDetailsRequestSchema },
  response: orderDetailsResponse,
  errors: [ValidationError, ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Get an Order as Guest',
    description: 'Get order as guest by order id and access key',
    tags: ['Orders'],
  },
});

/**
 * Returns only the `krypto` string and no order data; a second call is needed for the details.
 * `getOrderByLookupRoute` takes the same three values and answers with the details at once.
 */
export const orderLookupRoute = defineRoute({
  request: { body: OrderLookupParamsSchema },
  response: { schema: ObjectWithKryptoSchema, description: 'Object, containing krypto details for order' },
  errors: [ValidationError, ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Order Lookup',
    description: 'Get order krypto using email, lastName and orderId',
    tags: ['Orders'],
    deprecated: true,
  },
});

/**
 * Uses the schema of `orderLookupRoute` as a query instead of a body. That works without
 * converting schemas because all three values are strings.
 */
export const getOrderByLookupRoute = defineRoute({
  request: { query: OrderLookupParamsSchema },
  response: orderDetailsResponse,
  errors: [BadRequestError, ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Get an Order',
    description: 'Get order details given a lastName, email and an orderId',
    tags: ['Orders'],
  },
});

/**
 * Lists the short form, without lines, addresses or payments. The `orderCreated` filter is
 * optional, so a caller that wants only the requests still waiting has to send 'false' explicitly.
 */
export const getOrderCreationRequestRoute = defineRoute({
  request: { query: GetOrderCreationRequestsQuerySchema },
  response: {
    schema: GetOrderCreationRequestsResponseSchema,
    description: 'Object, containing an array of orders',
  },
  errors: [
    BadRequestError,
    ForbiddenError,
    GenericUserNotAllowedError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get the order creation requests for the user',
    description: 'Get the order creation requests for the user specified by the given token',
    tags: ['OrderCreationRequests'],
  },
});

/**
 * Returns the full form with lines, charges and payment instructions. The `id` of a list entry is
 * the value to send as `orderCreationRequestId`; only the key differs.
 */
export const getOrderCreationRequestByIdRoute = defineRoute({
  request: { params: OrderCreationRequestIdSchema },
  response: { schema: OrderCreationRequestSchema, description: 'Object, containing order details' },
  errors: [
    ForbiddenError,
    NotFoundError,
    GenericUserNotAllowedError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get an order creation request',
    description: 'Retrieves an order creation request given its id',
    tags: ['OrderCreationRequests'],
  },
});
