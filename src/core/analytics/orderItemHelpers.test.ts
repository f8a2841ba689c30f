import {
  calculateTimeRange,
  getOrderItemId,
  getProductId,
  isExtendedProduct,
  isPickableItem,
  OrderFilter,
  toHomeDeliveryGroupItem,
  toStoreDeliveryGroupItem,
} from './orderItemHelpers';
import { pickupLine, shippedLine } from './samplesFixture';

it.each<[string, OrderFilter, object | undefined]>([
  ['2024-08-31', OrderFilter.PastHalfYear, { from: '2024-02-29' }],
  ['2024-08-31', OrderFilter.FromHalfToOneYear, { from: '2023-08-31', to: '2024-02-29' }],
  ['2024-03-10', OrderFilter.PastTwoMonths, { from: '2024-01-10' }],
  ['2024-03-10', OrderFilter.FromOneToTwoYears, { from: '2022-03-10', to: '2023-03-10' }],
  ['2024-03-10', OrderFilter.FromTwoToFiveYears, { from: '2019-03-10', to: '2022-03-10' }],
  ['2024-03-10', OrderFilter.AllOrders, undefined],
])('on %s, "%s" means %j', (today, filter, range) => {
  jest.useFakeTimers({ now: new Date(`${today}T12:00`) });
  expect(calculateTimeRange(filter)).toEqual(range);
});

it('distinguishes records by their fields', () => {
  const line = { orderItemId: '98', productId: '1' };
  expect([getProductId(line), getOrderItemId(line)]).toEqual(['1', '98']);
  expect([getProductId({ id: '1' }), getOrderItemId({ id: '1' })]).toEqual(['1', undefined]);
  expect([{ factoryDirectOrder: false }, {}].map(isExtendedProduct)).toEqual([true, false]);
  expect([pickupLine, shippedLine].map(isPickableItem)).toEqual([true, false]);
});

it("shows an order's lines with their tracking where they are delivered", () => {
  const shown = {
    manufacturerName: 'Pro',
    productId: '1',
    productName: 'Brake Pads',
    partNumber: 'P1',
    thumbnail: '',
    warrantyDetails: '1 year',
    adjustment: -1.5,
    coreCharge: 0,
    quantity: 3,
    unitPrice: 10,
    totalPrice: 30,
    orderItemId: '98',
  };
  expect(toHomeDeliveryGroupItem(shippedLine)).toStrictEqual({ ...shown, shipmentTracking: [] });
  expect(toStoreDeliveryGroupItem(pickupLine)).toStrictEqual({ ...shown, productId: '2' });
});
