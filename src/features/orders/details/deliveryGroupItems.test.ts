import { pickupLine, shippedLine } from '@/core/analytics/samplesFixture';
import { toHomeDeliveryGroupItem, toStoreDeliveryGroupItem } from './deliveryGroupItems';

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
