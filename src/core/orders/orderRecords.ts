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

/** False for an order that is still being created. */
export const isBaseOrderDetails = (
  order: BaseOrderDetails | OrderCreationRequest,
): order is BaseOrderDetails => 'orderStatus' in order;

/** Like `isBaseOrderDetails`, for an entry of the order history. */
export const isPartialOrder = (order: PartialOrder | BaseOrderCreationRequest): order is PartialOrder =>
  'orderStatus' in order;

export const isPickableItem = (
  item: DeliveryOrderItem | SameDayDeliveryOrderItem | PickupOrderItem,
): item is PickupOrderItem => item.fulfillmentMode === FulfillmentMode.StorePickup && !!item.store;
