/*
 * Defines the data exchanged about same-day delivery and derives the TypeScript types from it. The
 * shapes follow an order's course: a ZIP code and items are checked for eligibility, an estimate
 * offers vendors and time windows, and delivery information then reports status, driver and times.
 * Small schemas, such as the vendor, the window and the eligible product, are reused in the larger
 * ones, so a change to one reaches several responses. The request schemas carry their own error
 * messages, which the tests compare word for word.
 */
import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { ZipCodeSchema } from '../registry/textSchemas';
import { ProductAvailabilityStatus } from './availabilityEnums';
import { DeliveryMethod, VendorKey } from './sameDayDeliveryEnums';

/**
 * The format is documentation only: parsing checks for a string and leaves it a string. Each use
 * below adds its own meta to a copy.
 */
const time = z.string().meta({ format: 'date-time' });

export const VendorKeySchema = schemas.register('VendorKey', z.enum(VendorKey));

export const DeliveryMethodSchema = schemas.register('DeliveryMethod', z.enum(DeliveryMethod));

/**
 * A closed list: a status outside it makes the whole DeliveryInfoSchema fail, so a new status must
 * be added here first.
 */
export const DeliveryStatusSchema = schemas.register(
  'DeliveryStatus',
  z.enum([
    'created',
    'driver_assigned',
    'en_route_pickup',
    'at_pickup',
    'picked_up',
    'en_route_delivery',
    'delivered',
    'delivery_failed',
    'returned',
    'cancelled',
  ]),
);

export const SignatureTypeSchema = schemas.register(
  'SignatureType',
  z
    .enum(['recipient_signature', 'any_signature', 'leave_at_door'])
    .meta({ description: 'What the courier needs at the door' }),
);

/**
 * Every property is optional, so even an empty object passes. This is the form used for a placed
 * delivery, while estimates use the extended one below.
 */
export const PartialDeliveryWindowSchema = z.object({
  windowId: z.string().optional(),
  start: time.optional().meta({ example: '2020-04-28T16:00:00.000Z' }),
  end: time.optional().meta({ example: '2020-04-28T19:00:00.000Z' }),
  expires: time.optional().meta({
    description: 'When the offer of this window lapses',
    example: '2020-04-28T15:00:00.000Z',
  }),
});

/**
 * Adds one required flag, but the id and times stay optional. isExpired is supplied with the data
 * and not worked out from expires here.
 */
export const DeliveryWindowSchema = schemas.register(
  'DeliveryWindow',
  PartialDeliveryWindowSchema.extend({
    isExpired: z.boolean().meta({ description: 'Whether the offer of this window has lapsed' }),
  }),
);

/**
 * The key starts with a capital letter, unlike its neighbours, and must match the data exactly.
 */
export const DeliveryZipCodeEligibilitySchema = schemas.register(
  'DeliveryZipCodeEligibility',
  z.object({
    IsDeliverable: z
      .boolean()
      .meta({ description: 'Whether same-day delivery serves the ZIP code', example: true }),
  }),
);

/**
 * Describes one delivery method for one product, and is used as the value in
 * DeliveryMethodsEligibilitySchema.
 */
export const DeliveryMethodEligibilitySchema = schemas.register(
  'DeliveryMethodEligibility',
  z.object({
    availableQuantity: z.number().meta({ description: 'How many can be delivered', example: 100 }),
    status: z.enum(ProductAvailabilityStatus).meta({ example: ProductAvailabilityStatus.InStock }),
    state: z.string().meta({ example: 'OK' }),
  }),
);

/**
 * The computed key is the enum's value, so changing that value also renames this property in the
 * data. An empty object is valid and means that same-day delivery is not available.
 */
export const DeliveryMethodsEligibilitySchema = schemas.register(
  'DeliveryMethodsEligibility',
  z.object({
    [DeliveryMethod.SDD]: DeliveryMethodEligibilitySchema.optional().meta({
      description: 'Absent when the product cannot be delivered the same day',
    }),
  }),
);

/**
 * A quantity of 0 is allowed, while -1 and 1.5 fail with the same message. An empty sku is
 * refused, although a missing orderItemId is fine.
 */
