/*
 * Describes how an order item reaches the customer: by store pickup, home shipping or same-day
 * delivery. There are two parallel families of schemas, one for what a client requests and one for
 * what a cart line holds, and in both the mode decides the shape of the options. The request
 * carries ids and choices, while the cart line carries store and address details. A third union
 * matches the cart line but reduces same-day delivery to its mode.
 */
import { z } from 'zod';
import { VendorKeySchema } from '../catalog/sameDayDelivery';
import { schemas } from '../registry/schemas';
import { ZipCodeSchema } from '../registry/textSchemas';
import { FulfillmentMode } from './fulfillmentEnums';

/**
 * One example for both window ids, in the request and in the cart line, so that their
 * documentation agrees.
 */
const windowIdExample = '3f2b1c9e-7d54-4a0b-9c1e-5a6f7b8c9d01';

/**
 * Takes its values from the FulfillmentMode enum, whose members also serve as the literals of the
 * schemas below; the two cannot drift apart.
 */
export const FulfillmentModeSchema = schemas.register(
  'FulfillmentMode',
  z.enum(FulfillmentMode).meta({ example: 'home_shipping' }),
);

// Fulfillment as a client requests it: only the customer's choices.

export const StoreFulfillmentOptionSchema = schemas.register(
  'StoreFulfillmentOption',
  z.object({
    mode: z.literal(FulfillmentMode.StorePickup),
    options: z.object({ storeId: z.string().min(1).meta({ example: '8968' }) }),
  }),
);

/**
 * The options may be left out, but once given they must name an address: {} is refused and {
 * preferredAddressId: '12345' } is accepted.
 */
export const HomeFulfillmentOptionSchema = schemas.register(
  'HomeFulfillmentOption',
  z.object({
    mode: z.literal(FulfillmentMode.HomeShipping),
    options: z
      .object({
        preferredAddressId: z
          .string()
          .meta({ description: 'The id of the address to ship to', example: '12345' }),
      })
      .optional(),
  }),
);

/**
 * The cost may be 0 but not negative, and storeId may not be empty. The client must say whether
 * the window has expired, even though windowId and expires themselves may be missing.
 */
export const SameDayDeliveryOptionSchema = schemas.register(
  'SameDayDeliveryOption',
  z.object({
    mode: z.literal(FulfillmentMode.SameDayDelivery),
    options: z.object({
      storeId: z
        .string()
        .min(1)
        .meta({ description: 'The store from which the delivery starts', example: '8968' }),
      totalShippingCost: z.number().min(0),
      vendor: VendorKeySchema,
      windowId: z
        .string()
        .optional()
        .meta({ description: 'The chosen delivery window', example: windowIdExample }),
      expires: z
        .string()
        .optional()
        .meta({ description: 'When the offer of the window lapses', example: '2020-05-27T14:00:00.000Z' }),
      isWindowExpired: z.boolean(),
      zip: ZipCodeSchema,
    }),
  }),
);

/**
 * The mode picks the one member to check, so errors concern that member's options instead of all
 * three. An unknown mode such as 'by_drone' fails whatever its options are.
 */
export const FulfillmentSchema = schemas.register(
  'Fulfillment',
  z.discriminatedUnion('mode', [
    HomeFulfillmentOptionSchema,
    StoreFulfillmentOptionSchema,
    SameDayDeliveryOptionSchema,
  ]),
);

// Fulfillment as a cart line holds it: the same choices, plus the store and address details.

export const StoreFulfillmentInformationSchema = z.object({
  storeId: z.string().meta({ example: '8968' }),
  address: z.string().meta({ description: 'Street line of the store', example: '3401 Hillsborough St' }),
  city: z.string().meta({ example: 'Raleigh' }),
  branding: z.string().optional().meta({ description: 'Banner brand of the store', example: 'ORV' }),
  phone: z.string().optional().meta({ example: '919-555-0142' }),
});

/**
 * The key addressLine2 is required, so an address without a second line must send ''. Here zipCode
 * is a plain string, not checked as a ZIP code, and it is required while postalCode is optional.
 */
export const OrderItemAddressSchema = schemas.register(
  'OrderItemAddress',
  z.object({
    addressId: z.string(),
    addressLine1: z.string(),
    addressLine2: z.string(),
    city: z.string(),
    country: z.string().optional().meta({ example: 'US' }),
    email1: z.string().optional(),
    email2: z.string().optional(),
    fax1: z.string().optional(),
    fax2: z.string().optional(),
    firstName: z.string().optional(),
    lastName: z.string().optional(),
    middleName: z.string().optional(),
    nickName: z.string().optional().meta({ example: 'Ann Miller, 12 Oak Street, Albany, NY' }),
    personTitle: z.string().optional().meta({ example: 'Mr' }),
    phone1: z.string().optional().meta({ example: '9195550142' }),
    phone1Publish: z.boolean().optional(),
    phone2: z.string().optional(),
    phone2Publish: z.boolean().optional(),
    postalCode: z.string().optional(),
    state: z.string().meta({ example: 'NY' }),
    stateOrProvinceName: z.string().optional(),
    zipCode: z.string(),
  }),
);

