/*
 * Describes the cart's requests and data as Zod schemas, from which the static types at the end
 * are inferred. Lines are built up in stages: the bare order item is merged with product
 * information, and the full item then adds delivery and insists on availability. The light and the
 * full cart differ mainly in which of these items they hold. Schemas passed through
 * `schemas.register` come back usable, so later ones extend them or take over their fields. The
 * constants are evaluated from top to bottom on import, so a schema has to stand above those that
 * build on it.
 */
import { z } from 'zod';
import { PartialBasicProductInfoWithPriceSchema, ProductDeliveryInfoSchema } from '../catalog/product';
import { DeliveryEstimateSchema } from '../catalog/sameDayDelivery';
import { schemaStringAsBoolean } from '../registry/schemaStringAs';
import { schemas } from '../registry/schemas';
import { PhoneSchema } from '../registry/textSchemas';
import { Prop65Value } from './cartEnums';
import { type Fulfillment, FulfillmentSchema, OrderItemFulfillmentSchema } from './fulfillment';
import { FulfillmentMode } from './fulfillmentEnums';

// Requests that change lines, and their responses

export const AddCartItemParamsSchema = schemas.register(
  'AddCartItemParams',
  z.object({
    productId: z.string().min(1).meta({ example: '15650470' }),
    quantity: z.number().min(1).max(99).meta({ example: 1 }),
    fulfillment: FulfillmentSchema,
  }),
);

/**
 * Takes one id or a list, because `deleteOrderItemsRoute` reads it from the query, where a key
 * that occurs once is commonly parsed to a plain string. Code that uses the parsed value has to
 * handle both forms. The minimum length of 1 applies to the single id only: `''` fails, `[]` fails
 * with the custom message, and `['']` passes.
 */
export const DeleteOrderItemsParamsSchema = z.object({
  orderItemIds: z
    .union([z.string().min(1), z.array(z.string()).min(1, 'Items to be removed are empty.')])
    .meta({
      description: 'A request to delete items from the cart',
      example: ['2123182288', '2123182289'],
    }),
});

/** Whether a change either has no same-day delivery, or has one whose window has not expired. */
export const hasLiveWindow = ({ fulfillment }: { fulfillment?: Fulfillment }) =>
  fulfillment?.mode !== FulfillmentMode.SameDayDelivery || !fulfillment.options.isWindowExpired;

/**
 * The two refinements cannot both fail for one item. The first fails only without a fulfillment,
 * and `hasLiveWindow` accepts a missing one. The default of 0 makes a missing quantity count as no
 * change, so `{ quantity: 2 }` passes, `{ quantity: 0 }` fails, and `{ quantity: 0, fulfillment }`
 * passes on the strength of its fulfillment. The default exists only inside the check: the parsed
 * value still has no quantity if none was sent.
 */
export const UpdateCartItemParamsSchema = z
  .object({
    orderItemId: z.string().meta({ example: '97599932' }),
    quantity: z.number().optional().meta({ example: 1 }),
    fulfillment: FulfillmentSchema.optional(),
  })
  .refine(
    ({ quantity = 0, fulfillment }) => quantity > 0 || fulfillment !== undefined,
    'Either a valid quantity or a fulfillment need to be specified',
  )
  .refine(hasLiveWindow, 'Invalid fulfillment specified: window exprired for SDD');

/**
 * Each line has to meet the full rules for adding, and one bad line fails the whole request. Two
 * lines with quantities 1 and 100 are refused together, since 100 is above the maximum of 99.
 */
export const CreateCartItemsRequestSchema = z.object({
  items: z.array(AddCartItemParamsSchema).min(1),
  isBundle: z.boolean().optional().meta({ description: 'Whether the items are added together as a bundle' }),
});

/**
 * The refinements of the item schema run for each element, so the error path carries the index of
 * the offending line. An empty list never reaches them and is reported by the message given here.
 */
export const UpdateCartItemsRequestSchema = z.object({
  items: z.array(UpdateCartItemParamsSchema).min(1, 'Items update parameters are empty'),
});

/**
 * Answers with the order id only, so a client that needs new prices or quantities has to fetch the
 * cart again.
 */
export const UpdateCartItemResponseSchema = z.object({ orderId: z.string().meta({ example: '97580738' }) });

// What the cart holds

export const PromoTypeSchema = z.enum(['VL', 'OI', 'ORD']);

/**
 * `promoType` may be null but not left out, so a code without a type has to say so explicitly. A
 * discount is a negative `amount`, as in -10.68, and a code can be on the order with 0, so being
 * listed does not mean that it lowers the price.
 */