export const DeliveryInfoRequestItemSchema = schemas.register(
  'DeliveryInfoRequestItem',
  z.object({
    sku: z.string().min(1, 'Invalid item sku').meta({ example: '10435712' }),
    orderItemId: z
      .string()
      .optional()
      .meta({ description: 'The corresponding cart item', example: '290675736' }),
    quantity: z.number().int('Invalid quantity').min(0, 'Invalid quantity').meta({ example: 3 }),
  }),
);

/**
 * A plain shape, not a schema, so that two separately registered requests can be built on the same
 * rules. The ZIP code may be left out, but an empty list of items is refused.
 */
const deliveryInfoRequest = {
  zip: ZipCodeSchema.optional().meta({ description: 'USPS ZIP Code' }),
  items: z.array(DeliveryInfoRequestItemSchema).min(1, 'Items are not set.'),
};

/**
 * The request for an estimate.
 */
export const DeliveryInfoRequestSchema = schemas.register(
  'DeliveryInfoRequest',
  z
    .object(deliveryInfoRequest)
    .meta({ description: 'A request for delivery estimate for a set of products' }),
);

/**
 * Accepts exactly what the estimate request accepts, but is registered under its own name. A rule
 * meant for one of them must not go into the shared shape.
 */
export const DeliveryEligibilityInfoRequestSchema = schemas.register(
  'DeliveryEligibilityInfoRequest',
  z.object(deliveryInfoRequest),
);

/**
 * Here the ZIP code is required, unlike in the requests, and method holds the eligibility for each
 * delivery method.
 */
export const DeliveryProductSchema = schemas.register(
  'DeliveryProduct',
  z
    .object({
      zip: ZipCodeSchema,
      sku: z.string().meta({ example: '10435712' }),
      quantity: z.int().meta({ example: 3 }),
      method: DeliveryMethodsEligibilitySchema,
    })
    .meta({
      description:
        'A delivery eligible product with its SKU and quantity, and the available delivery methods.',
    }),
);

/**
 * The ZIP code flag is separate from the product list, so the response can say that an area is
 * served even when the list is empty. The cut-off time and time zone may each be absent.
 */
export const EligibilityResponseSchema = schemas.register(
  'EligibilityResponse',
  z
    .object({
      deliveryEligibleProducts: z.array(DeliveryProductSchema),
      cutOffTime: time.optional().meta({
        description: "The day's cut-off time for same-day delivery, to be read in storeTimeZone",
      }),
      storeTimeZone: z.string().optional().meta({ example: 'America/New_York' }),
      isZipCodeEligibleForSdd: z.boolean(),
    })
    .meta({ description: 'The eligibility response for products and quantity for a particular zip' }),
);

/**
 * Only the items, vendor, store id and time zone are certain. Callers must be ready for an
 * estimate without windows, cost or estimateId.
 */
export const DeliveryEstimateSchema = schemas.register(
  'DeliveryEstimate',
  z.object({
    items: z.array(DeliveryProductSchema),
    deliveryMethod: DeliveryMethodSchema.optional(),
    deliveryWindows: z.array(DeliveryWindowSchema).optional(),
    estimateId: z.string().optional(),
    vendor: VendorKeySchema,
    orvLocationId: z.string().meta({ description: 'The id of the store that would fulfil the delivery' }),
    totalShippingCost: z.number().optional(),
    storeTimeZone: z.string().meta({ example: 'America/New_York' }),
  }),
);

/**
 * Nothing is required, so an empty object passes. The vehicle's year is text, while the
 * coordinates are numbers.
 */
export const DeliveryDriverSchema = schemas.register(
  'DeliveryDriver',
  z.object({
    name: z.string().optional(),
    vehicleMake: z.string().optional(),
    vehicleModel: z.string().optional(),
    vehicleColor: z.string().optional(),
    vehicleYear: z.string().optional(),
    vehicleType: z.string().optional(),
    latitude: z.number().optional().meta({ example: 36.70662 }),
    longitude: z.number().optional().meta({ example: -81.97432 }),
    photoUrl: z.string().optional(),
  }),
);

