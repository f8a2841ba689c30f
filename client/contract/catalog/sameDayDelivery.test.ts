/*
 * Checks the request rules of same-day delivery, mainly which message the first failed rule gives.
 * The quantity 0 and a hyphenated nine-digit ZIP code are accepted.
 */
import { DeliveryInfoRequestSchema, OrderIdParamSchema } from './sameDayDelivery';

const item = { sku: '10435712', quantity: 1 };

test.each([
  [{ items: [item] }, undefined],
  [{ zip: '12345-6789', items: [{ ...item, quantity: 0 }] }, undefined],
  [{ items: [] }, 'Items are not set.'],
  [{ items: [{ ...item, sku: '' }] }, 'Invalid item sku'],
  [{ items: [{ ...item, quantity: -1 }] }, 'Invalid quantity'],
  [{ items: [{ ...item, quantity: 1.5 }] }, 'Invalid quantity'],
  [{ zip: '123456789', items: [item] }, 'Invalid zip code provided.'],
])('the estimate request %j: %s', (request, message) => {
  // A valid request has no error, so the chain yields undefined, which is the expected value in
  // the first two rows.
  expect(DeliveryInfoRequestSchema.safeParse(request).error?.issues[0]?.message).toBe(message);
});

test('an order id is trimmed before it is checked', () => {
  expect(OrderIdParamSchema.parse({ orderId: ' 123456789 ' })).toEqual({ orderId: '123456789' });
  expect(() => OrderIdParamSchema.parse({ orderId: '  ' })).toThrow('Order number is not set.');
});
