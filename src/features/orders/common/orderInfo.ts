import type { BaseOrderDetails } from '@client/contract/commerce/order';
import type { OrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import dayjs from 'dayjs';
import { isBaseOrderDetails } from '@/core/analytics/orderItemHelpers';

/** A placed order, or the request that will become one. */
export type OrderInfo = BaseOrderDetails | OrderCreationRequest;

export const pendingStatus = 'Order Pending';

export const getOrderNumber = (order: OrderInfo) => (isBaseOrderDetails(order) ? order.orderId : order.id);

export const getAllItems = ({ ispuItems, sddItems, sthItems }: OrderInfo) => [
  ...(ispuItems ?? []),
  ...(sddItems ?? []),
  ...(sthItems ?? []),
];

export const formatOrderDate = (placedDate: string) => dayjs(placedDate).format('MMMM DD, YYYY');
