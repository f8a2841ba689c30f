/*
 * Defines the data that passes between the server, the delivery engine and its vendors: addresses,
 * products, deliveries, and the updates that Roadie and DoorDash send. Products and deliveries are
 * built in layers, each extending a smaller schema, so a change to a base reaches the schemas
 * derived from it. Vendor updates are described separately for each vendor, in the vendor's own
 * field names, and joined in one union at the end. Most named schemas go through the shared
 * registry, whose result is used as the schema itself. Plain objects drop unknown keys when
 * parsing; the places marked loose keep them.
 */
import { z } from 'zod';
import {
  DeliveryDriverSchema,
  DeliveryMethodSchema,
  DeliveryMethodsEligibilitySchema,
  DeliveryStatusSchema,
  PartialDeliveryWindowSchema,
  VendorKeySchema,
} from '../catalog/sameDayDelivery';
import { schemas } from '../registry/schemas';
import { ZipCodeSchema } from '../registry/textSchemas';

// Address validation

export const DeliveryAddressSchema = schemas.register(
  'DeliveryAddress',
  z
    .object({
      addressLine1: z.string(),
      addressLine2: z.string().optional(),
      city: z.string(),
      latitude: z.number().nullish(),
      longitude: z.number().nullish(),
      state: z.string(),
      zip: ZipCodeSchema,
    })
    .meta({ description: 'Address with optional GPS coordinates' }),
);

/**
 * Only isValid is required. Candidates and message may be absent or null, so a reader must handle
 * both even when isValid is false.
 */
export const AddressValidationSchema = schemas.register(
  'AddressValidation',
  z.object({
    isValid: z.boolean(),
    addressCandidates: z.array(DeliveryAddressSchema).nullish().meta({
      description: 'Potential valid addresses, without address line 2, when the address is not valid',
    }),
    message: z.string().nullish().meta({ description: 'Why the address is not valid' }),
  }),
);

// The engine, which the server uses to schedule a delivery with a vendor. No client calls it.

export const DeliveryEngineProductSchema = schemas.register(
  'DeliveryEngineProduct',
  z.object({
    name: z.string(),
    quantity: z.number(),
    identifier: z.object({ orderItemId: z.string().nullish(), sku: z.string() }),
    height: z.number().nullish(),
    width: z.number().nullish(),
    depth: z.number().nullish(),
    weight: z.number().nullish(),
    hazmat: z.boolean().nullish().meta({ description: 'Whether the product is a hazardous material' }),
  }),
);

/**
 * Adds a required value to the base product. The external product builds on this one, so each item
 * of a delivery needs a value too.
 */
export const PricedDeliveryEngineProductSchema = schemas.register(
  'PricedDeliveryEngineProduct',
  DeliveryEngineProductSchema.extend({
    value: z.number().meta({ description: 'The value of the product' }),
  }),
);

/**
 * Extending with an existing key replaces it, so hazmat turns from a boolean into a string here. A
 * product with hazmat true passes the base schema but fails this one, and 'N' does the reverse;
 * convert the flag when passing a product from one shape to the other.
 */
export const ExternalDeliveryProductSchema = schemas.register(
  'ExternalDeliveryProduct',
  PricedDeliveryEngineProductSchema.extend({
    hazmat: z.string().nullish().meta({
      description: 'A flag (Y/N) showing if the product is from hazardous materials',
      example: 'Y',
    }),
  }),
);

/**
 * Builds on the base product, not the priced one: hazmat stays a boolean and no value is required.
 */
export const DeliveryEngineEligibleProductSchema = schemas.register(
  'DeliveryEngineEligibleProduct',
  DeliveryEngineProductSchema.extend({ method: DeliveryMethodsEligibilitySchema }),
);

/**
 * The phone number is required but email may be absent or null. The phone is checked as a string,
 * with no rule for its format.
 */
