import { z } from 'zod';
import { ReviewFieldWithErrorSchema } from '../catalog/review';
import { schemas } from '../registry/schemas';
import * as errors from './typedErrors';

// The schemas of the API's error bodies. They only document the API and are slow to load, so the app imports
// just typedErrors.ts.

const ErrorDataMapSchema = schemas.register(
  'ErrorDataMap',
  z.record(z.string(), z.unknown()).meta({ description: 'Free-form data' }),
);

export const ValidationErrorLocationSchema = z.enum(['body', 'cookies', 'headers', 'params', 'query']);

const ValidationErrorObjectSchema = schemas.register(
  'ValidationErrorObject',
  z.object({
    message: z.string(),
    location: ValidationErrorLocationSchema.optional(),
    source: z.string(),
    fieldErrors: z
      .array(
        z.discriminatedUnion('type', [
          z.object({ type: z.literal('required') }),
          z.object({ type: z.literal('invalid') }),
          z.object({ type: z.literal('invalid-type') }),
          z.object({ type: z.literal('too-short'), minimum: z.number() }),
          z.object({ type: z.literal('too-long'), maximum: z.number() }),
        ]),
      )
      .optional(),
  }),
);

const PasswordFormatFaultSchema = z.discriminatedUnion('reason', [
  z.object({ reason: z.literal('too-short'), minLetters: z.number() }),
  z.object({ reason: z.literal('minimum-letters'), minLetters: z.number() }),
  z.object({ reason: z.literal('minimum-digits'), minDigits: z.number() }),
  z.object({ reason: z.literal('minimum-special-characters'), minSpecialCharacters: z.number() }),
  z.object({ reason: z.literal('character-occurs-too-many-times'), maxCharactersOccurrences: z.number() }),
  z.object({ reason: z.literal('too-many-consecutive-characters'), maxConsecutiveCharacters: z.number() }),
  z.object({ reason: z.enum(['contains-sequence', 'logon-id-match', 'same-password-reused', 'unknown']) }),
]);

type TypedError = typeof errors.BadRequestError;

