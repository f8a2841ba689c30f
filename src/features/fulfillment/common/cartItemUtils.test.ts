import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeOrderItem } from '@test/fakes';
import { getIsCartEmpty, getStoreShippedItemQuantities } from '@/core/store/cart';
import {
  getShouldLockCart,
  getUpdateOrderItemParams,
  toCartItemFulfillment,
  toPartialOrderItems,
} from './cartItemUtils';
import { cartLine, delivery, heldPickup, heldSameDay, heldShipping, storeWithCart } from './deliveryFixture';

const shipping: Fulfillment = { mode: FulfillmentMode.HomeShipping };
const pickup: Fulfillment = { mode: FulfillmentMode.StorePickup, options: { storeId: '8968' } };
const sameDay: Fulfillment = {
  mode: FulfillmentMode.SameDayDelivery,
  options: { ...delivery, storeId: '8968' },
};

test.each([
  [heldPickup(), pickup],
  [heldShipping, shipping],
  [heldSameDay({ totalShippingCost: undefined }), sameDay],
  [heldSameDay({ windowId: undefined }), undefined],
])('a held fulfillment loses its details as a request: %j', (held, request) => {
  expect(toCartItemFulfillment(held)).toStrictEqual(request);
});

test.each([
  [
    'a move to shipping names the address',
    heldPickup(),
    2,
    shipping,
    { fulfillment: { ...shipping, options: { preferredAddressId: 'home' } } },
  ],
  ['a shipped line keeps its address', heldShipping, 3, shipping, { quantity: 3 }],
  ['the same store changes nothing', heldPickup(), 2, pickup, {}],
  ['another store is sent', heldPickup('7'), 2, pickup, { fulfillment: pickup }],
  ['the same window changes nothing', heldSameDay(), 2, sameDay, {}],
  [
    'an incomplete window is replaced',
    heldSameDay({ expires: undefined }),
    2,
    sameDay,
    { fulfillment: sameDay },
  ],
])('updating a line: %s', (_name, held, quantity, fulfillment, changes) => {
  const params = getUpdateOrderItemParams(cartLine('a', 2, held), quantity, fulfillment, 'home');
  expect(params).toStrictEqual({ orderItemId: 'a', ...changes });
});

test.each<[string, Parameters<typeof getShouldLockCart>, boolean]>([
  ['empty', [false, {}, false, false], false],
  ['pickup only', [true, undefined, false, false], true],
  ['shipped without an address', [true, undefined, true, false], false],
  ['shipped to an address', [true, {}, true, false], true],
  ['pickup mixed with same-day', [true, {}, true, true], false],
])('locking a cart that is %s', (_name, facts, shouldLock) => {
  expect(getShouldLockCart(...facts)).toBe(shouldLock);
});

test('a partial line keeps only what other screens need', () => {
  expect(toPartialOrderItems([fakeOrderItem()])).toStrictEqual([cartLine('98', 1, heldShipping)]);
});

test('pickup quantities add up by store and product, without other modes', () => {
  const state = storeWithCart([
    cartLine('a', 2, heldPickup()),
    cartLine('b', 3, heldPickup()),
    { ...cartLine('c', 1, heldPickup()), productId: '2' },
    cartLine('d', 4, heldPickup('7')),
    cartLine('e', 9, heldShipping),
    cartLine('f', 9, heldSameDay()),
  ]).getState();
  expect(getStoreShippedItemQuantities(state)).toEqual({ 8968: { 1: 5, 2: 1 }, 7: { 1: 4 } });
  expect([state, storeWithCart().getState()].map(getIsCartEmpty)).toEqual([false, true]);
});