/**
 * Method, status, tracking code and vendor are required. The driver, window and times may be
 * missing, so their absence is not an error. The window is the partial form and has no isExpired.
 */
export const DeliveryInfoSchema = schemas.register(
  'DeliveryInfo',
  z
    .object({
      customerSignatureType: SignatureTypeSchema.optional(),
      deliveryMethod: DeliveryMethodSchema,
      status: DeliveryStatusSchema,
      trackingCode: z.string().meta({ example: 'ABC123DE' }),
      vendor: VendorKeySchema,
      window: PartialDeliveryWindowSchema.optional(),
      driver: DeliveryDriverSchema.optional(),
      readyByTime: time.optional().meta({ description: 'When the goods are ready at the store' }),
      estimatedPickupTime: time.optional(),
      estimatedDeliveryTime: time.optional(),
      deliveredTime: time.optional(),
    })
    .meta({ description: 'Delivery Information for order' }),
);

export const VendorDeliveryCostSchema = schemas.register(
  'VendorDeliveryCost',
  z.object({ vendor: VendorKeySchema, deliveryCost: z.number() }),
);

/**
 * A list of pairs rather than a map keyed by vendor. An empty list is valid.
 */
export const DeliveryCostsResponseSchema = schemas.register(
  'DeliveryCostsResponse',
  z.object({ deliveryCostsByVendor: z.array(VendorDeliveryCostSchema) }),
);

/**
 * Makes the ZIP code required, although the requests leave it optional. Nine digits need the
 * hyphen: '12345-6789' passes and '123456789' does not.
 */
export const ZipCodeParamSchema = z.object({
  zip: ZipCodeSchema.meta({
    description: 'Five or nine digit zip code of area in question',
    example: '12345-5555',
  }),
});

/**
 * trim must come before min: two spaces become an empty string and are refused, whereas without
 * the trim they would count as two characters. The parsed value is the trimmed one, so use that
 * and not the raw input.
 */
export const OrderIdParamSchema = z.object({
  orderId: z.string().trim().min(1, 'Order number is not set.').meta({ example: '123456789' }),
});

/**
 * A union of the listed strings, so a switch over it can be checked for completeness.
 */
export type DeliveryStatus = z.infer<typeof DeliveryStatusSchema>;
export type SignatureType = z.infer<typeof SignatureTypeSchema>;
export type PartialDeliveryWindow = z.infer<typeof PartialDeliveryWindowSchema>;
export type DeliveryWindow = z.infer<typeof DeliveryWindowSchema>;
export type DeliveryZipCodeEligibility = z.infer<typeof DeliveryZipCodeEligibilitySchema>;
export type DeliveryMethodEligibility = z.infer<typeof DeliveryMethodEligibilitySchema>;
/**
 * The same-day entry may be undefined and has to be tested before use.
 */
export type DeliveryMethodsEligibility = z.infer<typeof DeliveryMethodsEligibilitySchema>;
export type DeliveryInfoRequestItem = z.infer<typeof DeliveryInfoRequestItemSchema>;
export type DeliveryInfoRequest = z.infer<typeof DeliveryInfoRequestSchema>;
/**
 * Has the same structure as DeliveryInfoRequest, so TypeScript accepts either in place of the
 * other.
 */
export type DeliveryEligibilityInfoRequest = z.infer<typeof DeliveryEligibilityInfoRequestSchema>;
export type DeliveryProduct = z.infer<typeof DeliveryProductSchema>;
export type EligibilityResponse = z.infer<typeof EligibilityResponseSchema>;
export type DeliveryEstimate = z.infer<typeof DeliveryEstimateSchema>;
export type DeliveryDriver = z.infer<typeof DeliveryDriverSchema>;
/**
 * Times are typed as strings and need converting before any date arithmetic.
 */
export type DeliveryInfo = z.infer<typeof DeliveryInfoSchema>;
export type VendorDeliveryCost = z.infer<typeof VendorDeliveryCostSchema>;
export type DeliveryCostsResponse = z.infer<typeof DeliveryCostsResponseSchema>;
