/*
 * Describes orders that were placed but still wait to be created in the order management system.
 * The short form serves the list, and the full form adds lines, charges, addresses and payments by
 * reusing the shapes of the order schemas, so both kinds of order keep the same field names.
 */
import { z } from 'zod';
import { schemaStringAsBoolean } from '../registry/schemaStringAs';
import { schemas } from '../registry/schemas';
import { BaseOrderDetailsSchema, OrderItemsWithCharges, OrderStatusSchema } from './order';

/** A placed order that the order management system has not created yet. The order will have the same id. */
export const BaseOrderCreationRequestSchema = schemas.register(
  'BaseOrderCreationRequest',
  z.object({
    id: z.string().meta({ example: '111026678' }),
    status: OrderStatusSchema.meta({ example: 'In Process' }),
    grandTotal: z.number().meta({ example: 43.48 }),
    placedDate: z.string().meta({ example: '2019-12-13T09:44:39.979Z' }),
    orderCreated: z
      .boolean()
      .optional()
      .meta({ description: 'Whether the order was already created within OMS' }),
  }),
);

/**
 * Both the base and the charges define `grandTotal`; the later `extend` wins, which is harmless
 * while both are numbers. The picked fields keep their optionality: `paymentInstructions` is
 * required, the other four may be missing.
 */
export const OrderCreationRequestSchema = schemas.register(
  'OrderCreationRequest',
  BaseOrderCreationRequestSchema.extend(OrderItemsWithCharges.shape).extend(
    BaseOrderDetailsSchema.pick({
      shippingAddress: true,
      billingAddress: true,
      paymentInstructions: true,
      pickupPerson: true,
      promotions: true,
    }).shape,
  ),
);

/**
 * The flag arrives as text in the query and is converted. It stays undefined when absent, which is
 * different from false.
 */
export const GetOrderCreationRequestsQuerySchema = z.object({
  orderCreated: schemaStringAsBoolean('orderCreated').optional().meta({
    description: 'Returns Order Creation Requests filtered by the value of the `orderCreated` property.',
  }),
});

export const GetOrderCreationRequestsResponseSchema = z.object({
  orderCreationRequests: z.array(BaseOrderCreationRequestSchema),
});

/**
 * Serves both as the answer to placing an order and as the path parameters for fetching the
 * request, so the answer can be passed on unchanged.
 */
export const OrderCreationRequestIdSchema = z.object({
  orderCreationRequestId: z.string().meta({ example: '111026678' }),
});

export type BaseOrderCreationRequest = z.infer<typeof BaseOrderCreationRequestSchema>;
export type OrderCreationRequest = z.infer<typeof OrderCreationRequestSchema>;
export type GetOrderCreationRequestsQuery = z.infer<typeof GetOrderCreationRequestsQuerySchema>;
export type GetOrderCreationRequestsResponse = z.infer<typeof GetOrderCreationRequestsResponseSchema>;
export type OrderCreationRequestId = z.infer<typeof OrderCreationRequestIdSchema>;
