import type { OrderItemFulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeCart, fakeOrderItem } from '@test/fakes';
import { toCartView } from '../common/cartView';
import { getCartSections, getSuggestedStoreFulfillment } from './cartSections';

const pickedUpAt = (storeId: string) =>
  fakeOrderItem({
    fulfillment: { mode: FulfillmentMode.StorePickup, options: { storeId } } as OrderItemFulfillment,
  });
const cart = toCartView(
  fakeCart({
    orderItems: [fakeOrderItem({ factoryDirectOrder: true }), pickedUpAt('120'), pickedUpAt('35')],
  }),
);

test.each([
  [true, 'fdo'],
  [false, 'ship-to-home'],
])('stores come first, by number; with the factory-direct policy %s, then %s', (policy, lastKey) => {
  const sections = getCartSections(cart, policy);
  expect(sections.map(({ key }) => key)).toEqual(['store-pickup-35', 'store-pickup-120', lastKey]);
  expect(sections.map((section) => !!section.endsWithPickupPerson)).toEqual([false, true, false]);
});

test.each([
  ['120', '120'],
  ['7', '35'],
])('with the default store %s, store %s is suggested', (defaultStoreId, suggested) => {
  const sections = getCartSections(cart, true);
  expect(getSuggestedStoreFulfillment(sections, defaultStoreId)?.options.storeId).toBe(suggested);
});