export const DeliveryEngineCustomerSchema = schemas.register(
  'DeliveryEngineCustomer',
  z
    .object({
      firstName: z.string(),
      lastName: z.string(),
      phone: z.string().meta({ example: '9195550142' }),
      email: z.string().nullish(),
    })
    .meta({ description: "A pickup or delivery person's contact information" }),
);

/**
 * The common part of a request and a scheduled delivery; a field added here becomes part of both,
 * and of the delivery details. The identifier is loose so that further ids of the release survive
 * parsing: { orderNumber: '1', release: 'A' } comes out whole. An empty items list is refused,
 * since at least one product must be delivered.
 */
export const DeliveryEngineBaseDeliverySchema = schemas.register(
  'DeliveryEngineBaseDelivery',
  z
    .object({
      customer: DeliveryEngineCustomerSchema,
      deliveryMethod: DeliveryMethodSchema,
      vendor: VendorKeySchema,
      orvLocationId: z
        .string()
        .meta({ description: 'The store that the products leave from', example: '5042' }),
      deliveryAddress: DeliveryAddressSchema,
      identifier: z.looseObject({ orderNumber: z.string().meta({ description: 'ORV order number' }) }).meta({
        description:
          'Identifying parameters of the release (the release being the aforementioned grouping of products)',
      }),
      items: z.array(ExternalDeliveryProductSchema).min(1),
      channel: z.string().nullish().meta({ description: '"web", "WEB" or "mobile"', example: 'web' }),
    })
    .meta({
      description:
        'A grouping of products to be delivered from a single location to a single location using a single delivery method',
    }),
);

/**
 * The window id is required here, whereas a scheduled delivery has no windowId and describes its
 * window in an object instead.
 */
export const DeliveryEngineDeliveryRequestSchema = schemas.register(
  'DeliveryEngineDeliveryRequest',
  DeliveryEngineBaseDeliverySchema.extend({
    windowId: z
      .string()
      .meta({ description: "Id of time window from the vendor's estimate", example: 'ROADIE4L2NLDAE6EU' }),
  }).meta({ description: 'A request to schedule a delivery with a specified vendor' }),
);

/**
 * The four added fields may each be absent or null, so a delivery that satisfies the base schema
 * also parses here. Code that needs deliveryId or status must check for them first.
 */
export const DeliveryEngineDeliverySchema = schemas.register(
  'DeliveryEngineDelivery',
  DeliveryEngineBaseDeliverySchema.extend({
    deliveryId: z.string().nullish(),
    trackingCode: z.string().nullish(),
    status: DeliveryStatusSchema.nullish(),
    window: PartialDeliveryWindowSchema.nullish(),
  }).meta({ description: 'A scheduled delivery' }),
);

/**
 * Adds the address at the start of the trip, which is required, next to deliveryAddress at its
 * end. The driver may be absent but not null, unlike the nullish fields inherited from the
 * delivery.
 */
export const DeliveryEngineDeliveryDetailsSchema = schemas.register(
  'DeliveryEngineDeliveryDetails',
  DeliveryEngineDeliverySchema.extend({
    pickupAddress: DeliveryAddressSchema,
    driver: DeliveryDriverSchema.optional(),
  }).meta({ description: 'Full information for a scheduled delivery' }),
);

// The updates that Roadie sends

export const roadieShipmentEvents = [
  'shipment.driver_assigned',
  'shipment.en_route_to_pickup',
  'shipment.at_pickup',
  'shipment.pickup_confirmed',
  'shipment.en_route_to_delivery',
  'shipment.at_delivery',
  'shipment.delivery_confirmed',
  'shipment.delivery_details_added',
  'shipment.delivery_attempted',
  'shipment.returned',
  'shipment.canceled',
  'shipment.tracking_updated',
  'grouping.pickup_grouping_identified',
  'shipment.driver_approaching_pickup',
  'shipment.driver_approaching_delivery',
] as const;

