import type {
  DeliveryOrderItem,
  PickupOrderItem,
  SameDayDeliveryOrderItem,
} from '@client/contract/commerce/order';

type OrderedItem = DeliveryOrderItem | SameDayDeliveryOrderItem | PickupOrderItem;

/** Converts an order line for the order details screen. */
const toBaseDeliveryGroupItem = (item: OrderedItem) => ({
  manufacturerName: item.brandName,
  productId: item.productId,
  productName: item.name,
  partNumber: item.partNumber,
  thumbnail: item.thumbnail,
  warrantyDetails: item.warrantyDescription,
  adjustment: item.adjustment,
  coreCharge: item.coreCharges,
  quantity: item.quantity,
  unitPrice: item.price,
  totalPrice: item.totalPrice,
  orderItemId: item.orderItemId,
});

export const toHomeDeliveryGroupItem = (item: DeliveryOrderItem | SameDayDeliveryOrderItem) => ({
  ...toBaseDeliveryGroupItem(item),
  shipmentTracking: item.shipmentTracking,
});

export const toStoreDeliveryGroupItem = (item: PickupOrderItem) => toBaseDeliveryGroupItem(item);