export const PromoCodeSchema = schemas.register(
  'PromoCode',
  z.object({
    promoType: PromoTypeSchema.nullable().meta({
      description: 'VL marks a code of the Velmora loyalty programme',
      example: 'ORD',
    }),
    active: z.boolean().meta({ example: true }),
    code: z.string().meta({ example: 'ORVSAVES25' }),
    name: z.string().meta({ example: '25% off the order, up to $50 - Online Only' }),
    amount: z.number().meta({
      description: "It's 0 when the requirements for the promotion are not met",
      example: -10.68,
    }),
  }),
);

/**
 * Inherits the fields of `PromoCodeSchema`, including the nullable `promoType`, so a change to the
 * base reaches this schema too. The added `couponType` is required.
 */
export const VelmoraPromoCodeSchema = schemas.register(
  'VelmoraPromoCode',
  PromoCodeSchema.extend({
    couponType: z.string().meta({ description: 'The type of the loyalty coupon that gave the code' }),
  }),
);

/**
 * `quantity` may be missing even when `available` is true, so its absence must not be read as
 * zero.
 */
export const OrderItemAvailabilitySchema = schemas.register(
  'OrderItemAvailability',
  z.object({
    available: z.boolean().meta({ example: true }),
    quantity: z.number().optional().meta({ description: 'How many can be supplied', example: 99 }),
  }),
);

/**
 * `z.enum` over a TypeScript string enum checks the values, not the member names:
 * 'Cancer_and_Reproductive' passes and 'CANCER_AND_REPRODUCTIVE' does not.
 */
export const Prop65ValueSchema = schemas.register(
  'Prop65Value',
  z.enum(Prop65Value).meta({ description: 'The California Proposition 65 warning' }),
);

/**
 * Serves twice: on its own in the partial items response, and as the source of the line fields in
 * the larger item schemas. A field added here therefore appears in all of them.
 */
export const PartialOrderItemSchema = schemas.register(
  'PartialOrderItem',
  z.object({
    quantity: z.number().meta({ example: 1 }),
    orderItemId: z.string().meta({ example: '98164441' }),
    productId: z.string().meta({ example: '15650470' }),
    fulfillment: OrderItemFulfillmentSchema,
  }),
);

/**
 * `extend` takes a plain shape, so the fields of the partial item are spread into it. On a name
 * clash they replace those of the product schema, and the fields written below the spread replace
 * both. `availability` is optional at this stage and becomes required in `OrderItemSchema`.
 * `shipsIn` and `arrivesIn` are always present and carry the text N/A instead of being left out,
 * so code that shows them has to test for that text.
 */
export const OrderItemWithoutDeliveryInfoSchema = schemas.register(
  'OrderItemWithoutDeliveryInfo',
  PartialBasicProductInfoWithPriceSchema.extend({
    ...PartialOrderItemSchema.shape,
    unitPrice: z.number().meta({ example: 6.99 }),
    shippable: z.boolean().meta({ description: 'Whether the item can be shipped home', example: true }),
    factoryDirectOrder: z
      .boolean()
      .meta({ description: 'Whether the item is ordered directly from the factory', example: false }),
    availability: OrderItemAvailabilitySchema.optional(),
    promoCodes: z
      .array(PromoCodeSchema)
      .meta({ description: 'The promotion codes that are applied to this item' }),
    prop65: Prop65ValueSchema.optional().meta({ example: 'Cancer_and_Reproductive' }),
    isMissingFromUnbxd: z
      .boolean()
      .meta({ description: 'Whether the product is missing from the product search service' }),
    isStoreActive: z
      .boolean()
      .optional()
      .meta({ description: 'Whether the store is still active for shipped to store items' }),
    excludedFromPromotions: z.boolean().meta({
      description:
        'Whether the corresponding Product is excluded from discounts\n      (except Velmora rewards)',
    }),
    excludedFromDiscountNames: z.array(z.string()).meta({
      description: 'The names of the promotions this item is excluded from.',
      example: ['RNK25'],
    }),
    shipsIn: z.string().meta({
      description: 'When the item ships in or N/A when the time is not available',
      example: 'Within 1 Business Day',
    }),
    arrivesIn: z.string().meta({
      description: 'When the item arrives in or N/A when the time is not available',
      example: 'Within 1 Business Day',
    }),
    restrictedForSale: z.boolean().meta({
      description:
        'Whether the item is restricted for sale in the particular state\n        (depending on store location or shipping address)',
      example: false,
    }),
    storePickable: z
      .boolean()
      .meta({ description: 'Whether the item can be picked up in a store', example: true }),
  }),
);

