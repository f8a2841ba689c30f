import type { OrderItem } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type {
  BaseOrderDetails,
  DeliveryOrderItem,
  PartialOrder,
  PickupOrderItem,
  SameDayDeliveryOrderItem,
} from '@client/contract/commerce/order';
import type {
  BaseOrderCreationRequest,
  OrderCreationRequest,
} from '@client/contract/commerce/orderCreationRequest';
import dayjs from 'dayjs';
import type { ProductPriceAsyncState } from '../catalog/ProductPriceAsyncState';

/** How long the Apple Pay sheet takes to close, in milliseconds. */
export const ON_APPLE_PAY_MODAL_CLOSE_DELAY = 1500;

/** The periods that the order history can be limited to. */
export enum OrderFilter {
  PastTwoMonths = 'past_2_months',
  PastHalfYear = 'past_6_months',
  FromHalfToOneYear = '6_months_to_1_year',
  FromOneToTwoYears = '1_year_to_2_years',
  FromTwoToFiveYears = '2_years_to_5_years',
  AllOrders = 'all_orders',
}

/** Start and end of each period, in months before today. */
const periods: Partial<Record<OrderFilter, [from: number, to?: number]>> = {
  [OrderFilter.PastTwoMonths]: [2],
  [OrderFilter.PastHalfYear]: [6],
  [OrderFilter.FromHalfToOneYear]: [12, 6],
  [OrderFilter.FromOneToTwoYears]: [24, 12],
  [OrderFilter.FromTwoToFiveYears]: [60, 24],
};

/**
 * Returns the period as dates like "2024-02-29", or undefined for all orders. No end date means until now.
 */
export function calculateTimeRange(filter: OrderFilter): { from: string; to?: string } | undefined {
  const period = periods[filter];
  if (!period) return undefined;
  const today = dayjs();
  const [from, to] = period.map((months = 0) => today.subtract(months, 'month').format('YYYY-MM-DD'));
  return { from: from as string, ...(to && { to }) };
}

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

/** Returns a cart line's price in the form that product price components take. */
export const getPriceAsyncStateForOrderItem = ({
  orderItemId,
  salePrice,
  coreCharge,
  regularPrice,
}: Pick<OrderItem, 'orderItemId' | 'salePrice' | 'coreCharge' | 'regularPrice'>): ProductPriceAsyncState => ({
  id: orderItemId,
  error: undefined,
  loading: false,
  item: { id: orderItemId, unitPrice: salePrice, corePrice: coreCharge, regularRetail: regularPrice },
});

// These guards check which fields a record has, not their values.

/** False for an order that is still being created. */
export const isBaseOrderDetails = (
  order: BaseOrderDetails | OrderCreationRequest,
): order is BaseOrderDetails => 'orderStatus' in order;

/** Like `isBaseOrderDetails`, for an entry of the order history. */
export const isPartialOrder = (order: PartialOrder | BaseOrderCreationRequest): order is PartialOrder =>
  'orderStatus' in order;

export const isPickableItem = (item: OrderedItem): item is PickupOrderItem =>
  item.fulfillmentMode === FulfillmentMode.StorePickup && !!item.store;

interface WithOrderItemId {
  orderItemId: string;
}

/** Whether the item is a cart or order line rather than a product. */
export const isOrderItem = <Item extends object>(item: Item): item is Extract<Item, WithOrderItemId> =>
  'orderItemId' in item;

type ItemOrProduct = (WithOrderItemId & { productId: string }) | { id: string };

export const getProductId = (item: ItemOrProduct): string => (isOrderItem(item) ? item.productId : item.id);

export const getOrderItemId = (item: ItemOrProduct): string | undefined =>
  isOrderItem(item) ? item.orderItemId : undefined;

/** Whether the record has the full product details. */
export const isExtendedProduct = <Item extends object>(
  product: Item,
): product is Extract<Item, { factoryDirectOrder: boolean }> => 'factoryDirectOrder' in product;
