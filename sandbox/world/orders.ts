import { createHash } from 'node:crypto';
import type { BaseOrderDetails, PartialOrder } from '@client/contract/commerce/order';
import type { OrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import { CanceledOrderType, OrderStatusLabel } from '@client/contract/commerce/orderEnums';
import { BadRequestError } from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import type { World } from './createWorld';
import type { User } from './User';

/** A snapshot of an order when it was placed. */
export type OrderRecord = Omit<OrderCreationRequest, 'id' | 'status' | 'placedDate' | 'orderCreated'>;

interface OrderStep {
  /** In ms of the world's clock. It may be in the future. */
  at: number;
  status: OrderStatusLabel;
}

export interface Order {
  orderId: string;
  placedAt: number;
  /** The order's status changes, in sequence. Before the first one it is only a request. */
  steps: OrderStep[];
  record: OrderRecord;
  /** The shop still lists the request, though the order exists. */
  isStillRequested?: boolean;
  /** The order appears cancellable, but the store refuses. */
  isBeyondCancellation?: boolean;
  /** Reverses what the order has consumed. */
  undo?: () => void;
}

/** A user's orders, oldest first. */
export type OrdersState = Order[];

export const createOrders = (): OrdersState => [];

export function keepOrder(world: World, user: User, order: Order) {
  user.orders.push(order);
  world.orders.set(order.orderId, order);
}

const minute = 60 * 1000;
const hour = 60 * minute;

/** Schedules the status changes of a new order. */
export function planSteps(world: World, { sddItems, sthItems }: OrderRecord): OrderStep[] {
  const later = (ms: number, status: OrderStatusLabel) => ({ at: world.now() + ms, status });
  const created = later(5000, OrderStatusLabel.InProcess);
  if (sddItems.length > 0) {
    return [
      created,
      later(15 * minute, OrderStatusLabel.OutForDelivery),
      later(2 * hour, OrderStatusLabel.Delivered),
    ];
  }
  if (sthItems.length > 0) {
    return [
      created,
      later(15 * minute, OrderStatusLabel.Shipped),
      later(72 * hour, OrderStatusLabel.Delivered),
    ];
  }
  return [
    created,
    later(15 * minute, OrderStatusLabel.ReadyForPickup),
    later(24 * hour, OrderStatusLabel.PickedUp),
  ];
}

/** Returns the latest step reached, or undefined while the order is only a request. */
const stepOf = (world: World, { steps }: Order) => steps.findLast(({ at }) => at <= world.now());

/** Whether the order is listed among the pending creation requests. */
export const isRequested = (world: World, order: Order) => order.isStillRequested || !stepOf(world, order);

/** Returns the key that opens an order from the link in its e-mail. */
export const accessKeyOf = ({ orderId }: Pick<Order, 'orderId'>) =>
  createHash('sha256').update(orderId).digest('hex');

/** Whether an order can be cancelled. A same-day delivery never can. */
const isCancellable = (world: World, order: Order) =>
  stepOf(world, order)?.status === OrderStatusLabel.InProcess && order.record.sddItems.length === 0;

export function cancelOrder(world: World, order: Order): CanceledOrderType {
  if (!isCancellable(world, order) || order.isBeyondCancellation) {
    throw new ApiError(BadRequestError, 'This order can no longer be cancelled.');
  }
  const now = world.now();
  order.steps = [
    ...order.steps.filter(({ at }) => at <= now),
    { at: now, status: OrderStatusLabel.PendingCancellation },
    { at: now + minute, status: OrderStatusLabel.Cancelled },
  ];
  order.undo?.();
  return order.record.ispuItems.length > 0 ? CanceledOrderType.InStorePickUp : CanceledOrderType.ShipToHome;
}

// Orders in the API's format

/** Returns undefined while the order is only a request. */
export function readPartialOrder(world: World, order: Order): PartialOrder | undefined {
  const step = stepOf(world, order);
  return (
    step && {
      orderId: order.orderId,
      orderStatus: step.status,
      placedDate: toTime(order.placedAt),
      lastUpdateDate: toTime(step.at),
      grandTotal: order.record.grandTotal,
    }
  );
}

export const readOrderRequest = (world: World, order: Order): OrderCreationRequest => ({
  ...order.record,
  id: order.orderId,
  status: OrderStatusLabel.InProcess,
  placedDate: toTime(order.placedAt),
  orderCreated: !isRequested(world, order),
});

const shipped: OrderStatusLabel[] = [
  OrderStatusLabel.Shipped,
  OrderStatusLabel.OutForDelivery,
  OrderStatusLabel.Delivered,
  OrderStatusLabel.Completed,
];
const handedOver = [OrderStatusLabel.Delivered, OrderStatusLabel.Completed, OrderStatusLabel.PickedUp];

/** Returns undefined while the order is only a request. */
export function readOrder(world: World, order: Order): BaseOrderDetails | undefined {
  const { orderId, record, placedAt } = order;
  const status = stepOf(world, order)?.status;
  if (!status) return undefined;
  const items = [...record.ispuItems, ...record.sddItems, ...record.sthItems];
  // A parcel gets its tracking number when it ships.
  const withTracking = <Item extends { shipmentTracking: unknown[] }>(item: Item) =>
    shipped.includes(status) ? item : { ...item, shipmentTracking: [] };
  return {
    ...record,
    sddItems: record.sddItems.map(withTracking),
    sthItems: record.sthItems.map(withTracking),
    orderId,
    orderStatus: status,
    // To the hundredth of a second, and without a zone.
    placedDate: toTime(placedAt).slice(0, 22).replace('T', ' '),
    isCancellable: isCancellable(world, order),
    cancelledItemsCount: status === OrderStatusLabel.Cancelled ? record.totalItemsCount : 0,
    returnableItemQtyMap: handedOver.includes(status)
      ? Object.fromEntries(items.map(({ orderItemId, quantity }) => [orderItemId, quantity]))
      : {},
    sentToOms: true,
  };
}

const toTime = (ms: number) => new Date(ms).toISOString();
