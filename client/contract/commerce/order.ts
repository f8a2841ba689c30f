/*
 * Defines the zod schemas for reading, cancelling and looking up orders, with the static types
 * inferred from them at the end. Small schemas are built first and then composed: the line schemas
 * extend a common base, the lines and charges are merged into one flat object, and the order
 * details extend that. Since these are constants evaluated from top to bottom, a schema has to
 * stand above the ones that use it. Query schemas turn text into numbers and booleans, while dates
 * stay strings throughout.
 */
import { z } from 'zod';
import { PagingSchema } from '../registry/PagingSchema';
import { schemaStringAsBoolean, schemaStringAsNumber } from '../registry/schemaStringAs';
import { schemas } from '../registry/schemas';
import { PickupPersonSchema } from './cart';
import { FulfillmentMode } from './fulfillmentEnums';
import { CanceledOrderType, CancellationReason, OrderStatusLabel } from './orderEnums';
import { PaymentMethodSchema } from './payment';

/**
 * The labels are listed one by one instead of passing the whole enum, so a label added to
 * `OrderStatusLabel` has to be added here too. Until then, parsing rejects an order that carries
 * it, and with it the whole history response, because `PartialOrderSchema` uses this schema for
 * each order.
 */
export const OrderStatusSchema = schemas.register(
  'OrderStatus',
  z.enum([
    OrderStatusLabel.PaymentAwaitingReview,
    OrderStatusLabel.BackOrdered,
    OrderStatusLabel.InProcess,
    OrderStatusLabel.PaymentApproved,
    OrderStatusLabel.DeclinedPayment,
    OrderStatusLabel.Submitted,
    OrderStatusLabel.InsufficientInventory,
    OrderStatusLabel.ApprovalDenied,
    OrderStatusLabel.Completed,
    OrderStatusLabel.Pending,
    OrderStatusLabel.PickedUp,
    OrderStatusLabel.Shipped,
    OrderStatusLabel.LockedByStore,
    OrderStatusLabel.PendingApproval,
    OrderStatusLabel.Cancelled,
    OrderStatusLabel.PendingCancellation,
    OrderStatusLabel.OnBackOrder,
    OrderStatusLabel.ReadyForPickup,
    OrderStatusLabel.OutForDelivery,
    OrderStatusLabel.Delivered,
    OrderStatusLabel.ReturnPending,
    OrderStatusLabel.RefundIssued,
    OrderStatusLabel.Unknown,
  ]),
);

/** The status of one line of an order. */
export const OrderItemStatusSchema = z.enum([
  OrderStatusLabel.InProcess,
  OrderStatusLabel.Cancelled,
  OrderStatusLabel.PickedUp,
  OrderStatusLabel.Shipped,
  OrderStatusLabel.Unknown,
]);

// The order history

export const PartialOrderSchema = schemas.register(
  'PartialOrder',
  z.object({
    grandTotal: z.number().meta({ example: 43.48 }),
    orderId: z.string().meta({ example: '111026678' }),
    orderStatus: OrderStatusSchema,
    placedDate: z.string().meta({ example: '2019-12-13T09:44:39.979Z' }),
    lastUpdateDate: z.string().meta({ example: '2019-12-13T09:44:39.979Z' }),
  }),
);

/**
 * Only the code is certain; a shipment can lack a tracking link, so check `url` before rendering
 * one.
 */
export const ShipmentTrackingSchema = schemas.register(
  'ShipmentTracking',
  z.object({
    code: z.string().meta({ example: '12345' }),
    url: z.string().optional().meta({ description: 'Url used for tracking' }),
  }),
);

/**
 * An empty history is a valid answer with an empty `orders` array, but `paging` has to be present
 * even then.
 */
export const GetOrdersResponseSchema = schemas.register(
  'GetOrdersResponse',
  z.object({ orders: z.array(PartialOrderSchema), paging: PagingSchema }),
);

/**
 * Both values are required: the access key does not replace the order id, in contrast to
 * `ObjectWithKryptoSchema`, where a single string is enough.
 */
export const GetGuestOrderDetailsRequestSchema = schemas.register(
  'GetGuestOrderDetailsRequest',
  z.object({
    orderId: z.string().meta({ example: '111026678' }),
    accessKey: z.string().meta({
      description: 'Encrypted string that provides access to order details',
      example: '0123456789abcdef0123456789abcdef0123456789abcdef0123456789abcdef',
    }),
  }),
);