/**
 * Starts from the store's details, so address and city are the store's; the customer's address
 * goes in shippingAddress. Most delivery fields that a request must have are optional here, but
 * zip remains required and is checked for its format.
 */
export const SameDayDeliveryInformationSchema = StoreFulfillmentInformationSchema.extend({
  totalShippingCost: z.number().optional().meta({ example: 0 }),
  vendor: VendorKeySchema.optional(),
  windowId: z.string().optional().meta({ example: windowIdExample }),
  expires: z
    .string()
    .optional()
    .meta({ description: 'When the offer of the window lapses', example: '2020-05-27T14:00:00.000Z' }),
  isWindowExpired: z.boolean().optional(),
  isMissingShippingInfo: z
    .boolean()
    .optional()
    .meta({ description: 'Whether the product lacks the shipping information that the delivery needs' }),
  zip: ZipCodeSchema,
  shippingAddress: OrderItemAddressSchema.optional(),
});

export const StoreFulfillmentSchema = schemas.register(
  'StoreFulfillment',
  z.object({
    mode: z.literal(FulfillmentMode.StorePickup),
    options: StoreFulfillmentInformationSchema,
  }),
);

/**
 * A line may be set to home shipping before it has an address. Once present, it must be a full
 * address: the request's { preferredAddressId: '12345' } does not fit.
 */
export const HomeFulfillmentSchema = schemas.register(
  'HomeFulfillment',
  z.object({
    mode: z.literal(FulfillmentMode.HomeShipping),
    options: OrderItemAddressSchema.optional(),
  }),
);

export const SameDayDeliveryFulfillmentSchema = schemas.register(
  'SameDayDeliveryFulfillment',
  z.object({
    mode: z.literal(FulfillmentMode.SameDayDelivery),
    options: SameDayDeliveryInformationSchema,
  }),
);

/**
 * Has the same modes as the client's union but not the same options, so a request cannot be stored
 * as a line unchanged: a pickup with just a storeId lacks the required address and city.
 */
export const OrderItemFulfillmentSchema = schemas.register(
  'OrderItemFulfillment',
  z.discriminatedUnion('mode', [
    StoreFulfillmentSchema,
    HomeFulfillmentSchema,
    SameDayDeliveryFulfillmentSchema,
  ]),
);

/**
 * Picking mode leaves a same-day member without options. Such a line is accepted with or without
 * them, and they are dropped from the result: { mode: 'same_day_delivery', options: {...} }
 * becomes { mode: 'same_day_delivery' }. The other two modes keep theirs.
 */
export const OrderItemFulfillmentWithSimplifiedSDDSchema = schemas.register(
  'OrderItemFulfillmentWithSimplifiedSDD',
  z.discriminatedUnion('mode', [
    StoreFulfillmentSchema,
    HomeFulfillmentSchema,
    SameDayDeliveryFulfillmentSchema.pick({ mode: true }),
  ]),
);

export type StoreFulfillmentOption = z.infer<typeof StoreFulfillmentOptionSchema>;
export type HomeFulfillmentOption = z.infer<typeof HomeFulfillmentOptionSchema>;
export type SameDayDeliveryOption = z.infer<typeof SameDayDeliveryOptionSchema>;
/**
 * Testing mode narrows this type to one member, after which its options can be read with their own
 * type.
 */
export type Fulfillment = z.infer<typeof FulfillmentSchema>;
export type StoreFulfillmentInformation = z.infer<typeof StoreFulfillmentInformationSchema>;
export type OrderItemAddress = z.infer<typeof OrderItemAddressSchema>;
export type SameDayDeliveryInformation = z.infer<typeof SameDayDeliveryInformationSchema>;
export type StoreFulfillment = z.infer<typeof StoreFulfillmentSchema>;
export type HomeFulfillment = z.infer<typeof HomeFulfillmentSchema>;
export type SameDayDeliveryFulfillment = z.infer<typeof SameDayDeliveryFulfillmentSchema>;
export type OrderItemFulfillment = z.infer<typeof OrderItemFulfillmentSchema>;
/**
 * After narrowing to same-day delivery there is no options property, so code that needs the store
 * or window must use OrderItemFulfillment.
 */
export type OrderItemFulfillmentWithSimplifiedSDD = z.infer<
  typeof OrderItemFulfillmentWithSimplifiedSDDSchema
>;
