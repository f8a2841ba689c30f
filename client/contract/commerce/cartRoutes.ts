/*
 * Declares the contract of each cart operation: what it accepts, what it answers, which typed
 * errors it may give and how it is documented. The HTTP method and path are not part of these
 * definitions. Input is declared under `params`, `query` or `body`, and an operation without input
 * has no `request` at all. No params or query here name an order, because the cart is implied by
 * the caller's tokens. Operations that change something mostly answer with the order id alone, so
 * the client reads the cart again to see the effect. `AuthenticationError` and
 * `BadCommunicationError` are listed by every route.
 */
import { z } from 'zod';
import { DeliveryEstimateSchema, DeliveryInfoRequestSchema } from '../catalog/sameDayDelivery';
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  BadStateError,
  ClosedStoreError,
  ConflictError,
  DuplicatePromoCodeError,
  ForbiddenError,
  GenericUserNotAllowedError,
  GiftCardHasNoBalanceError,
  InvalidAddressError,
  InvalidCouponError,
  InvalidCreditCardExpirationDateError,
  InvalidPromoCodeError,
  InvalidStoreError,
  ItemNotBuyableError,
  ItemNotShippableError,
  MissingProductError,
  MoreThanOneVLPromoCodeError,
  NoAvailableVendorsError,
  NoOrderItemsForOrderError,
  NotFoundError,
  OrderDoesNotExistError,
  PartialAuthenticationNotAllowed,
  PaymentInstructionEditNotAllowedError,
  UnavailablePromoCodeError,
  ValidationError,
  VlCouponNotAllowedForCurrentVlUserError,
  VlCouponNotAllowedForGuestUsersError,
  VlCouponNotAllowedForNonVlUsersError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { VoidSchema } from '../registry/emptySchemas';
import { ZipCodeSchema } from '../registry/textSchemas';
import {
  CartSchema,
  CreateCartItemsRequestSchema,
  DeleteOrderItemsParamsSchema,
  FreeShippingThresholdSchema,
  getLightCartRequestSchema,
  hasLiveWindow,
  LightCartSchema,
  PartialOrderItemsResponseSchema,
  PickupPersonSchema,
  ShipModeSchema,
  UpdateCartItemParamsSchema,
  UpdateCartItemResponseSchema,
  UpdateCartItemsRequestSchema,
} from './cart';
import {
  AddPaymentInstructionSchema,
  NewPaymentInstructionSchema,
  PaymentInstructionsSchema,
  UpdatePaymentInstructionRequestSchema,
} from './payment';

/**
 * Used as it stands by operations that only confirm a change, and extended by responses that carry
 * more. A change here reaches all of them, but not the line updates, which use
 * `UpdateCartItemResponseSchema`.
 */
const CartOrderIdSchema = z.object({ orderId: z.string().meta({ example: '97599932' }) });

// Lines

const AddCartItemsResponseSchema = CartOrderIdSchema.extend({
  items: z.array(z.object({ orderItemId: z.string().meta({ example: '98159299' }) })).min(1),
});

/**
 * Shared by the update and the removal of a single line, so both identify it in the same way.
 */
const OrderItemIdParamsSchema = z.object({ orderItemId: z.string().meta({ example: '97599932' }) });

/**
 * Reading `shape` takes the bare field schemas without the refinements of the object around them.
 * Any rule that spans both fields has to be added again below.
 */
const { quantity, fulfillment } = UpdateCartItemParamsSchema.shape;

/**
 * Only the window check is restored, so an empty body or a quantity of 0 is accepted here, while
 * the bulk update refuses both. The line id is missing because it comes from the params. The
 * message is worded differently from the one in the bulk update, and the tests compare each text
 * exactly.
 */
const UpdateCartItemBodySchema = z
  .object({ quantity, fulfillment })
  .refine(hasLiveWindow, 'Invalid fulfillment specified: exprired window for SDD');

/**
 * Answers with the full cart, including the zip eligibility and delivery estimate that the light
 * one lacks. It is marked as deprecated in the API documentation, and `getLightCartRoute` covers
 * the same need without the same-day delivery data.
 */
