/*
 * Checks how orders reach the customer: same-day delivery, standard shipping and pickup by another
 * person. Each test logs in a new guest, so carts, default stores and pickup persons do not carry
 * over. Eligibility tells whether a store delivers an item to a ZIP code, while the estimate adds
 * the price and the delivery windows. The seeded ZIP codes stand for different situations, and the
 * tests rely on those differences.
 */
import { DeliveryEstimateSchema, EligibilityResponseSchema } from '@client/contract/catalog/sameDayDelivery';
import { LightCartSchema, ShipModeSchema } from '@client/contract/commerce/cart';
import { productNumbered } from '../seed/products';
import { testApi } from './testApi';

const api = testApi();
const sku = productNumbered('KGD-35').id;

let token: string;
beforeEach(async () => {
  token = await api.logInGuest();
});
const send = (operation: string, body?: object) => api.send(operation, body, token);
const items = [{ sku, quantity: 1 }];
/**
 * Without a ZIP code the field is undefined and JSON leaves it out, so the API sees a request that
 * names no place.
 */
const eligibility = async (zip?: string) =>
  EligibilityResponseSchema.parse(await send('POST /delivery/eligibility', { zip, items }));
const estimate = async (zip: string) =>
  DeliveryEstimateSchema.parse(await send('POST /cart/estimate', { zip, items }));

test('a store delivers the same day around it', async () => {
  // The longer ZIP code is accepted and comes back as it was sent, not cut to five digits.
  const { deliveryEligibleProducts, storeTimeZone, cutOffTime } = await eligibility('43222-1234');
  expect(deliveryEligibleProducts).toMatchObject([{ sku, zip: '43222-1234', method: { SDD: {} } }]);
  expect([storeTimeZone, cutOffTime]).toEqual(['America/New_York', expect.any(String)]);
  const { deliveryWindows, ...offer } = await estimate('43222');
  expect(offer).toMatchObject({ deliveryMethod: 'SDD', orvLocationId: '1204', totalShippingCost: 7.99 });
  expect(deliveryWindows).toMatchObject([{ windowId: expect.any(String), isExpired: false }]);
  expect((await estimate('43215')).totalShippingCost).toBe(0);
});

test('without a ZIP code the delivery would go to the user', async () => {
  // A new guest has no store yet, so there is nowhere to deliver. Once a default store is chosen,
  // its ZIP code takes the place of the missing one.
  expect(await eligibility()).toEqual({ deliveryEligibleProducts: [], isZipCodeEligibleForSdd: false });
  await send('PUT /user/defaultStoreId', { storeNumber: '5501' });
  expect((await eligibility()).deliveryEligibleProducts).toMatchObject([{ zip: '80218' }]);
});

test('some ZIP codes have delivery problems', async () => {
  // Returns whether a store serves the ZIP code at all, and how many items it can deliver. This
  // separates no store (false), a store without the item (true and undefined) and a store with
  // just one left (true and 1).
  const served = async (zip: string) => {
    const { deliveryEligibleProducts, storeTimeZone } = await eligibility(zip);
    return [storeTimeZone !== undefined, deliveryEligibleProducts[0]?.method.SDD?.availableQuantity];
  };
  expect(await served('32601')).toEqual([false, undefined]);
  expect(await served('43202')).toEqual([true, undefined]);
  expect(await served('43210')).toEqual([true, 1]);
  // An estimate can succeed without a usable window: the list may be empty, or its one window may
  // already have expired.
  expect((await estimate('43203')).deliveryWindows).toEqual([]);
  expect((await estimate('43204')).deliveryWindows).toMatchObject([{ isExpired: true }]);
  for (const zip of ['43205', '32601']) {
    expect(await send('POST /cart/estimate', { zip, items })).toMatchObject({ name: 'NotFoundError' });
  }
});