/**
 * The enum takes its values from the list above, whose const assertion keeps them as literal
 * types. An event that is not in the list makes the whole update fail, so a new one has to be
 * added there. Spelling counts: 'shipment.canceled' passes and 'shipment.cancelled' does not.
 */
export const RoadieShipmentEventSchema = schemas.register(
  'RoadieShipmentEvent',
  z.enum(roadieShipmentEvents).meta({ description: 'The Roadie event which triggered an update' }),
);

/**
 * Name, phone and vehicle may each be missing, but a vehicle that is given must have a color. This
 * object is not loose, so further driver fields are dropped even though the data around it keeps
 * its unknown keys.
 */
export const RoadieDriverSchema = schemas.register(
  'RoadieDriver',
  z
    .object({
      name: z.string().optional(),
      phone: z.string().optional(),
      vehicle: z.object({ category: z.string().nullish(), color: z.string() }).optional(),
    })
    .meta({ description: 'A Roadie Driver' }),
);

/**
 * Loose, so fields that are not listed here stay in the parsed data. Coordinates are accepted as
 * numbers or text and are not converted: '36.70662' remains a string, and a consumer that
 * calculates with it must convert it. An attachment may be null or absent, but one that is present
 * needs its name, type and content.
 */
export const RoadieUpdateDataSchema = schemas.register(
  'RoadieUpdateData',
  z
    .looseObject({
      id: z.number(),
      occurred_at: z.string(),
      reference_id: z.string(),
      driver: RoadieDriverSchema.optional(),
      latitude: z.union([z.number(), z.string()]).nullish(),
      longitude: z.union([z.number(), z.string()]).nullish(),
      attachment: z
        .looseObject({ file_name: z.string(), mime_type: z.string(), base64_encoded_string: z.string() })
        .nullish(),
      tracking_number: z.string(),
      signatory_name: z.string().nullish(),
      return_code: z.string().nullish(),
      return_notes: z.string().nullish(),
      return_id: z.number().nullish(),
      cancellation_code: z.string().nullish(),
      cancellation_notes: z.string().nullish(),
    })
    .meta({ description: 'Roadie delivery update data' }),
);

/**
 * Only event and data survive at this level; the looseness of data does not extend to keys beside
 * it.
 */
export const RoadieUpdateSchema = schemas.register(
  'RoadieUpdate',
  z
    .object({ event: RoadieShipmentEventSchema, data: RoadieUpdateDataSchema })
    .meta({ description: 'A delivery update sent from Roadie' }),
);

// The updates that DoorDash sends

export const doordashEvents = [
  'delivery_created',
  'dasher_confirmed',
  'driver_batched',
  'dasher_enroute_to_pickup',
  'dasher_confirmed_store_arrival',
  'dasher_picked_up',
  'dasher_enroute_to_dropoff',
  'dasher_confirmed_consumer_arrival',
  'dasher_dropped_off',
  'delivery_pending_return',
  'dasher_enroute_to_return',
  'dasher_confirmed_return_arrival',
  'dasher_dropped_off_return',
  'delivery_cancelled',
  'delivery_attempted',
  'delivery_refunded',
  'release_order_for_preparation',
  'dasher_supplied_parking_details',
  'delivery_post_tip_received',
] as const;

/**
 * Works like the Roadie enum, with its values in the list above. The names differ between the
 * vendors: cancellation is 'delivery_cancelled' here, with a double l.
 */
export const DoordashEventCategorySchema = schemas.register(
  'DoordashEventCategory',
  z.enum(doordashEvents).meta({ description: 'The Doordash event which triggered an update' }),
);

/**
 * Shared by the dasher and the event data. Either coordinate may be absent or null, so a location
 * object does not guarantee a position.
 */
const DoordashLocationSchema = z.object({ lat: z.number().nullish(), lng: z.number().nullish() });

/**
 * The key phone_number must be present but may be null, while last_name may also be missing. The
 * delivery uses this schema without loosening it, so unknown dasher fields are dropped; those
 * inside vehicle are kept.
 */