/**
 * The second `availability` replaces the optional one of the base. Without this override, a full
 * cart whose lines lack availability would still parse. `delivery` stays optional, so readers have
 * to expect lines without it.
 */
export const OrderItemSchema = schemas.register(
  'OrderItem',
  OrderItemWithoutDeliveryInfoSchema.extend({
    delivery: ProductDeliveryInfoSchema.optional(),
    availability: OrderItemAvailabilitySchema,
  }),
);

/**
 * All the amounts are required, so a charge that does not apply has to be sent as 0. No relation
 * between them is checked. The examples are given field by field: 6.99 and 0.37 make the total of
 * 7.36, but the 4.2 of fees is not contained in it.
 */
export const OrderPriceSchema = schemas.register(
  'OrderPrice',
  z.object({
    total: z.number().meta({ example: 7.36 }),
    balanceDue: z.number().meta({ example: 2.15 }),
    totalCoreCharge: z.number().meta({ example: 0 }),
    subTotal: z.number().meta({ description: 'The total of the items', example: 6.99 }),
    totalTax: z.number().meta({ example: 0.37 }),
    totalFees: z.number().meta({ example: 4.2 }),
    sameDayDeliveryCharge: z.number().meta({ example: 0 }),
    totalShipping: z.number().meta({ example: 0 }),
    totalAdjustment: z.number().meta({ example: 0 }),
  }),
);

export const FreeShippingThresholdSchema = schemas.register(
  'FreeShippingThreshold',
  z.object({
    amount: z.number().meta({ description: 'The amount above which shipping is free', example: 35 }),
    currency: z.string().meta({ example: 'USD' }),
  }),
);

/**
 * The optional fields are left out when they do not apply; null would be refused. The free
 * shipping fields are optional independently of each other, so one must not be assumed from the
 * other. With a threshold of 35, the example of 5.01 stands for an order that counts 29.99 so far.
 */
export const LightCartSchema = schemas.register(
  'LightCart',
  z.object({
    orderId: z.string().meta({ example: '97600953' }),
    orderPrice: OrderPriceSchema,
    orderItems: z.array(OrderItemWithoutDeliveryInfoSchema),
    allAddedPromoCodes: z
      .array(PromoCodeSchema)
      .meta({ description: 'Every promotion code that was added to the order' }),
    zipCodeForSameDayDelivery: z.string().optional().meta({ example: '60603' }),
    appliedVelmoraPromoCode: VelmoraPromoCodeSchema.optional(),
    freeShippingThreshold: FreeShippingThresholdSchema.optional(),
    amountToQualifyForFreeShipping: z
      .number()
      .optional()
      .meta({ description: 'What the order still lacks to be shipped for free', example: 5.01 }),
    orderItemsLevelPromos: z
      .array(PromoCodeSchema)
      .meta({ description: 'The promotions that apply to single items' }),
  }),
);

/**
 * Gives `CartSchema` the very same field schemas, so a changed rule or example in the light cart
 * carries over.
 */
const lightCart = LightCartSchema.shape;

/**
 * The fields are listed one by one instead of extending the light cart, so a field added there
 * does not show up here until it is listed as well. Until then, parsing strips it without an
 * error, because `z.object` drops unknown keys. Only `orderItems` has a stricter schema than in
 * the light cart; the zip eligibility and the delivery estimate are new.
 */
export const CartSchema = schemas.register(
  'Cart',
  z.object({
    orderId: lightCart.orderId,
    orderPrice: lightCart.orderPrice,
    orderItems: z.array(OrderItemSchema),
    allAddedPromoCodes: lightCart.allAddedPromoCodes,
    isZipEligibleForSameDayDelivery: z.boolean(),
    zipCodeForSameDayDelivery: lightCart.zipCodeForSameDayDelivery,
    appliedVelmoraPromoCode: lightCart.appliedVelmoraPromoCode,
    freeShippingThreshold: lightCart.freeShippingThreshold,
    amountToQualifyForFreeShipping: lightCart.amountToQualifyForFreeShipping,
    deliveryEstimate: DeliveryEstimateSchema.optional(),
    orderItemsLevelPromos: lightCart.orderItemsLevelPromos,
  }),
);

// Shipping and pickup

export const ShipModeKeySchema = schemas.register(
  'ShipModeKeySchema',
  z.enum(['SHIPPING_OPTION_STANDARD', 'SHIPPING_OPTION_EXPEDITED', 'SHIPPING_OPTION_URGENT']),
);

/**
 * Both ends are required, so a fixed time has to be written with equal values. The order of `min`
 * and `max` is not checked.
 */