/**
 * Once a range is given, `from` is required and only the end may stay open. Both bounds remain
 * strings after parsing, as `format` is metadata for the documentation and not a check.
 */
const DateRangeSchema = schemas.register(
  'DateRange',
  z.object({
    from: z.string().meta({ format: 'date', example: '2021-05-25' }),
    to: z.string().optional().meta({ description: 'Now when absent', format: 'date', example: '2021-06-25' }),
  }),
);

/**
 * The order history can be sorted by these two dates only; another field, such as 'orderId', fails
 * the parse. `descending` arrives as text, so 'true' becomes true, and it stays undefined when the
 * caller leaves it out.
 */
const SortBySchema = schemas.register(
  'SortBy',
  z.object({
    field: z.enum(['placedDate', 'lastUpdateDate']),
    descending: schemaStringAsBoolean('descending').optional(),
  }),
);

/**
 * Query values arrive as text, hence the converting schemas: '0' and '10' become 0 and 10. Both
 * paging values are required. The offset counts orders and not pages, so the third page of ten
 * needs an offset of 20.
 */
export const GetOrdersRequestSchema = z.object({
  placedDateRange: DateRangeSchema.optional(),
  lastUpdateDateRange: DateRangeSchema.optional(),
  orderStatuses: z.array(OrderStatusSchema).optional(),
  offset: schemaStringAsNumber({ propName: 'offset' }).meta({
    description: 'How many orders to pass over',
    example: 0,
  }),
  pageSize: schemaStringAsNumber({ propName: 'pageSize' }).meta({ example: 10 }),
  sortBy: SortBySchema.optional().meta({ description: 'By `placedDate`, descending, when absent' }),
});

// Cancellation

export const CancellationReasonSchema = z.enum(CancellationReason);

/**
 * The union makes the guest fields all or nothing. With both given, the first branch matches; with
 * neither, the second does. An email alone fails both, as the first branch misses `lastName` and
 * the second allows no `email`. The `never` fields are needed for that: an empty object schema
 * would accept the lone email and silently strip it. The intersection then merges the order id and
 * reason with whatever the matching branch returned.
 */
export const CancelOrderRequestSchema = schemas.register(
  'CancelOrderRequest',
  z.intersection(
    z.object({ orderId: z.string().meta({ example: '111026678' }), reason: CancellationReasonSchema }),
    z.union([
      z
        .object({ email: z.email(), lastName: z.string().min(1) })
        .meta({ description: 'How a guest proves that the order is theirs' }),
      z.object({ email: z.never().optional(), lastName: z.never().optional() }),
    ]),
  ),
);

/**
 * Built from the enum itself, so a member added to `CanceledOrderType` is accepted here without
 * another edit.
 */
export const CanceledOrderTypeSchema = z.enum(CanceledOrderType);

/**
 * An empty object is a valid answer, so a caller must not take a missing type as a failed
 * cancellation.
 */
export const CancelOrderResponseSchema = schemas.register(
  'CancelOrderResponse',
  z.object({ canceledOrderType: CanceledOrderTypeSchema.optional() }),
);

// The lines of an order

const BaseOrderItemSchema = schemas.register(
  'BaseOrderItem',
  z.object({
    url: z.string().meta({ description: 'Web link of the item' }),
    thumbnail: z.string().meta({ description: "Link of the item's thumbnail image" }),
    partNumber: z.string().meta({ example: 'PXD1563H' }),
    orderItemId: z.string().meta({ example: '987654' }),
    quantity: z.number().meta({ example: 2 }),
    price: z.number().meta({ description: 'The price of one', example: 12 }),
    totalPrice: z.number().meta({ example: 24 }),
    name: z.string(),
    brandName: z.string(),
    coreCharges: z.number(),
    adjustment: z.number().meta({
      description: 'The discount of the line. Price times quantity plus the adjustment gives the subtotal.',
    }),
    productId: z.string().meta({ example: '123456' }),
    warrantyDescription: z.string().meta({ example: 'This product has 30 days warranty' }),
  }),
);

/**
 * Both values are ready-made texts such as '2-3 business days', meant for display; they cannot be
 * compared or added as numbers.
 */
export const DeliveryOrderItemShipmentInfoSchema = schemas.register(
  'DeliveryOrderItemShipmentInfo',
  z.object({
    arrivesIn: z.string().meta({ example: '2-3 business days' }),
    shipsIn: z.string().meta({ example: '1-2 business days' }),
  }),
);

