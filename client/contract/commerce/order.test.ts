/*
 * Checks the order schemas where a plain reading of the types would not be enough: the status list
 * against its enum, the guest fields of a cancellation, the conversion of query strings, and the
 * separation of delivery lines by their mode.
 */
import {
  CancelOrderRequestSchema,
  DeliveryOrderItemSchema,
  GetOrdersRequestSchema,
  OrderStatusSchema,
  SameDayDeliveryOrderItemSchema,
} from './order';
import { OrderStatusLabel } from './orderEnums';

// Sets are compared because the schema and the enum list the labels in different orders. A label
// added to the enum alone fails here.
test('every status is one of the API', () => {
  expect(new Set(OrderStatusSchema.options)).toEqual(new Set(Object.values(OrderStatusLabel)));
});

test.each([
  [{}, true],
  [{ email: 'ann@example.com', lastName: 'M' }, true],
  [{ email: 'ann@example.com' }, false],
  [{ lastName: 'Miller' }, false],
  [{ email: 'ann@example.com', lastName: '' }, false],
  [{ email: 'ann', lastName: 'Miller' }, false],
  [{ reason: 'XXX' }, false],
])('an order is cancelled with %j: %s', (change, expected) => {
  // The change is spread last, so `{ reason: 'XXX' }` replaces the valid 'CMN' while the other
  // rows keep it.
  const request = { orderId: '111026678', reason: 'CMN', ...change };
  const result = CancelOrderRequestSchema.safeParse(request);
  expect(result.success).toBe(expected);
  // Equality with the whole request shows that the guest fields survive parsing and are not
  // stripped.
  if (expected) expect(result.data).toEqual(request);
});

test('the history query is parsed from strings', () => {
  const query = { offset: '0', pageSize: '10', sortBy: { field: 'placedDate', descending: 'true' } };
  expect(GetOrdersRequestSchema.parse(query)).toEqual({
    offset: 0,
    pageSize: 10,
    sortBy: { field: 'placedDate', descending: true },
  });
  // `pageSize` is valid here, so it is the missing `offset` that fails: it has no default.
  expect(GetOrdersRequestSchema.safeParse({ pageSize: '10' }).success).toBe(false);
  expect(GetOrdersRequestSchema.safeParse({ ...query, sortBy: { field: 'orderId' } }).success).toBe(false);
});

// The same line goes through both schemas, so only the literal of `fulfillmentMode` can make the
// results differ.
test('a same-day line is not a ship-to-home line', () => {
  const line = {
    url: '',
    thumbnail: '',
    partNumber: 'PXD1563H',
    orderItemId: '987654',
    quantity: 2,
    price: 12,
    totalPrice: 24,
    name: 'Brake pads',
    brandName: 'Orv',
    coreCharges: 0,
    adjustment: 0,
    productId: '123456',
    warrantyDescription: '',
    shipmentTracking: [],
    fulfillmentMode: 'same_day_delivery',
  };
  expect(SameDayDeliveryOrderItemSchema.safeParse(line).success).toBe(true);
  expect(DeliveryOrderItemSchema.safeParse(line).success).toBe(false);
});
