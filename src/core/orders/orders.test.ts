import { pickupLine, shippedLine } from '../analytics/samplesFixture';
import { getOrderItemId, getProductId, isExtendedProduct } from './cartLines';
import { isPickableItem } from './orderRecords';

it('distinguishes records by their fields', () => {
  const line = { orderItemId: '98', productId: '1' };
  expect([getProductId(line), getOrderItemId(line)]).toEqual(['1', '98']);
  expect([getProductId({ id: '1' }), getOrderItemId({ id: '1' })]).toEqual(['1', undefined]);
  expect([{ factoryDirectOrder: false }, {}].map(isExtendedProduct)).toEqual([true, false]);
  expect([pickupLine, shippedLine].map(isPickableItem)).toEqual([true, false]);
});