export const ShippingMethodLabelSchema = schemas.register(
  'ShippingMethodLabel',
  z
    .object({ min: z.number().meta({ example: 1 }), max: z.number().meta({ example: 4 }) })
    .meta({ description: 'A range of days' }),
);

/**
 * `meta` returns a new instance, so the examples set here do not alter the shared label and key
 * schemas. Both ranges are counted in days and kept apart: the example ships in 1 to 3 and arrives
 * in 3 to 4. `selected` may be missing, which has to be treated like false.
 */
export const ShipModeSchema = schemas.register(
  'ShipMode',
  z.object({
    modeId: z.string().meta({ example: '11101' }),
    amount: z.number().meta({ example: 3 }),
    displayText: z.string().meta({ example: 'Standard' }),
    displayMsgKey: ShipModeKeySchema.meta({ example: 'SHIPPING_OPTION_STANDARD' }),
    description: z.string().optional().meta({ example: 'Ships within 1 business day, arrives in 3-4 days' }),
    selected: z.boolean().optional().meta({ example: true }),
    shipsIn: ShippingMethodLabelSchema.meta({ example: { min: 1, max: 3 } }),
    arrivesIn: ShippingMethodLabelSchema.meta({ example: { min: 3, max: 4 } }),
  }),
);

/** The person who collects a store pickup. */
export const PickupPersonSchema = schemas.register(
  'PickupPerson',
  z.object({
    firstName: z.string().min(1),
    lastName: z.string().min(1),
    email: z.email(),
    phone: PhoneSchema,
  }),
);

/**
 * The order id may be missing while the list is required, so a caller has to check the id before
 * using it in a further request.
 */
export const PartialOrderItemsResponseSchema = z.object({
  orderId: z.string().optional().meta({ example: '97599932' }),
  partialOrderItems: z.array(PartialOrderItemSchema),
});

/**
 * Query values arrive as text, and a plain truthiness test would take 'false' for true, hence the
 * conversion from string. No default is set: a missing flag stays undefined, and the choice is
 * left to the code that handles the request.
 */
export const getLightCartRequestSchema = z.object({
  shouldRecalculate: schemaStringAsBoolean('shouldRecalculate').optional().meta({
    description:
      "Notes if the request should do a recalculation of the cart's total price and item prices or not",
  }),
});

/**
 * The inferred types describe values after parsing. Ranges and refinements leave no trace in them,
 * so a quantity of 100 compiles here and fails only when it is parsed.
 */
export type AddCartItemParams = z.infer<typeof AddCartItemParamsSchema>;
export type DeleteOrderItemsParams = z.infer<typeof DeleteOrderItemsParamsSchema>;
/**
 * The type allows both optional fields to be missing at once, which the first refinement rejects
 * at run time.
 */
export type UpdateCartItemParams = z.infer<typeof UpdateCartItemParamsSchema>;
export type CreateCartItemsRequest = z.infer<typeof CreateCartItemsRequestSchema>;
export type UpdateCartItemsRequest = z.infer<typeof UpdateCartItemsRequestSchema>;
export type UpdateCartItemResponse = z.infer<typeof UpdateCartItemResponseSchema>;
export type PromoType = z.infer<typeof PromoTypeSchema>;
export type PromoCode = z.infer<typeof PromoCodeSchema>;
export type VelmoraPromoCode = z.infer<typeof VelmoraPromoCodeSchema>;
export type OrderItemAvailability = z.infer<typeof OrderItemAvailabilitySchema>;
export type PartialOrderItem = z.infer<typeof PartialOrderItemSchema>;
/**
 * `availability` may be undefined here but not in `OrderItem`, so a full item can be passed where
 * this type is expected, but not the reverse.
 */
export type OrderItemWithoutDeliveryInfo = z.infer<typeof OrderItemWithoutDeliveryInfoSchema>;
export type OrderItem = z.infer<typeof OrderItemSchema>;
export type OrderPrice = z.infer<typeof OrderPriceSchema>;
export type FreeShippingThreshold = z.infer<typeof FreeShippingThresholdSchema>;
export type LightCart = z.infer<typeof LightCartSchema>;
export type Cart = z.infer<typeof CartSchema>;
export type ShipModeKey = z.infer<typeof ShipModeKeySchema>;
export type ShippingMethodLabel = z.infer<typeof ShippingMethodLabelSchema>;
export type ShipMode = z.infer<typeof ShipModeSchema>;
export type PickupPerson = z.infer<typeof PickupPersonSchema>;
export type PartialOrderItemsResponse = z.infer<typeof PartialOrderItemsResponseSchema>;