/**
 * `shipmentTracking` is required but may be empty, whereas `shipmentInfo` may be missing
 * altogether. The literal mode is what tells this line from a same-day one.
 */
export const DeliveryOrderItemSchema = schemas.register(
  'DeliveryOrderItem',
  BaseOrderItemSchema.extend({
    shipmentTracking: z.array(ShipmentTrackingSchema),
    fulfillmentMode: z.literal(FulfillmentMode.HomeShipping),
    shipmentInfo: DeliveryOrderItemShipmentInfoSchema.optional(),
  }),
);

/**
 * A pickup line carries its own store in place of tracking data. The store number is in
 * `nickName`, a key that holds a friendly name in `OrderAssociatedAddressSchema`, so the two must
 * not be treated alike.
 */
export const PickupOrderItemSchema = schemas.register(
  'PickupOrderItem',
  BaseOrderItemSchema.extend({
    fulfillmentMode: z.literal(FulfillmentMode.StorePickup),
    store: z.object({
      state: z.string(),
      phone1: z.string().optional(),
      storeBrand: z.string().meta({ example: 'ORV' }),
      city: z.string(),
      address1: z.string(),
      nickName: z.string().meta({ description: 'The store number', example: '4732' }),
      zipCode: z.string(),
    }),
  }),
);

/**
 * `extend` replaces the inherited `fulfillmentMode` and keeps all other delivery fields. As the
 * literals differ, no line can satisfy both schemas, though their shapes are otherwise equal. A
 * field added to the delivery line appears here as well.
 */
export const SameDayDeliveryOrderItemSchema = schemas.register(
  'SameDayDeliveryOrderItem',
  DeliveryOrderItemSchema.extend({ fulfillmentMode: z.literal(FulfillmentMode.SameDayDelivery) }),
);

// Addresses and payments of an order

export const OrderAssociatedAddressSchema = schemas.register(
  'OrderAssociatedAddress',
  z.object({
    firstName: z.string(),
    lastName: z.string(),
    state: z.string().meta({ description: 'Two letter abbreviation', example: 'NY' }),
    phone1: z.string().meta({ example: '9195550142' }),
    email1: z.string(),
    city: z.string(),
    zipCode: z.string(),
    addressLine1: z.string(),
    addressLine2: z.string().optional(),
    nickName: z.string().meta({ description: 'Friendly name of the address' }),
  }),
);

/**
 * The plain string in the union lets an order parse even when its payment method is not one that
 * `PaymentMethodSchema` knows, so code that branches on the method needs a default case. Amounts
 * can be negative: -20 on a gift card stands for 20 refunded to a new card.
 */
export const OrderPaymentInstructionSchema = schemas.register(
  'OrderPaymentInstruction',
  z.object({
    paymentMethod: z.union([PaymentMethodSchema, z.string()]).optional().meta({ example: 'PAYPAL' }),
    description: z.string().optional().meta({ example: 'Paying through paypal' }),
    amount: z.number().meta({
      description: 'A negative amount on a gift card is a refund that was issued to a new gift card',
    }),
    account: z.string().optional().meta({ description: 'The number of the card or gift card' }),
    payPalEmail: z.string().optional(),
  }),
);

// The details of an order

const OrderItemsSchema = schemas.register(
  'OrderItems',
  z.object({
    totalItemsCount: z.number(),
    sthItems: z.array(DeliveryOrderItemSchema).meta({ description: 'Shipped to home' }),
    sddItems: z.array(SameDayDeliveryOrderItemSchema).meta({ description: 'Delivered the same day' }),
    ispuItems: z.array(PickupOrderItemSchema).meta({ description: 'Picked up in a store' }),
  }),
);

/**
 * The two partial shipping charges are optional, so read `totalShippingCharge` for the whole
 * instead of adding up the parts, which may be undefined.
 */
const OrderChargesSchema = schemas.register(
  'OrderCharges',
  z.object({
    totalShippingCharge: z.number(),
    totalAdjustment: z.number(),
    productSubtotal: z.number(),
    totalTax: z.number(),
    totalFees: z.number(),
    totalCoreCharge: z.number(),
    grandTotal: z.number(),
    sddShippingCharge: z
      .number()
      .optional()
      .meta({ description: 'The part of what is delivered the same day' }),
    sthShippingCharge: z.number().optional().meta({ description: 'The part of what is shipped to home' }),
  }),
);

