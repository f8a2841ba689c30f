import type { BaseOrderDetails } from '@client/contract/commerce/order';
import type { OrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import dayjs from 'dayjs';
import { isBaseOrderDetails } from '@/core/orders/orderRecords';

/** A placed order, or the request that will become one. */
export type OrderInfo = BaseOrderDetails | OrderCreationRequest;

export const pendingStatus = 'Order Pending';

export const getOrderNumber = (order: OrderInfo) => (isBaseOrderDetails(order) ? order.orderId : order.id);

export const getAllItems = ({ ispuItems, sddItems, sthItems }: OrderInfo) => [
  ...(ispuItems ?? []),
  ...(sddItems ?? []),
  ...(sthItems ?? []),
];

/** All times are in UTC, but those of an order's details don't say so: "2020-12-21 09:52:44.51". */
export const formatOrderDate = (placedDate: string) =>
  dayjs(`${placedDate.slice(0, 19).replace(' ', 'T')}Z`).format('MMMM DD, YYYY');
