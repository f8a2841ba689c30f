import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeProduct } from '@test/fakes';
import { act, renderHook } from '@testing-library/react-native';
import { DefaultFulfillmentMethod } from './FulfillmentOption';
import { useDefaultFulfillment } from './useDefaultFulfillment';

const { StorePickup, HomeShipping, SameDayDelivery } = FulfillmentMode;
const inStock = { product: fakeProduct(), availableInStore: true, defaultStore: { id: '7' } };

test.each([
  [{}, { mode: StorePickup, storeId: '7' }],
  [{ availableInStore: false }, { mode: StorePickup }],
  [{ product: fakeProduct({ storePickable: false }) }, { mode: HomeShipping }],
  [{ product: fakeProduct({ storePickable: false, shippable: false }) }, {}],
  [{ defaultFulfillment: { mode: HomeShipping } }, { mode: HomeShipping }],
  [{ defaultFulfillment: { mode: SameDayDelivery } }, {}],
])('the first choice (%#)', (inputs, option) => {
  const { result } = renderHook(() => useDefaultFulfillment({ ...inStock, ...inputs }));
  expect(result.current.fulfillmentOption).toEqual(option);
});

test('the store follows the inputs, the mode only the shopper, and another product starts afresh', () => {
  const { result, rerender } = renderHook(useDefaultFulfillment, { initialProps: inStock });
  const first = result.current.fulfillmentOption;
  rerender({ ...inStock, defaultStore: { id: '7' }, defaultFulfillment: { mode: HomeShipping } });
  expect(result.current.fulfillmentOption).toBe(first);

  rerender({ ...inStock, defaultStore: { id: '8' } });
  expect(result.current.fulfillmentOption).toEqual({ mode: StorePickup, storeId: '8' });

  act(() => result.current.setFulfillmentOptionUsingDefaultMethod(DefaultFulfillmentMethod.Shipping));
  expect(result.current.fulfillmentOption).toEqual({ mode: HomeShipping });

  rerender({ ...inStock, product: fakeProduct({ id: '2' }) });
  expect(result.current.fulfillmentOption).toEqual(first);
});