const bodies: [error: TypedError, meaning: string, data?: z.ZodType][] = [
  // Authentication, login and account
  [errors.AuthenticationError, 'Authentication is missing or invalid.'],
  [errors.PartialAuthenticationNotAllowed, 'The operation does not accept partial authentication.'],
  [errors.GenericUserNotAllowedError, 'The operation cannot be made by a generic (guest) user.'],
  [errors.LoginForbiddenError, 'The login was refused.'],
  [
    errors.LoginTemporaryNotAllowedError,
    'Too many failed login attempts; login is refused for a while.',
    z.object({ waitTime: z.number().meta({ description: 'Seconds until a login may be tried again' }) }),
  ],
  [errors.AccountDisabledError, 'The account is locked after repeated failed password attempts'],
  [errors.DisabledAccountError, 'The account was disabled by a business user.'],
  [
    errors.AccountLockedError,
    'The account is locked after repeated failed password attempts.',
    z.object({ maxAttempts: z.number().meta({ description: 'The most failed attempts allowed' }) }),
  ],
  [
    errors.AccountPermanentlyLockedError,
    'The account is locked for good; only customer service can unlock it.',
  ],
  [
    errors.LogonIdAlreadyExistsError,
    'A user with this logon id already exists (the same user created again).',
  ],
  [errors.UserAlreadyRegisteredError, 'The user is already registered for an account.'],
  [errors.ExpiredPasswordError, 'The current password has expired.'],
  [
    errors.InvalidPasswordFormatError,
    'A new password breaks a password rule (set or reset of a password).',
    PasswordFormatFaultSchema,
  ],
  [errors.UserHasNoPhoneNumberError, 'The user has no phone number on the account.'],

  // Loyalty membership
  [errors.VelmoraSignUpError, 'Creating or linking a Velmora account failed.'],
  [errors.VelmoraVerificationError, 'Verifying the phone number given for Velmora failed.'],
  [errors.VelmoraLinkError, 'The phone number given for Velmora cannot be used to link a profile.'],
  [errors.EmailAlreadyTakenError, 'The e-mail address given for Velmora is already in use.'],

  // General service errors
  [errors.BadRequestError, 'The request is malformed or otherwise a client error.', ErrorDataMapSchema],
  [errors.UnauthorizedError, 'The user is not authorised for the action.'],
  [errors.ForbiddenError, 'The action is forbidden.', ErrorDataMapSchema],
  [errors.NotFoundError, 'The requested thing does not exist.', ErrorDataMapSchema],
  [
    errors.ConflictError,
    'The request conflicts with the current state of the target resource.',
    ErrorDataMapSchema,
  ],
  [
    errors.ValidationError,
    'A parameter of the request is invalid.',
    z.object({ errors: z.record(z.string(), ValidationErrorObjectSchema) }).optional(),
  ],
  [errors.TooManyRequestsError, 'Too many requests.'],
  [
    errors.BadCommunicationError,
    'An internal server error, or a failure to communicate with an outside service.',
    ErrorDataMapSchema,
  ],
  [
    errors.BadStateError,
    "An upstream service is in a conflicting state that does not depend on the user's input.",
    ErrorDataMapSchema,
  ],
  [errors.ServiceUnavailableError, 'The service is unavailable.', ErrorDataMapSchema],
  [errors.LogServiceUnavailableError, 'The log service is temporarily unavailable.'],
  [errors.OMSCertificateConfigurationError, 'The OMS certificate is badly configured or has expired.'],

  // Cart, promotion codes, coupons and saved for later
  [
    errors.UnlockedCartError,
    'The cart was changed by the client, so its state no longer allows the request.',
  ],
  [errors.UnavailableProductQuantityError, 'Not enough inventory for the requested product.'],
  [errors.InvalidPromoCodeError, 'The promotion code is not valid.'],
  [errors.DuplicatePromoCodeError, 'The promotion code has already been used.'],
  [errors.UnavailablePromoCodeError, 'The promotion code is not available.'],
  [errors.MoreThanOneVLPromoCodeError, 'A Velmora promotion code has already been added.'],
  [
    errors.InvalidCouponError,
    'An invalid, expired or already redeemed Velmora coupon was applied to the order.',
    z.object({ couponCode: z.string().optional(), promoCode: z.string().optional() }),
  ],
  [errors.VlCouponNotAllowedForGuestUsersError, 'A VL coupon cannot be used by a guest user.'],
  [
    errors.VlCouponNotAllowedForNonVlUsersError,
    'A VL coupon cannot be used by a registered user who is not a VL member.',
  ],
  [errors.VlCouponNotAllowedForCurrentVlUserError, 'The VL coupon was not issued to this VL account.'],
  [errors.ApplyVelmoBuckError, 'Applying Velmo Bucks failed.'],
  [errors.TooManySavedForLaterItemsError, 'An attempt to add too many items to the saved-for-later list.'],

  // Payments, gift cards and addresses
  [errors.InvalidPaymentError, 'The payment supplied by the client is invalid.'],
  [errors.InvalidCreditCardError, 'The credit card token is invalid.'],
  [errors.InvalidCreditCardExpirationDateError, 'The credit card has an invalid expiration date.'],
  [errors.InvalidPayPalAddressError, 'The PayPal address is invalid.'],
  [errors.DeclinedPayPalPaymentError, 'The PayPal payment was declined.'],
  [errors.GiftCardCommunicationError, 'A communication problem (gift card service).'],
  [errors.GiftCardLockedError, 'The gift card is locked.'],
  [errors.GiftCardHasNoBalanceError, 'The gift card has no balance left.'],
  [
    errors.PaymentInstructionEditNotAllowedError,
    'Only a gift card payment instruction may have its data edited.',
  ],
  [errors.InvalidAddressError, 'A payment instruction was updated with an invalid address.'],
  [errors.DefaultAddressDeletionError, 'An attempt to delete the default address.'],

  // Orders
  [errors.OrderDoesNotExistError, 'The order does not exist.'],
  [errors.OrderTotalMismatchError, 'The order total does not match.'],
  [errors.NoOrderItemsForOrderError, 'The order has no order items.'],
  [
    errors.OrderAlreadyPlacedError,
    'The order has already been placed.',
    z.object({ orderNumber: z.string() }),
  ],
  [errors.SDDWindowExpiredError, 'An order holds same-day delivery items whose delivery window has expired.'],
  [errors.RestrictedSaleError, 'One or more items may not be sold in the chosen state.'],

  // Products, stores and fulfillment
  [errors.MissingProductError, 'Products are missing.', z.object({ productId: z.string() })],
  [errors.InvalidProductsError, 'Some products are invalid.'],
  [
    errors.ItemNotShippableError,
    'The part is not available for shipping to the home.',
    z.object({ partNumber: z.string() }),
  ],
  [errors.ItemNotBuyableError, 'The part cannot be bought.', z.object({ partNumber: z.string() })],
  [
    errors.InvalidStoreError,
    'The store of a cart item is inactive.',
    z.array(z.object({ orderItemId: z.string(), storeId: z.string() })),
  ],
  [errors.ClosedStoreError, 'The store is permanently closed.', z.object({ id: z.string() })],
  [errors.NoAvailableVendorsError, 'No vendor serves the selected delivery method(s).'],
  [errors.InventoryFulfillmentError, "Fulfillment from the distribution centre's inventory failed."],

  // Vehicles and garage
  [errors.MissingACESEquivalentError, 'A vehicle without an ACES equivalent was being saved to the garage.'],
  [errors.GarageError, "Reading, deleting or updating the user's garage failed."],
  [errors.InvalidVehicleIdGarageError, 'A garage operation failed because of an invalid vehicle id.'],

  // Content and reviews
  [
    errors.InvalidComponentError,
    'The requested content component is invalid.',
    z.object({ componentId: z.string() }),
  ],
  [
    errors.ReviewValidationError,
    'The review being added is invalid.',
    z.object({ fields: z.array(ReviewFieldWithErrorSchema) }),
  ],
  [
    errors.ProfanityError,
    'Words were flagged by the profanity or restricted-word filter.',
    z.object({ restrictedWords: z.array(z.string()) }),
  ],
];

for (const [errorClass, description, data] of bodies) {
  const name = errorClass.wireName;
  const body = z.object({ name: z.literal(name), message: z.string(), ...(data && { data }) });
  errorClass.schema = schemas.register(
    name,
    body.meta({ description, ...(errorClass === errors.AccountDisabledError && { deprecated: true }) }),
  );
}