export const getCartRoute = defineRoute({
  response: { schema: CartSchema, description: 'Cart' },
  errors: [
    BadRequestError,
    ClosedStoreError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: {
    summary: 'Get Cart',
    description: 'Gets details for the shopping cart',
    tags: ['Cart'],
    deprecated: true,
  },
});

/**
 * Unlike the full cart, this read takes a query, through which the caller can ask for prices to be
 * recalculated or not. Its lines may come without `availability`, so code moved here from the full
 * cart has to handle that.
 */
export const getLightCartRoute = defineRoute({
  request: { query: getLightCartRequestSchema },
  response: { schema: LightCartSchema, description: 'Light Cart' },
  errors: [
    BadRequestError,
    ClosedStoreError,
    ValidationError,
    GenericUserNotAllowedError,
    ForbiddenError,
    AuthenticationError,
    NotFoundError,
    BadStateError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get Light Cart',
    description: 'Gets details for the shopping cart without calculating SDD information',
    tags: ['Cart'],
  },
});

/**
 * The smallest read of the lines: ids, quantity and fulfillment, with no prices or product
 * details. Its response may lack an order id, which the other cart reads require.
 */
export const getPartialItemsRoute = defineRoute({
  response: { schema: PartialOrderItemsResponseSchema, description: 'Partial order items in cart' },
  errors: [
    ClosedStoreError,
    ForbiddenError,
    ValidationError,
    AuthenticationError,
    GenericUserNotAllowedError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get partial information about the items in the cart',
    description: 'Gets partial information about the items currently in the shopping cart',
    tags: ['Cart'],
  },
});

/**
 * The schema can only judge the lines of one request, while the limit in the description concerns
 * the item as a whole. With 60 already in the cart, adding 50 passes the schema, since 50 is
 * within 1 to 99, yet the total would be 110. The response holds at least one new line id, and
 * these are the ids that the update and removal routes take. The description is put on a copy, so
 * `CreateCartItemsRequestSchema` itself stays unchanged.
 */
export const addItemsRoute = defineRoute({
  request: { body: CreateCartItemsRequestSchema.meta({ description: 'Item Addition Params' }) },
  response: { schema: AddCartItemsResponseSchema, description: 'Order Item(s)' },
  errors: [
    BadRequestError,
    ValidationError,
    ForbiddenError,
    MissingProductError,
    InvalidAddressError,
    ItemNotShippableError,
    ItemNotBuyableError,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Add Item(s) to Cart',
    description:
      'Adds an item to the user cart (implicitly specified by the given\n      tokens). Trying to add more than 99 of the same item results in an\n      error.',
    tags: ['Cart'],
  },
});

/**
 * Each item carries its own line id in the body, so no params are needed. One invalid item fails
 * the validation of the whole list, and the success text likewise speaks of all items. The 99 in
 * the description concerns the resulting quantity and is not a rule of the schema, where a
 * quantity of 100 parses.
 */
export const updateCartItemsRoute = defineRoute({
  request: { body: UpdateCartItemsRequestSchema.meta({ description: 'Items Update Params' }) },
  response: {
    schema: UpdateCartItemResponseSchema,
    description: 'The current order id. All items were successfully updated.',
  },
  errors: [
    BadRequestError,
    ItemNotShippableError,
    ValidationError,
    AuthenticationError,
    ForbiddenError,
    GenericUserNotAllowedError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: {
    summary: 'Updates multiple items in cart at once',
    description:
      "Updates multiple items' quantities and/or fulfillments in the user cart\n    (implicitly specified by the given tokens). The resulting individual\n    item quantity cannot exceed 99.",
    tags: ['Cart'],
  },
});

/**
 * The line is named in the params and the change in the body. Both fields of the body are
 * optional, so a client can send `{ quantity: 2 }` and leave the fulfillment out, or the reverse.
 * An expired same-day window is refused during validation.
 */
export const updateItemRoute = defineRoute({
  request: {
    params: OrderItemIdParamsSchema,
    body: UpdateCartItemBodySchema.meta({ description: 'Item Update Params' }),
  },
  response: {
    schema: UpdateCartItemResponseSchema,
    description: 'The current order id. Item successfully updated.',
  },
  errors: [
    BadRequestError,
    ItemNotShippableError,
    ValidationError,
    GenericUserNotAllowedError,
    ForbiddenError,
    AuthenticationError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: {
    summary: 'Update Item in Cart',
    description:
      'Updates an item (its quantity, fulfillment, etc.) in the user cart\n    (implicitly specified by the given tokens). Trying to update the\n    quantities in such a way that the total quantity of a specific item\n    exceeds 99 results in an error.',
    tags: ['Cart'],
  },
});

/**
 * Removes one line, named in the params. Several lines are handled by `deleteOrderItemsRoute`,
 * which spares the client one call per line.
 */
export const removeItemRoute = defineRoute({
  request: { params: OrderItemIdParamsSchema },
  response: {
    schema: UpdateCartItemResponseSchema,
    description: 'The current order id. Item successfully Removed from Cart',
  },
  errors: [
    ForbiddenError,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadRequestError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Remove Item from Cart',
    description: 'Removes an item from the user cart (implicitly specified by the given\n      tokens)',
    tags: ['Cart'],
  },
});

/**
 * The ids travel in the query, not in a body, which is why their schema accepts a lone string as
 * well as a list. `ValidationError` is listed here, unlike for the removal of one line, and an
 * empty list is one input that the schema refuses.
 */
export const deleteOrderItemsRoute = defineRoute({
  request: { query: DeleteOrderItemsParamsSchema },
  response: {
    schema: UpdateCartItemResponseSchema,
    description: 'The current order id. Order items successfully deleted from the Cart',
  },
  errors: [
    ForbiddenError,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadRequestError,
    BadCommunicationError,
    ValidationError,
  ],
  openapi: {
    summary: 'Delete order items from the Cart',
    description: 'Successfully deleted order items from the cart',
    tags: ['Cart'],
  },
});

/**
 * Answers with the empty schema instead of an order id, so a client cannot chain a further call on
 * the result as it can after removing lines.
 */
export const deleteCartRoute = defineRoute({
  response: { schema: VoidSchema, description: 'Successfully Deleted Cart' },
  errors: [
    ForbiddenError,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadRequestError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Deleted Cart', description: 'Deleted the user cart', tags: ['Cart'] },
});

// Same-day delivery

export const checkDeliveryEstimateRoute = defineRoute({
  request: { body: DeliveryInfoRequestSchema },
  response: { schema: DeliveryEstimateSchema, description: 'The delivery estimate' },
  errors: [
    BadRequestError,
    ClosedStoreError,
    NoAvailableVendorsError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get a delivery estimate for the cart items',
    description:
      'Get a delivery estimate for the current cart items + the new items to be\n    added/modified',
    tags: ['Cart', 'Delivery'],
  },
});

/**
 * Takes no input, since by its description it refreshes all same-day lines of the current order at
 * once. It is thus not the way to change a single line; `updateItemRoute` does that with a new
 * fulfillment. The new estimate is not in the response, which holds the order id only.
 */
export const updateDeliveryWindowRoute = defineRoute({
  response: { schema: CartOrderIdSchema, description: 'Order Id' },
  errors: [
    BadRequestError,
    InvalidStoreError,
    NoAvailableVendorsError,
    NotFoundError,
    ConflictError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Update delivery info for SDD',
    description:
      'Update delivery info for all SDD items in the current order with a more\n    current estimate',
    tags: ['Cart'],
  },
});

// Promotion codes

const PromotionCodeParamsSchema = z.object({
  code: z.string().min(1, 'Missing promotion code').meta({ example: 'MJ20' }),
});

/**
 * `promoCode` is the bare text of the code, not a `PromoCode` object. Its amount and whether it is
 * active have to be read from the cart.
 */
const AddPromotionResponseSchema = z.object({
  orderId: z.string().meta({ example: '111025451' }),
  promoCode: z.string().meta({ description: 'The added code', example: 'ORVSAVES25' }),
});

/**
 * Refusals are split into many error types so that a client can tell the shopper what is wrong: an
 * invalid, duplicate or unavailable code, a second VL code, or a VL coupon that does not fit the
 * kind of user. An empty code does not get that far, as the schema refuses it with 'Missing
 * promotion code'.
 */
export const addPromotionRoute = defineRoute({
  request: { body: PromotionCodeParamsSchema },
  response: { schema: AddPromotionResponseSchema, description: 'Promo Code Successfully Added to Order' },
  errors: [
    BadRequestError,
    InvalidPromoCodeError,
    DuplicatePromoCodeError,
    MoreThanOneVLPromoCodeError,
    VlCouponNotAllowedForGuestUsersError,
    VlCouponNotAllowedForNonVlUsersError,
    VlCouponNotAllowedForCurrentVlUserError,
    UnavailablePromoCodeError,
    ValidationError,
    ForbiddenError,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Add a promotion',
    description: 'Adds a promotion to the current order',
    tags: ['Cart'],
  },
});

/**
 * Uses the same schema as adding, but for the params, so the code becomes part of the address and
 * a client has to encode special characters in it. An empty code is refused by the same rule.
 */
export const deletePromotionRoute = defineRoute({
  request: { params: PromotionCodeParamsSchema },
  response: { schema: CartOrderIdSchema },
  errors: [
    ValidationError,
    ForbiddenError,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Removes a promotion',
    description: 'Removes a promotion added to the current order',
    tags: ['Cart'],
  },
});

// Payment instructions

const AddPaymentInstructionBodySchema = z.object({ paymentInstruction: AddPaymentInstructionSchema });

/**
 * Names one payment instruction for deletion. The id is a string even though the example consists
 * of digits, so it must not be sent as a number.
 */
const PaymentInstructionIdParamsSchema = z.object({
  piId: z.string().meta({ description: 'The id of a payment instruction', example: '98159741' }),
});

/**
 * Covers the payment instructions of the current cart as a whole; no route here reads a single one
 * by its id.
 */
export const getPaymentInstructionsRoute = defineRoute({
  response: { schema: PaymentInstructionsSchema, description: 'Payment' },
  errors: [
    ValidationError,
    ForbiddenError,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get payment instructions for cart',
    description: 'Gets all payment instructions from the current cart',
    tags: ['Cart'],
  },
});

/**
 * The instruction is wrapped in a `paymentInstruction` key, so sending its fields at the top level
 * fails validation. Gift card, address and expiration date problems have their own error types,
 * which lets a client point to the input at fault. This is the one payment change that answers
 * with more than the order id.
 */
export const addPaymentInstructionRoute = defineRoute({
  request: {
    body: AddPaymentInstructionBodySchema.meta({
      description:
        'Payment Add Params (Please note that the data for CreditCardToken is\n      retrieved from the CyberSource API)',
    }),
  },
  response: { schema: NewPaymentInstructionSchema, description: 'Payment' },
  errors: [
    GiftCardHasNoBalanceError,
    InvalidAddressError,
    InvalidCreditCardExpirationDateError,
    OrderDoesNotExistError,
    ValidationError,
    AuthenticationError,
    ForbiddenError,
    GenericUserNotAllowedError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Add Payment to cart',
    description: 'Adds a payment to the user cart (implicitly specified by the given\n      tokens)',
    tags: ['Cart'],
  },
});

/**
 * Declares no params, unlike the deletion of one instruction, which takes its `piId` there. An
 * instruction that may not be edited has an error type of its own, so a client can tell this case
 * from invalid input.
 */
export const updatePaymentInstructionRoute = defineRoute({
  request: {
    body: UpdatePaymentInstructionRequestSchema.meta({ description: 'Payment Update Params.' }),
  },
  response: { schema: CartOrderIdSchema, description: 'Payment' },
  errors: [
    OrderDoesNotExistError,
    ValidationError,
    AuthenticationError,
    ForbiddenError,
    GenericUserNotAllowedError,
    NotFoundError,
    BadCommunicationError,
    PaymentInstructionEditNotAllowedError,
  ],
  openapi: {
    summary: 'Update Payment Instructions.',
    description: "Updates the payment of the user's cart.",
    tags: ['Cart'],
  },
});

/**
 * Clears all instructions in one call and needs no ids. `NotFoundError` is not in its list,
 * whereas the deletion of a single instruction has it.
 */
export const deletePaymentInstructionsRoute = defineRoute({
  response: { schema: CartOrderIdSchema, description: 'Order Id' },
  errors: [ForbiddenError, GenericUserNotAllowedError, AuthenticationError, BadCommunicationError],
  openapi: {
    summary: 'Remove all payments from Cart',
    description: 'Removes all payment instructions for the current user order',
    tags: ['Cart'],
  },
});

/**
 * Removes only the instruction named by `piId` and leaves the others to separate calls. The
 * response does not say what remains, so the list has to be read again.
 */
export const deletePaymentInstructionRoute = defineRoute({
  request: { params: PaymentInstructionIdParamsSchema },
  response: { schema: CartOrderIdSchema, description: 'Order Id' },
  errors: [
    GenericUserNotAllowedError,
    ForbiddenError,
    AuthenticationError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Remove payment from Cart',
    description:
      'Removes a payment instruction from the user cart (implicitly specified\n      by the given tokens)',
    tags: ['Cart'],
  },
});

// Shipping

const FreeShippingThresholdResponseSchema = z.object({
  freeShippingThreshold: FreeShippingThresholdSchema.optional(),
});

/**
 * The details under `param` describe the query parameter in the API documentation and do not take
 * part in parsing. `optional` lets the key be absent, but an empty text is still handed to
 * `ZipCodeSchema`, which decides on it. `allowEmptyValue` does not change that.
 */
const ShippingMethodsQuerySchema = z.object({
  zipCode: ZipCodeSchema.optional().meta({
    param: {
      description: 'Zipcode used to provide the shipping methods',
      example: '12345 or 12345-6789 or empty',
      allowEmptyValue: true,
    },
  }),
});

/**
 * The list may be empty as far as the schema goes, so a client must not take the first method for
 * granted.
 */
const ShippingMethodsResponseSchema = CartOrderIdSchema.extend({ shipModes: z.array(ShipModeSchema) });

/**
 * Kept free of a length rule because its two users differ: the response makes it optional, and the
 * request body demands at least one character.
 */
const shipModeId = z.string().meta({ description: 'The `modeId` of a shipping method', example: '11101' });

/**
 * An order without a chosen method is expressed by leaving the id out, so a client has to handle
 * `{ orderId }` alone.
 */
const ShippingMethodResponseSchema = CartOrderIdSchema.extend({ shipModeId: shipModeId.optional() });

/**
 * The minimum length stops an empty text from passing as a choice. This body therefore cannot be
 * used to clear the method.
 */
const ShipModeIdBodySchema = z.object({ shipModeId: shipModeId.min(1) });

/**
 * Follows the pattern of `shipModeId`: optional when read, required and not empty when set.
 */
const addressId = z.string().meta({ example: '97532642' });

/**
 * Carries the id of the address, not the address itself, and leaves it out when there is none.
 */
const ShippingAddressResponseSchema = CartOrderIdSchema.extend({ addressId: addressId.optional() });

/**
 * Leaving the id out or sending `''` is refused, so this body can set or replace an address but
 * not remove it.
 */
const AddressIdBodySchema = z.object({ addressId: addressId.min(1) });

/**
 * The threshold is optional in the response, so a missing one has to be handled and must not be
 * read as 0, which would mean free shipping for every order. This is the only route here that does
 * not list `GenericUserNotAllowedError`.
 */
export const getFreeShippingThresholdRoute = defineRoute({
  response: { schema: FreeShippingThresholdResponseSchema, description: 'The free shipping threshold' },
  errors: [AuthenticationError, ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Get the free shipping threshold',
    description:
      'Returns the amount (and currency) above which any order would qualify\n    for a free shipping',
    tags: ['Cart'],
  },
});

/**
 * The zip code is a narrowing hint and can be omitted; the description then names the address of
 * the order, or three default methods, as the source. The `modeId` of an entry in the result is
 * what `updateShippingMethodRoute` expects as `shipModeId`.
 */
export const getShippingMethodsRoute = defineRoute({
  request: { query: ShippingMethodsQuerySchema },
  response: { schema: ShippingMethodsResponseSchema, description: 'Shipping methods' },
  errors: [
    ValidationError,
    ForbiddenError,
    GenericUserNotAllowedError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get Available Shipping Methods',
    description:
      'Gets the available shipping methods for the address associated with the\n    order (or the three default ones if shipping address is not set)',
    tags: ['Cart'],
  },
});

/**
 * Returns only the id of the chosen method. To show its name, price or days, a client has to look
 * the id up among the entries of `getShippingMethodsRoute`.
 */
export const getShippingMethodRoute = defineRoute({
  response: { schema: ShippingMethodResponseSchema, description: 'Shipping method' },
  errors: [
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadStateError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get Order Shipping Method',
    description: 'Gets the shipping method associated with the current order of the user',
    tags: ['Cart'],
  },
});

/**
 * Takes the id of a method, not its display text or message key. A method can be refused because
 * of the lines in the cart, hence `ItemNotShippableError` in the list. Shipping costs may differ
 * by method, and the response has no prices, so the cart should be read again afterwards.
 */
export const updateShippingMethodRoute = defineRoute({
  request: { body: ShipModeIdBodySchema },
  response: { schema: CartOrderIdSchema, description: 'Order Id' },
  errors: [
    ItemNotShippableError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    ConflictError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Update Shipping Method',
    description: 'Updates the shipping method associated with the current order of the user',
    tags: ['Cart'],
  },
});

/**
 * A response with only `orderId` is valid and means that no address id was supplied, so a client
 * has to check for it before using it.
 */
export const getShippingAddressRoute = defineRoute({
  response: { schema: ShippingAddressResponseSchema, description: 'Shipping Address' },
  errors: [
    BadRequestError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: {
    summary: 'Get Order Shipping Address',
    description:
      'Returns the shipping address associated with the current order of the\n    user (implicitly specified by the given tokens)',
    tags: ['Cart'],
  },
});

/**
 * Refers to an address by its id, so the address has to exist before this call; its street or zip
 * cannot be sent here. `ItemNotShippableError` is listed because a new destination can rule out
 * lines that are already in the cart. The available shipping methods depend on the address too, so
 * they should be fetched again after a change.
 */
export const setShippingAddressRoute = defineRoute({
  request: { body: AddressIdBodySchema.meta({ description: 'Address' }) },
  response: { schema: CartOrderIdSchema, description: 'Order Id' },
  errors: [
    BadRequestError,
    ItemNotShippableError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    ConflictError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: {
    summary: 'Update Order Shipping Address',
    description:
      'Updates the shipping address associated with the current order of the\n    user (implicitly specified by the given tokens)',
    tags: ['Cart'],
  },
});

// The step into checkout

export const recalculateLockAndGetCartRoute = defineRoute({
  response: { schema: CartSchema, description: 'Cart' },
  errors: [
    BadRequestError,
    ClosedStoreError,
    InvalidCouponError,
    InvalidStoreError,
    NoOrderItemsForOrderError,
    OrderDoesNotExistError,
    VlCouponNotAllowedForGuestUsersError,
    VlCouponNotAllowedForNonVlUsersError,
    VlCouponNotAllowedForCurrentVlUserError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: {
    summary: "Recalculates, locks and retrieves user's cart",
    description:
      'Recalculates everything on the user cart, locks it as a safety measure\n    during checkout and retrieves its final state.',
    tags: ['Cart'],
    deprecated: true,
  },
});

/**
 * Answers in the light form, while its deprecated twin above returns the full cart; the two list
 * the same errors. Although it returns a cart, it is not a plain read: it recalculates and locks
 * the order, so it belongs at the entry to checkout and not in a page refresh. Coupon and store
 * errors are listed because codes and stores accepted earlier can turn out to be invalid at this
 * point.
 */
export const recalculateLockAndGetLightCartRoute = defineRoute({
  response: { schema: LightCartSchema, description: 'Light Cart' },
  errors: [
    BadRequestError,
    ClosedStoreError,
    InvalidCouponError,
    InvalidStoreError,
    NoOrderItemsForOrderError,
    OrderDoesNotExistError,
    VlCouponNotAllowedForGuestUsersError,
    VlCouponNotAllowedForNonVlUsersError,
    VlCouponNotAllowedForCurrentVlUserError,
    ValidationError,
    AuthenticationError,
    ForbiddenError,
    GenericUserNotAllowedError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: {
    summary: "Recalculates, locks and retrieves user's cart, without SDD information",
    description:
      'Recalculates everything on the user cart, locks it as a safety measure\n    during checkout and retrieves its final state, without retrieving SDD information.',
    tags: ['Cart'],
  },
});

// The pickup person

const PickupPersonResponseSchema = CartOrderIdSchema.extend({ pickupPerson: PickupPersonSchema });

/**
 * Puts the description on a copy used for request bodies, so the registered `PickupPersonSchema`
 * and the response built from it keep their own metadata.
 */
const PickupPersonBodySchema = PickupPersonSchema.meta({ description: 'Pickup Person parameters' });

/**
 * The person is required in the response, so an order without one cannot be expressed as an empty
 * success. That case is left to `NotFoundError`, which a client should treat as an ordinary
 * answer.
 */
export const getPickupPersonRoute = defineRoute({
  response: { schema: PickupPersonResponseSchema, description: 'Pickup person info' },
  errors: [NotFoundError, GenericUserNotAllowedError, AuthenticationError, BadCommunicationError],
  openapi: {
    summary: 'Get the pickup person for the current order',
    description: 'Returns the pickup person for the current order (if any).',
    tags: ['Cart'],
  },
});

/**
 * Creates only: an existing person leads to an error, for which `ConflictError` is listed, and is
 * not overwritten. A client that does not know whether there is one has to ask first, or fall back
 * to the update route.
 */
export const addPickupPersonRoute = defineRoute({
  request: { body: PickupPersonBodySchema },
  response: {
    schema: PickupPersonResponseSchema,
    description: 'Pickup person for the current order created successfully',
  },
  errors: [
    ValidationError,
    AuthenticationError,
    GenericUserNotAllowedError,
    ConflictError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Create the pickup person for the current order',
    description:
      'Creates the pickup person for the current order or throws an error if\n    such a person already exists.',
    tags: ['Cart'],
  },
});

/**
 * The counterpart of creation: it needs an existing person and lists `NotFoundError` instead of
 * `ConflictError`. The body uses the same schema with all four fields required, so changing just
 * the phone still means sending both names and the email.
 */
export const updatePickupPersonRoute = defineRoute({
  request: { body: PickupPersonBodySchema },
  response: {
    schema: PickupPersonResponseSchema,
    description: 'Pickup person for the current order updated successfully',
  },
  errors: [
    ValidationError,
    AuthenticationError,
    GenericUserNotAllowedError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Updates the pickup person for the current order',
    description:
      'Updates the pickup person for the current order or throws an error if\n    there is no such person.',
    tags: ['Cart'],
  },
});

/**
 * Returns the person who was removed, which lets a client show or restore the details by passing
 * them to `addPickupPersonRoute`. A second deletion in a row finds nobody and ends in an error.
 */
export const deletePickupPersonRoute = defineRoute({
  response: {
    schema: PickupPersonResponseSchema,
    description: 'Pickup person for the current order deleted successfully',
  },
  errors: [NotFoundError, GenericUserNotAllowedError, AuthenticationError, BadCommunicationError],
  openapi: {
    summary: 'Deletes the pickup person for the current order',
    description:
      'Deletes the pickup person for the current order and returns it or throws\n    an error if there is no such person.',
    tags: ['Cart'],
  },
});

/**
 * The response schemas behind these types are private to this module, so other code can use the
 * types but cannot parse with the schemas directly; it has to go through the routes.
 */
export type AddCartItemsResponse = z.infer<typeof AddCartItemsResponseSchema>;
export type AddPromotionResponse = z.infer<typeof AddPromotionResponseSchema>;
export type FreeShippingThresholdResponse = z.infer<typeof FreeShippingThresholdResponseSchema>;
export type ShippingMethodsResponse = z.infer<typeof ShippingMethodsResponseSchema>;
/**
 * `shipModeId` may be undefined in this type, just as `addressId` may be in
 * `ShippingAddressResponse`, so the compiler makes strict callers check for an order without a
 * choice.
 */
export type ShippingMethodResponse = z.infer<typeof ShippingMethodResponseSchema>;
export type ShippingAddressResponse = z.infer<typeof ShippingAddressResponseSchema>;
export type PickupPersonResponse = z.infer<typeof PickupPersonResponseSchema>;