export const DoordashDasherSchema = schemas.register(
  'DoordashDasher',
  z.object({
    id: z.number(),
    first_name: z.string(),
    last_name: z.string().nullish(),
    phone_number: z.string().nullable(),
    dasher_phone_number_for_customer: z.string().nullish(),
    profile_image_url: z.string().nullish(),
    location: DoordashLocationSchema.nullish(),
    vehicle: z
      .looseObject({
        make: z.string().optional(),
        year: z.string().optional(),
        model: z.string().optional(),
        license_plate_number: z.string().optional(),
        color: z.string().optional(),
      })
      .optional(),
  }),
);

/**
 * Strips unknown keys on its own. The delivery below applies loose to it, which yields a separate
 * schema and leaves this one as it is.
 */
export const DoordashCustomerSchema = schemas.register(
  'DoordashCustomer',
  z.object({
    phone_number: z.string(),
    first_name: z.string(),
    last_name: z.string(),
    email: z.string().nullish(),
    should_send_notifications: z.boolean().nullish(),
    business_name: z.string().nullish(),
    full_name: z.string().nullish(),
  }),
);

/**
 * Serves both ends of the trip, pickup and dropoff. Unlike the engine's own address, zip_code is a
 * plain string without the ZIP code check, so '' is accepted.
 */
export const DoordashAddressSchema = schemas.register(
  'DoordashAddress',
  z.object({
    city: z.string(),
    state: z.string(),
    street: z.string(),
    zip_code: z.string(),
    unit: z.string().nullish(),
    dasher_parking_details: z.string().nullish(),
    external_pickup_zone_id: z.string().nullish(),
  }),
);

/**
 * Only the name is required. An item without a quantity is valid, so the count of units cannot be
 * taken for granted.
 */
export const DoordashItemSchema = schemas.register(
  'DoordashItem',
  z.object({
    name: z.string(),
    description: z.string().nullish(),
    barcode: z.string().nullish(),
    external_id: z.string().nullish(),
    quantity: z.number().nullish(),
    volume: z.number().nullish(),
    weight: z.number().nullish(),
    delivery_id: z.number().nullish(),
    bundle_key: z.string().nullish(),
    drive_order_id: z.string().nullish(),
    external_instance_id: z.string().nullish(),
    is_damaged: z.boolean().nullish(),
    price: z.number().nullish(),
    scan_status: z.string().nullish(),
    shopping_config: z.string().nullish(),
  }),
);

/**
 * The state of the delivery, which is distinct from the dasher's state: 'delivered' is valid here
 * but not as dasher_status, whose comparable value is 'dropped_off'.
 */
export const DoordashDeliveryStatusSchema = z.enum([
  'scheduled',
  'assigned',
  'picked_up',
  'delivered',
  'pending_return',
  'returned',
  'cancelled',
]);

/**
 * Three degrees of presence matter here. A plain field must have a value, a nullable one must have
 * its key but may be null, and a nullish one may be missing altogether. So dasher: null passes for
 * an unassigned delivery, while leaving out dasher fails. Times are checked as strings only, so ''
 * passes. Customer, items and both addresses are loosened here; the delivery itself is loosened
 * where the update uses it.
 */
