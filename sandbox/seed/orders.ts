/*
 * Defines past orders in a compact form and lists three histories: a long one that walks through
 * the statuses, a short one and one with a single order. Dates are stored as days before the
 * present and contents as quantities by part number under a fulfillment mode, so one order can mix
 * several modes.
 */
import type { PickupPerson } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { OrderStatusLabel } from '@client/contract/commerce/orderEnums';

/** A past order that the sandbox starts with. */
export interface SeededOrder {
  /**
   * Unique across the three lists, which use separate number ranges. In the long list the written
   * IDs end at 111026621 and the generated ones count on from 111026622, so another written order
   * there means raising that start.
   */
  orderId: string;
  /** Absent while the order is still only a request. */
  status?: OrderStatusLabel;
  /**
   * 0 for an order from today.
   */
  placedDaysAgo: number;
  /** When it reached its status. Defaults to the day of the order. */
  updatedDaysAgo?: number;
  /** Quantities by part number, for each fulfillment mode. */
  lines: Partial<Record<FulfillmentMode, Record<string, number>>>;
  pickupPerson?: PickupPerson;
  isPaidByPayPal?: boolean;
  /** The amount refunded to a new gift card, in cents. */
  refund?: number;
  /**
   * Independent of a missing status: order 111026614 sets it although it is already out for
   * delivery.
   */
  isStillRequested?: boolean;
  /**
   * Tells apart two orders with the same status: 111026612 sets it, 111026611 doesn't.
   */
  isBeyondCancellation?: boolean;
}

/**
 * Short names for use as computed keys in lines. The generated orders alternate between two of
 * them: even indexes, starting with the picked-up order at 0, get StorePickup and odd ones
 * HomeShipping.
 */
const { HomeShipping, StorePickup, SameDayDelivery } = FulfillmentMode;

/**
 * These three baskets are shared between orders, so changing a quantity here changes it in all
 * that use it. Spreading two into one line merges them by part number. That works because their
 * part numbers differ; with the same part in both, the later quantity would replace the earlier
 * one instead of adding to it.
 */
const wipers = { QB22: 2 };
const battery = { 'KGD-35': 1 };
const oil = { 'OFS-5W30': 5 };

/** One order for each possible state. Eleven are from the last six months, which is more than a page. */
export const manyOrders: readonly SeededOrder[] = [
  { orderId: '111026610', placedDaysAgo: 0, lines: { [HomeShipping]: wipers } },
  {
    orderId: '111026611',
    status: OrderStatusLabel.InProcess,
    placedDaysAgo: 0,
    lines: { [HomeShipping]: { ...battery, ...wipers } },
  },
  {
    orderId: '111026612',
    status: OrderStatusLabel.InProcess,
    placedDaysAgo: 1,
    lines: { [StorePickup]: oil },
    isBeyondCancellation: true,
  },
  {
    orderId: '111026613',
    status: OrderStatusLabel.ReadyForPickup,
    placedDaysAgo: 2,
    lines: { [StorePickup]: battery, [HomeShipping]: wipers },
    pickupPerson: { firstName: 'Sam', lastName: 'Hill', email: 'sam.hill@example.com', phone: '6145550188' },
  },
  {
    orderId: '111026614',
    status: OrderStatusLabel.OutForDelivery,
    placedDaysAgo: 0,
    lines: { [SameDayDelivery]: battery },
    isStillRequested: true,
  },
  {
    orderId: '111026615',
    status: OrderStatusLabel.Shipped,
    placedDaysAgo: 4,
    updatedDaysAgo: 2,
    lines: { [HomeShipping]: wipers, [SameDayDelivery]: oil },
    isPaidByPayPal: true,
  },
  {
    orderId: '111026616',
    status: OrderStatusLabel.Completed,
    placedDaysAgo: 10,
    updatedDaysAgo: 6,
    lines: { [StorePickup]: wipers },
  },
  {
    orderId: '111026617',
    status: OrderStatusLabel.Delivered,
    placedDaysAgo: 12,
    updatedDaysAgo: 8,
    lines: { [HomeShipping]: oil },
  },
  {
    orderId: '111026618',
    status: OrderStatusLabel.PendingCancellation,
    placedDaysAgo: 20,
    lines: { [StorePickup]: battery },
  },
  {
    orderId: '111026619',
    status: OrderStatusLabel.Cancelled,
    placedDaysAgo: 25,
    lines: { [HomeShipping]: wipers },
  },
  {
    orderId: '111026620',
    status: OrderStatusLabel.RefundIssued,
    placedDaysAgo: 40,
    updatedDaysAgo: 30,
    lines: { [HomeShipping]: { ...battery, ...oil } },
    refund: 24_99,
  },
  {
    orderId: '111026621',
    status: OrderStatusLabel.BackOrdered,
    placedDaysAgo: 55,
    lines: { [HomeShipping]: battery },
  },
  ...(
    [
      [200, OrderStatusLabel.PickedUp],
      [230, OrderStatusLabel.ReturnPending],
      [260, OrderStatusLabel.OnBackOrder],
      [300, OrderStatusLabel.PaymentAwaitingReview],
      [400, OrderStatusLabel.PaymentApproved],
      [450, OrderStatusLabel.DeclinedPayment],
      [500, OrderStatusLabel.Submitted],
      [600, OrderStatusLabel.InsufficientInventory],
      [800, OrderStatusLabel.ApprovalDenied],
      [900, OrderStatusLabel.Pending],
      [1000, OrderStatusLabel.LockedByStore],
      [1100, OrderStatusLabel.PendingApproval],
      [1200, OrderStatusLabel.Unknown],
    ] as const
  ).map(([placedDaysAgo, status], index) => ({
    orderId: String(111026622 + index),
    status,
    placedDaysAgo,
    lines: { [index % 2 ? HomeShipping : StorePickup]: wipers },
  })),
];

/**
 * One order on its way and one finished. Both reached their status after the day of the order: the
 * first was placed three days ago and shipped two days later.
 */
export const fewOrders: readonly SeededOrder[] = [
  {
    orderId: '111026711',
    status: OrderStatusLabel.Shipped,
    placedDaysAgo: 3,
    updatedDaysAgo: 1,
    lines: { [HomeShipping]: wipers },
  },
  {
    orderId: '111026712',
    status: OrderStatusLabel.PickedUp,
    placedDaysAgo: 90,
    updatedDaysAgo: 89,
    lines: { [StorePickup]: { ...battery, ...wipers } },
  },
];

/**
 * A single order with two products for the same pickup. It has no updatedDaysAgo, so it counts as
 * ready since the day it was placed.
 */
export const waitingOrders: readonly SeededOrder[] = [
  {
    orderId: '111026811',
    status: OrderStatusLabel.ReadyForPickup,
    placedDaysAgo: 1,
    lines: { [StorePickup]: { ...oil, ...wipers } },
  },
];
