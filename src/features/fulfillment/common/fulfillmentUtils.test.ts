import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeProduct } from '@test/fakes';
import {
  cartLine,
  deliverable,
  delivery,
  heldPickup,
  heldSameDay,
  heldShipping,
  storeTimeZone,
  threePm,
} from './deliveryFixture';
import type { FulfillmentOption } from './FulfillmentOption';
import {
  filterByMethod,
  formatCutOffTime,
  getDefaultFulfillmentOption,
  getQuantityErrorText,
  toCartItemFulfillment,
} from './fulfillmentUtils';

const { StorePickup, HomeShipping, SameDayDelivery } = FulfillmentMode;

const sameDay = (changes: object = {}): FulfillmentOption => ({
  mode: SameDayDelivery,
  storeId: '7',
  deliveryOptions: { ...delivery, availableQuantity: 5, ...changes },
});

test.each([
  [
    { mode: StorePickup, storeId: '7' },
    { mode: StorePickup, options: { storeId: '7' } },
  ],
  [{ mode: HomeShipping, storeId: '7' }, { mode: HomeShipping }],
  [
    sameDay({ totalShippingCost: undefined }),
    { mode: SameDayDelivery, options: { ...delivery, storeId: '7' } },
  ],
])('a complete choice becomes a request: %j', (option, request) => {
  expect(toCartItemFulfillment(option)).toStrictEqual(request);
});

test.each<FulfillmentOption>([
  { storeId: '7' },
  { mode: StorePickup },
  { mode: StorePickup, storeId: '' },
  { mode: SameDayDelivery, storeId: '7' },
  { ...sameDay(), storeId: undefined },
  ...['vendor', 'windowId', 'expires', 'isWindowExpired'].map((field) => sameDay({ [field]: undefined })),
])('an incomplete choice becomes none: %j', (option) => {
  expect(toCartItemFulfillment(option)).toBeUndefined();
});

test.each([
  [{}, StorePickup],
  [{ storePickable: false }, HomeShipping],
  [{ storePickable: false, shippable: false, delivery: deliverable }, SameDayDelivery],
  [{ storePickable: false, shippable: false }, undefined],
])('a product with %j starts as %s', (fields, mode) => {
  expect(getDefaultFulfillmentOption(fakeProduct(fields))).toEqual({ mode });
});

test('a cart line starts as what it holds', () => {
  const options = [heldPickup('7'), heldShipping, heldSameDay()].map((held) =>
    getDefaultFulfillmentOption(cartLine('a', 1, held), { quantity: 4 }),
  );
  expect(options).toEqual([
    { mode: StorePickup, storeId: '7' },
    { mode: HomeShipping },
    {
      mode: SameDayDelivery,
      storeId: '8968',
      deliveryOptions: { ...heldSameDay().options, availableQuantity: 4 },
    },
  ]);
  expect(filterByMethod(options, HomeShipping)).toEqual([options[1]]);
  expect(
    getDefaultFulfillmentOption(cartLine('a', 1, heldSameDay())).deliveryOptions?.availableQuantity,
  ).toBe(0);
});

test.each([
  [threePm, storeTimeZone, '3 pm'],
  ['2025-06-02T19:05:00.000Z', 'Pacific/Honolulu', '9:05 am'],
  [threePm, undefined, undefined],
  [undefined, storeTimeZone, undefined],
])('the cut-off %s in %s reads %s', (time, zone, text) => {
  expect(formatCutOffTime(time, zone)).toBe(text);
});

test.each([
  [0, 'Currently Out of Stock'],
  [3, 'Quantity Unavailable'],
  [undefined, 'Quantity Unavailable'],
])('an available quantity of %s reads "%s"', (quantity, text) => {
  expect(getQuantityErrorText(quantity)).toBe(text);
});