test('an expired delivery window is replaced by the next one at checkout', async () => {
  const options = {
    storeId: '1201',
    zip: '43215',
    vendor: 'roadie',
    totalShippingCost: 0,
    isWindowExpired: false,
  };
  // One millisecond before the world's present, so the window is already over when the item is
  // added, although its options claim otherwise.
  const expires = new Date(api.world.now() - 1).toISOString();
  const fulfillment = { mode: 'same_day_delivery', options: { ...options, expires } };
  await send('POST /cart/items', { items: [{ productId: sku, quantity: 1, fulfillment }] });
  const isExpired = (isWindowExpired: boolean) => ({
    orderItems: [{ fulfillment: { options: { isWindowExpired } } }],
  });
  // Reading the cart reports the window as expired despite the false that was sent, so the flag
  // follows the time. Locking the cart then brings in a window that is still open.
  expect(await send('GET /cart/light')).toMatchObject(isExpired(true));
  expect(await send('POST /cart/light/recalculateLockAndGetCart')).toMatchObject(isExpired(false));
});

test('standard shipping is free from $35', async () => {
  const fulfillment = { mode: 'home_shipping' };
  const productId = productNumbered('QB22').id;
  // The item's id is kept because the quantity is changed through it further down.
  const { items: added } = (await send('POST /cart/items', {
    items: [{ productId, quantity: 1, fulfillment }],
  })) as { items: { orderItemId: string }[] };
  const modes = async () => {
    const { shipModes } = (await send('GET /cart/shippingMethods')) as { shipModes: unknown[] };
    return shipModes
      .map((mode) => ShipModeSchema.parse(mode))
      .map(({ amount, selected }) => [amount, selected]);
  };
  const cart = async () => LightCartSchema.parse(await send('GET /cart/light'));

  // One blade costs 24.99, which is 10.01 short of 35, so the standard mode still costs 5.99. It
  // is selected without anyone having chosen it.
  expect(await modes()).toEqual([
    [5.99, true],
    [12.99, false],
    [24.99, false],
  ]);
  expect(await cart()).toMatchObject({
    orderPrice: { totalShipping: 5.99 },
    amountToQualifyForFreeShipping: 10.01,
  });
  // Two blades cost 49.98 and pass the limit, so the standard mode becomes free and stays
  // selected.
  await send(`PATCH /cart/items/${added[0]?.orderItemId}`, { quantity: 2 });
  expect((await modes())[0]).toEqual([0, true]);
  // The free offer does not extend to this faster mode, which keeps its full price of 24.99.
  await send('PUT /cart/shippingMethod', { shipModeId: '40503' });
  expect((await cart()).orderPrice.totalShipping).toBe(24.99);
});

test('one other person can collect the order', async () => {
  const person = { firstName: 'Sam', lastName: 'Hill', email: 'sam@example.com', phone: '6145550100' };
  const operation = '/cart/pickupPerson';
  // The order of these calls matters, as each depends on what the last one left. Adding works only
  // while nobody is named; changing and removing work only while somebody is.
  expect(await send(`GET ${operation}`)).toMatchObject({ name: 'NotFoundError' });
  expect(await send(`POST ${operation}`, person)).toMatchObject({ pickupPerson: person });
  expect(await send(`POST ${operation}`, person)).toMatchObject({ name: 'ConflictError' });
  const other = { ...person, firstName: 'Kim' };
  expect(await send(`PATCH ${operation}`, other)).toMatchObject({ pickupPerson: other });
  // Deleting returns the person who was removed, here Kim, which also shows that the change before
  // it was kept.
  expect(await send(`DELETE ${operation}`)).toMatchObject({ pickupPerson: other });
  expect(await send(`DELETE ${operation}`)).toMatchObject({ name: 'NotFoundError' });
  expect(await send(`PATCH ${operation}`, person)).toMatchObject({ name: 'NotFoundError' });
});

// The rows mix two kinds of refusal: input that breaks the contract gives ValidationError, while a
// well-formed id that matches nothing gives NotFoundError.
test.each([
  ['POST /cart/pickupPerson', { firstName: 'Sam' }, 'ValidationError'],
  ['PUT /cart/shippingMethod', { shipModeId: '1' }, 'NotFoundError'],
  ['PUT /cart/shippingAddress', { addressId: '1' }, 'NotFoundError'],
  ['GET /cart/shippingMethods?zipCode=1', undefined, 'ValidationError'],
  ['POST /delivery/eligibility', { items: [] }, 'ValidationError'],
])('%s %j is refused with %s', async (operation, body, name) => {
  expect(await send(operation, body)).toMatchObject({ name });
});