/**
 * Spreading the shape puts lines and charges side by side in one flat object, with no nested
 * `charges` key. Should both ever define the same key, the one from the charges would win. Order
 * details and order creation requests both build on this, so a change here reaches both.
 */
export const OrderItemsWithCharges = OrderItemsSchema.extend(OrderChargesSchema.shape);

export const BaseOrderDetailsSchema = schemas.register(
  'BaseOrderDetails',
  OrderItemsWithCharges.extend({
    isCancellable: z.boolean(),
    placedDate: z
      .string()
      .meta({ description: 'Without time zone, unlike in the history', example: '2020-12-21 09:52:44.51' }),
    orderId: z.string().meta({ example: '111026678' }),
    orderStatus: OrderStatusSchema,
    returnableItemQtyMap: z
      .record(z.string(), z.number())
      .meta({ description: 'How many can still be returned, by `orderItemId`', example: { '987654': 1 } }),
    shippingAddress: OrderAssociatedAddressSchema.optional(),
    billingAddress: OrderAssociatedAddressSchema.optional(),
    paymentInstructions: z.array(OrderPaymentInstructionSchema),
    pickupPerson: PickupPersonSchema.optional(),
    cancelledItemsCount: z.number(),
    promotions: z
      .array(z.string())
      .optional()
      .meta({ example: ['20% off on brakes'] }),
    sentToOms: z.boolean().meta({ description: 'Whether the order has been sent to OMS for processing' }),
  }),
);

// How a guest reaches an order

export const ObjectWithKryptoSchema = schemas.register(
  'ObjectWithKrypto',
  z.object({
    krypto: z.string().meta({
      description: 'Encrypted string that provides access to order details',
      example: 'aB3%dE6$gH9#jK2@mN5%pQ8$sT1#vW4@yZ7%bC0$eF3#hI6@kL9%nO2$qR',
    }),
  }),
);

/**
 * All three values are required strings, which lets the same schema describe a body or a query
 * without conversion. Unlike in the cancellation request, `email` is not checked for its format
 * here.
 */
export const OrderLookupParamsSchema = schemas.register(
  'OrderLookupParams',
  z.object({
    orderId: z.string().meta({ example: '111026678' }),
    email: z.string(),
    lastName: z.string(),
  }),
);

export type OrderItemStatus = z.infer<typeof OrderItemStatusSchema>;
export type PartialOrder = z.infer<typeof PartialOrderSchema>;
export type ShipmentTracking = z.infer<typeof ShipmentTrackingSchema>;
export type GetOrdersResponse = z.infer<typeof GetOrdersResponseSchema>;
export type GetGuestOrderDetailsRequest = z.infer<typeof GetGuestOrderDetailsRequestSchema>;
/**
 * This is the type after parsing: `offset` and `pageSize` are numbers here, although the query
 * carries them as text.
 */
export type GetOrdersRequest = z.infer<typeof GetOrdersRequestSchema>;
/**
 * The type keeps the union of the schema, so once `email` is known to be set, `lastName` is known
 * to be a string too.
 */
export type CancelOrderRequest = z.infer<typeof CancelOrderRequestSchema>;
export type CancelOrderResponse = z.infer<typeof CancelOrderResponseSchema>;
export type BaseOrderItem = z.infer<typeof BaseOrderItemSchema>;
export type DeliveryOrderItemShipmentInfo = z.infer<typeof DeliveryOrderItemShipmentInfoSchema>;
export type DeliveryOrderItem = z.infer<typeof DeliveryOrderItemSchema>;
export type PickupOrderItem = z.infer<typeof PickupOrderItemSchema>;
export type SameDayDeliveryOrderItem = z.infer<typeof SameDayDeliveryOrderItemSchema>;
export type OrderAssociatedAddress = z.infer<typeof OrderAssociatedAddressSchema>;
export type OrderPaymentInstruction = z.infer<typeof OrderPaymentInstructionSchema>;
/**
 * Shares its name with the schema above; TypeScript keeps types and values apart, so one import
 * brings both.
 */
export type OrderItemsWithCharges = z.infer<typeof OrderItemsWithCharges>;
export type BaseOrderDetails = z.infer<typeof BaseOrderDetailsSchema>;
export type ObjectWithKrypto = z.infer<typeof ObjectWithKryptoSchema>;
export type OrderLookupParams = z.infer<typeof OrderLookupParamsSchema>;
