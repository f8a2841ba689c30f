/*
 * Checks which fulfillment records a client may request and which a cart line may hold, mode by
 * mode. Both tables run through one helper that reports whether a mode and its options fit the
 * given union.
 */
import {
  FulfillmentSchema,
  OrderItemFulfillmentSchema,
  OrderItemFulfillmentWithSimplifiedSDDSchema,
} from './fulfillment';

/**
 * Leaves out windowId and expires, which are optional, and uses the nine-digit ZIP form.
 */
const sameDay = {
  storeId: '8968',
  totalShippingCost: 0,
  vendor: 'orv',
  isWindowExpired: true,
  zip: '60606-1234',
};
const address = {
  addressId: '1',
  addressLine1: '12 Oak Street',
  addressLine2: '',
  city: 'Albany',
  state: 'NY',
  zipCode: '12207',
};
const store = { storeId: '8968', address: '3401 Hillsborough St', city: 'Raleigh' };

/**
 * Undefined options count as missing, so the same call also tests modes whose options may be left
 * out.
 */
const accepts = (
  record: typeof FulfillmentSchema | typeof OrderItemFulfillmentSchema,
  mode: string,
  options?: object,
) => record.safeParse({ mode, options }).success;

// Home shipping may omit its options, but {} fails because options that are given need
// preferredAddressId. Vendor keys are case-sensitive: 'orv' passes and 'ORV' does not.
test.each([
  ['home_shipping', undefined, true],
  ['home_shipping', {}, false],
  ['home_shipping', { preferredAddressId: '12345' }, true],
  ['store_pickup', undefined, false],
  ['store_pickup', { storeId: '' }, false],
  ['store_pickup', { storeId: '8968' }, true],
  ['same_day_delivery', sameDay, true],
  ['same_day_delivery', { ...sameDay, isWindowExpired: undefined }, false],
  ['same_day_delivery', { ...sameDay, totalShippingCost: -1 }, false],
  ['same_day_delivery', { ...sameDay, vendor: 'ORV' }, false],
  ['by_drone', { storeId: '8968' }, false],
])('a client may request %s with %j: %s', (mode, options, expected) => {
  expect(accepts(FulfillmentSchema, mode, options)).toBe(expected);
});

// An empty addressLine2 passes but a missing one fails. A store's details alone do not make a
// same-day delivery, which also needs a zip.
test.each([
  ['home_shipping', undefined, true],
  ['home_shipping', address, true],
  ['home_shipping', { ...address, addressLine2: undefined }, false],
  ['store_pickup', store, true],
  ['same_day_delivery', store, false],
  ['same_day_delivery', { ...store, zip: '60606' }, true],
])('a line may hold %s with %j: %s', (mode, options, expected) => {
  expect(accepts(OrderItemFulfillmentSchema, mode, options)).toBe(expected);
});

test('a malformed ZIP code is reported as such', () => {
  const result = FulfillmentSchema.safeParse({
    mode: 'same_day_delivery',
    options: { ...sameDay, zip: '6060' },
  });
  // The array must match in length too, so the ZIP code has to be the sole issue.
  expect(result.error?.issues).toMatchObject([
    { message: 'Invalid zip code provided.', path: ['options', 'zip'] },
  ]);
});

test('the simplified record keeps only the mode of a same-day delivery', () => {
  const held = { mode: 'same_day_delivery', options: { ...store, zip: '60606' } };
  // Parsing succeeds and drops the options, since the simplified member knows no such key.
  expect(OrderItemFulfillmentWithSimplifiedSDDSchema.parse(held)).toEqual({ mode: 'same_day_delivery' });
});
