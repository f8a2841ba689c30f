import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { BaseOrderDetails, DeliveryOrderItem, PickupOrderItem } from '@client/contract/commerce/order';
import { OrderStatusLabel } from '@client/contract/commerce/orderEnums';
import { fakeOrderItem, fakeProduct } from '@test/fakes';
import type { TrackedOrderItem } from './firebaseItems';

// For tests: brake pads in the catalogue, in the cart and in the order.

export const brakePaths = [
  ['Brakes', 'Brakes', 'Pads'],
  ['Brakes', 'Rotors', 'Front', 'Vented'],
  ['Filters', 'Oil'],
];

export const brakePads = fakeProduct({ categoryPathsNames: brakePaths, regularPrice: 12, salePrice: 10 });

export const cartLine: TrackedOrderItem = {
  ...fakeOrderItem({ quantity: 3 }),
  promoCodes: [{ code: 'SAVE' }, { code: 'MORE' }],
};

export const orderPrice = {
  total: 107.355,
  totalTax: 7.355,
  balanceDue: 107.355,
  totalCoreCharge: 0,
  subTotal: 92.01,
  totalFees: 0,
  sameDayDeliveryCharge: 0,
  totalShipping: 7.99,
  totalAdjustment: 0,
};

const orderLine = {
  url: '',
  thumbnail: '',
  partNumber: 'P1',
  orderItemId: '98',
  quantity: 3,
  price: 10,
  totalPrice: 30,
  name: 'Brake Pads',
  brandName: 'Pro',
  coreCharges: 0,
  adjustment: -1.5,
  productId: '1',
  warrantyDescription: '1 year',
};

export const shippedLine: DeliveryOrderItem = {
  ...orderLine,
  fulfillmentMode: FulfillmentMode.HomeShipping,
  shipmentTracking: [],
  shipmentInfo: { arrivesIn: '2-3 days', shipsIn: '1 day' },
};

export const pickupLine: PickupOrderItem = {
  ...orderLine,
  productId: '2',
  fulfillmentMode: FulfillmentMode.StorePickup,
  store: {
    state: 'NC',
    storeBrand: 'ORV',
    city: 'Raleigh',
    address1: '1 Main St',
    nickName: '8968',
    zipCode: '27601',
  },
};

export const order: BaseOrderDetails = {
  orderId: '111',
  orderStatus: OrderStatusLabel.InProcess,
  placedDate: '2024-03-10 09:52:44.51',
  isCancellable: true,
  returnableItemQtyMap: {},
  cancelledItemsCount: 0,
  sentToOms: true,
  totalItemsCount: 2,
  sthItems: [shippedLine],
  sddItems: [],
  ispuItems: [pickupLine],
  totalShippingCharge: 7.99,
  totalAdjustment: -3,
  productSubtotal: 60,
  totalTax: 4.2,
  totalFees: 0,
  totalCoreCharge: 0,
  grandTotal: 69.19,
  paymentInstructions: [{ paymentMethod: 'PAYPAL', amount: 60 }, { amount: 9.19 }],
};
