import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { actions, getStoreShippedItemQuantities } from './cart';
import { createAppStateStore } from './createAppStateStore';

const line: PartialOrderItem = {
  orderItemId: '1',
  productId: '2',
  quantity: 1,
  fulfillment: { mode: FulfillmentMode.HomeShipping },
};
const freeShippingThreshold = { amount: 35, currency: 'USD' };

it('follows what the server says of the cart', () => {
  const store = createAppStateStore();
  const cart = () => store.getState().cart;

  store.dispatch(actions.fetchFreeShippingThreshold.success(freeShippingThreshold));
  store.dispatch(actions.getPartialOrderItems.request());
  expect(cart()).toMatchObject({ freeShippingThreshold, partialOrderItems: [], isLoading: true });
  store.dispatch(actions.getPartialOrderItems.success({ partialOrderItems: [line] }));
  expect(cart()).toMatchObject({ freeShippingThreshold, partialOrderItems: [line], isLoading: false });

  store.dispatch(actions.getPartialOrderItems.request());
  store.dispatch(actions.getPartialOrderItems.failure(new Error()));
  store.dispatch(actions.fetchFreeShippingThreshold.failure(new Error()));
  expect(cart()).toMatchObject({ freeShippingThreshold, partialOrderItems: [line], isLoading: false });

  store.dispatch(actions.updateCartState({ partialOrderItems: [line], freeShippingThreshold: undefined }));
  expect(cart().freeShippingThreshold).toBeUndefined();
});

it('counts what it holds for pickup in each store', () => {
  const store = createAppStateStore();
  const pickup = (storeId: string, quantity: number): PartialOrderItem => ({
    ...line,
    quantity,
    fulfillment: { mode: FulfillmentMode.StorePickup, options: { storeId, address: '', city: '' } },
  });
  const partialOrderItems = [line, pickup('35', 1), pickup('36', 4), pickup('35', 2)];
  store.dispatch(actions.getPartialOrderItems.success({ partialOrderItems }));
  expect(getStoreShippedItemQuantities(store.getState())).toEqual({ 35: { 2: 3 }, 36: { 2: 4 } });
});

it('has one type that ends as no other does', () => {
  expect(actions.fetchFreeShippingThreshold.failure.type).toBe('FETCH_FREE_SHIPPING_THRESHOLD_ERROR');
});
