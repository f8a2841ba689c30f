import { ProductWithPriceSchema } from '@client/contract/catalog/product';
import { CartSchema, OrderItemSchema } from '@client/contract/commerce/cart';
import { UserVehicleSchema } from '@client/contract/vehicles/garage';
import { StoreSchema } from '@client/contract/vehicles/store';
import { fakeCart, fakeOrderItem, fakeProduct, fakeStore, fakeVehicle } from './fakes';

it.each([
  ['product', fakeProduct(), ProductWithPriceSchema],
  ['order item', fakeOrderItem(), OrderItemSchema],
  ['cart', fakeCart(), CartSchema],
  ['vehicle', fakeVehicle(), UserVehicleSchema],
  ['store', fakeStore(), StoreSchema],
])('builds a %s that the contract accepts', (_name, record, schema) => {
  expect(schema.parse(record)).toEqual(record);
});

it.each([
  [{ salePrice: 5 }, { regularPrice: 5, onSale: false }],
  [{ regularPrice: 20 }, { salePrice: 20, onSale: false }],
  [{ regularPrice: 20, salePrice: 5 }, { onSale: true }],
])('completes the prices %j', (prices, expected) => {
  expect(fakeProduct(prices)).toMatchObject(expected);
});

it('adds up a cart', () => {
  const orderItems = [fakeOrderItem({ salePrice: 1.1, quantity: 3 }), fakeOrderItem({ coreCharge: 5 })];
  expect(fakeCart({ orderItems, orderPrice: { totalTax: 1, totalAdjustment: -2 } }).orderPrice).toMatchObject(
    {
      subTotal: 13.3,
      totalCoreCharge: 5,
      total: 17.3,
      balanceDue: 17.3,
    },
  );
});
