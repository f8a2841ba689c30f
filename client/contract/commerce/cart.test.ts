/*
 * Runs plain values through the cart schemas and compares either the success flag or the exact
 * list of messages. Most cases are table rows: a small change is spread over a valid base value,
 * so a failure comes from the changed field alone. The message texts are compared literally, so
 * rewording one in a schema breaks its row here.
 */
import type { z } from 'zod';
import {
  AddCartItemParamsSchema,
  DeleteOrderItemsParamsSchema,
  getLightCartRequestSchema,
  OrderItemSchema,
  OrderItemWithoutDeliveryInfoSchema,
  PickupPersonSchema,
  PromoCodeSchema,
  UpdateCartItemsRequestSchema,
} from './cart';
import { updateItemRoute } from './cartRoutes';

/**
 * A successful parse has no `error`, so the chain falls through to an empty list. An expected `[]`
 * therefore means that the value was accepted.
 */
const messages = (record: z.ZodType, value: unknown) =>
  record.safeParse(value).error?.issues.map(({ message }) => message) ?? [];

const home = { mode: 'home_shipping' };
const sameDay = (isWindowExpired: boolean) => ({
  mode: 'same_day_delivery',
  options: { storeId: '8968', totalShippingCost: 5, vendor: 'roadie', zip: '60606', isWindowExpired },
});

test.each([
  [0, false],
  [1, true],
  [99, true],
  [100, false],
])('a line is added with quantity %d: %s', (quantity, expected) => {
  const line = { productId: '15650470', quantity, fulfillment: home };
  expect(AddCartItemParamsSchema.safeParse(line).success).toBe(expected);
});

const nothingToChange = 'Either a valid quantity or a fulfillment need to be specified';

// Quantity 0 or -1 fails only while no fulfillment comes with it. With `home` beside it, quantity
// 0 passes, because the rule asks for one of the two.
test.each([
  [{}, [nothingToChange]],
  [{ quantity: 0 }, [nothingToChange]],
  [{ quantity: -1 }, [nothingToChange]],
  [{ quantity: 2 }, []],
  [{ quantity: 0, fulfillment: home }, []],
  [{ fulfillment: sameDay(false) }, []],
  [{ fulfillment: sameDay(true) }, ['Invalid fulfillment specified: window exprired for SDD']],
])('several lines are changed at once by %j: %j', (change, expected) => {
  const items = [{ orderItemId: '97599932', ...change }];
  expect(messages(UpdateCartItemsRequestSchema, { items })).toEqual(expected);
});

test('a change of no lines is refused', () => {
  expect(messages(UpdateCartItemsRequestSchema, { items: [] })).toEqual([
    'Items update parameters are empty',
  ]);
});

test.each([
  [{}, []],
  [{ fulfillment: sameDay(false) }, []],
  [{ fulfillment: sameDay(true) }, ['Invalid fulfillment specified: exprired window for SDD']],
])('a single line is changed by %j: %j', (change, expected) => {
  // The body schema is not exported, so it is reached through the route. Unlike a line in the bulk
  // update, `{}` passes here.
  expect(messages(updateItemRoute.request.body as z.ZodType, change)).toEqual(expected);
});

// An empty list is refused, but `['']` passes because the ids inside a list have no minimum
// length.
test.each([
  ['2123182288', []],
  [['2123182288', '2123182289'], []],
  [[''], []],
  [[], ['Items to be removed are empty.']],
])('lines are deleted by %j: %j', (orderItemIds, expected) => {
  expect(messages(DeleteOrderItemsParamsSchema, { orderItemIds })).toEqual(expected);
});

test('lines are not deleted by an empty id', () => {
  expect(DeleteOrderItemsParamsSchema.safeParse({ orderItemIds: '' }).success).toBe(false);
});

test('a promotion code may be of no kind, but has to say so', () => {
  const code = { active: true, code: 'MJ20', name: '20% off', amount: 0 };
  expect(PromoCodeSchema.safeParse({ ...code, promoType: null }).success).toBe(true);
  expect(PromoCodeSchema.safeParse(code).success).toBe(false);
});

test('only the full cart requires the availability of its lines', () => {
  expect(OrderItemWithoutDeliveryInfoSchema.shape.availability.safeParse(undefined).success).toBe(true);
  expect(OrderItemSchema.shape.availability.safeParse(undefined).success).toBe(false);
});

// An empty phone breaks two checks and both are reported in order, while nine digits break only
// the second.
test.each([
  [{}, []],
  [{ phone: '919555014' }, ['Phone number is not valid']],
  [{ phone: '' }, ['Missing Phone', 'Phone number is not valid']],
])('a pickup person with %j: %j', (change, expected) => {
  const person = { firstName: 'Ann', lastName: 'Miller', email: 'ann@example.com', phone: '9195550142' };
  expect(messages(PickupPersonSchema, { ...person, ...change })).toEqual(expected);
});

test.each([
  [{}, {}],
  [{ shouldRecalculate: 'false' }, { shouldRecalculate: false }],
])('the query of the light cart %j means %j', (query, expected) => {
  expect(getLightCartRequestSchema.parse(query)).toEqual(expected);
});