export const DoordashDeliverySchema = schemas.register(
  'DoordashDelivery',
  z.object({
    id: z.number(),
    driver_reference_tag: z.string().nullable(),
    external_store_id: z.string(),
    external_delivery_id: z.string(),
    status: DoordashDeliveryStatusSchema,
    updated_at: z.string(),
    dasher: DoordashDasherSchema.nullable(),
    dasher_status: z.enum([
      'unassigned',
      'accepted',
      'enroute_to_pickup',
      'arrived_at_store',
      'picked_up',
      'arrived_at_consumer',
      'dropped_off_return',
      'arrived_at_return',
      'dropped_off',
      'enroute_to_dropoff',
    ]),
    customer: DoordashCustomerSchema.loose(),
    items: z.array(DoordashItemSchema.loose()),
    quantity: z.number(),
    order_volume: z.number().nullable(),
    order_value: z.number(),
    fee: z.number(),
    tip: z.number(),
    currency: z.string().nullable(),
    pickup_window_start_time: z.string(),
    pickup_window_end_time: z.string(),
    delivery_window_start_time: z.string(),
    delivery_window_end_time: z.string(),
    actual_return_time: z.string().nullable(),
    estimated_pickup_time: z.string().nullish(),
    estimated_delivery_time: z.string().nullish(),
    quoted_pickup_time: z.string(),
    quoted_delivery_time: z.string(),
    actual_pickup_time: z.string().nullable(),
    actual_delivery_time: z.string().nullable(),
    contains_alcohol: z.boolean(),
    dropoff_address: DoordashAddressSchema.loose(),
    pickup_address: DoordashAddressSchema.loose(),
    allow_unattended_delivery: z.boolean(),
    signature_required: z.boolean(),
    team_lift_required: z.boolean(),
    pickup_instructions: z.string().nullable(),
    dropoff_instructions: z.string().nullable(),
    barcode_scanning_required: z.boolean(),
    delivery_tracking_url: z.string(),
    signature_image_url: z.string().nullable(),
    rating: z.string().nullable(),
    delivery_verification_image_url: z.string().nullish(),
    batch_id: z.string().nullish(),
    cash_on_delivery: z.unknown().optional(),
    delivery_metadata: z.string().nullish(),
    estimated_return_time: z.string().nullish(),
    is_return_delivery: z.boolean().nullish(),
    parent_delivery_id: z.string().nullish(),
    pickup_verification_image_url: z.string().nullish(),
    return_delivery_id: z.number().nullish(),
    route_id: z.string().nullish(),
    shopping_required: z.boolean().nullish(),
    store_point: z.string().nullish(),
    submit_platform: z.string().nullish(),
  }),
);

/**
 * No field is required, so {} is valid: which details are present has to be tested field by field.
 * The update loosens this schema, so keys not named here are kept there.
 */
export const DoordashEventDataSchema = z.object({
  notes: z.string().nullish(),
  reason: z.string().nullish(),
  location: DoordashLocationSchema.nullish(),
  recipient: z.string().nullish(),
  signature_image_url: z.string().nullish(),
  amount: z.number().nullish(),
  currency_code: z.string().nullish(),
  customer_refund_details: z.string().nullish(),
  order_details: z.string().nullish(),
  reason_comments: z.string().nullish(),
  amount_details: z.unknown().optional(),
});

/**
 * The key event_data is required but may hold null, so an update that leaves it out is refused.
 * Unknown keys survive inside event_data and delivery, but not beside event_category.
 */
export const DoordashUpdateSchema = schemas.register(
  'DoordashUpdate',
  z
    .object({
      event_category: DoordashEventCategorySchema,
      created_at: z.string(),
      event_data: DoordashEventDataSchema.loose().nullable(),
      delivery: DoordashDeliverySchema.loose(),
    })
    .meta({ description: 'A delivery update sent from Doordash' }),
);

/**
 * The vendors share no key that could select a schema, so a plain union tries Roadie first and
 * then DoorDash, and returns the first match. A DoorDash update has event_category and no event,
 * so it fails the first and reaches the second. The result does not name its vendor; tell them
 * apart by those keys.
 */
export const VendorUpdateSchema = z.union([RoadieUpdateSchema, DoordashUpdateSchema]);

/**
 * Inferred from the schema, so the type follows each change there; coordinates may be undefined or
 * null as well as numbers.
 */
export type DeliveryAddress = z.infer<typeof DeliveryAddressSchema>;
export type AddressValidation = z.infer<typeof AddressValidationSchema>;
