import type { ZodType } from 'zod';
import { ErrorNames } from './ErrorNames';
import { RiriHttpError } from './RiriHttpError';

/** The options of an error. A field that is present overrides the default, even if it is undefined. */
export interface ErrorInit {
  name?: string;
  message?: string;
  status?: number;
  data?: unknown;
}

/** Creates the class of an API error from its name, HTTP status and default message. */
function defineError(name: ErrorNames, status: number, message?: string) {
  return class extends RiriHttpError {
    /** The name by which a response identifies the error. */
    static readonly wireName: ErrorNames = name;
    static readonly status: number = status;
    /** The schema of the error's body. It is set by errorSchemas.ts, which the app never loads. */
    static schema: ZodType;

    constructor(init: ErrorInit = {}) {
      super({ name, message, status, ...init });
    }
  };
}

/** Creates a subclass of another API error, always with its own name and status. */
function refineError(
  Parent: ReturnType<typeof defineError>,
  name: ErrorNames,
  status: number,
  message: string,
) {
  return class extends Parent {
    static override readonly wireName: ErrorNames = name;
    static override readonly status: number = status;
    override readonly name: string = name;
    override readonly status: number = status;

    constructor(init: ErrorInit = {}) {
      super({ message, ...init });
    }
  };
}

// Authentication, login and account
export class AuthenticationError extends defineError(
  ErrorNames.AUTHENTICATION,
  403,
  'Authentication Error',
) {}
export class PartialAuthenticationNotAllowed extends refineError(
  AuthenticationError,
  ErrorNames.PARTIAL_AUTHENTICATION_NOT_ALLOWED,
  403,
  'Partial authentication not allowed',
) {}
export class GenericUserNotAllowedError extends refineError(
  AuthenticationError,
  ErrorNames.GENERIC_USER_NOT_ALLOWED,
  401,
  'Generic users are not allowed to make this request',
) {}
export class LoginForbiddenError extends defineError(ErrorNames.LOGIN_FORBIDDEN, 403, 'Login forbidden') {}
export class LoginTemporaryNotAllowedError extends refineError(
  LoginForbiddenError,
  ErrorNames.LOGIN_TEMPORARY_NOT_ALLOWED,
  403,
  'Too many failed log in attempts',
) {}
export class AccountDisabledError extends refineError(
  LoginForbiddenError,
  ErrorNames.ACCOUNT_DISABLED,
  403,
  'Your account has been locked due to multiple failed password attempts',
) {}
export class DisabledAccountError extends refineError(
  AccountDisabledError,
  ErrorNames.DISABLED_ACCOUNT,
  403,
  'The user account is disabled. Contact your site administrator regarding your access.',
) {}
export class AccountLockedError extends refineError(
  AccountDisabledError,
  ErrorNames.ACCOUNT_LOCKED,
  403,
  'Your account has been locked due to multiple failed password attempts',
) {}
export class AccountPermanentlyLockedError extends refineError(
  LoginForbiddenError,
  ErrorNames.ACCOUNT_PERMANENTLY_LOCKED,
  403,
  'Your account has been permanently locked and can be unlocked by customer service only',
) {}
export class LogonIdAlreadyExistsError extends defineError(
  ErrorNames.LOGON_ID_ALREADY_EXISTS,
  400,
  'User with provided id already exists',
) {}
export class UserAlreadyRegisteredError extends defineError(
  ErrorNames.USER_ALREADY_REGISTERED,
  400,
  'User already registered for an account',
) {}
export class ExpiredPasswordError extends defineError(
  ErrorNames.EXPIRED_PASSWORD_ERROR,
  401,
  'The current password has expired. A new password must be specified.',
) {}
export class InvalidPasswordFormatError extends defineError(
  ErrorNames.INVALID_PASSWORD_FORMAT,
  400,
  'Password Does Not Meet Requirements',
) {}
export class UserHasNoPhoneNumberError extends defineError(
  ErrorNames.USER_HAS_NO_PHONE_NUMBER,
  400,
  'This user has no phone number attached to its account.',
) {}

// Loyalty membership
export class VelmoraSignUpError extends defineError(
  ErrorNames.VELMORA_SIGN_UP,
  400,
  'Could not create or link a Velmora account',
) {}
export class VelmoraVerificationError extends defineError(
  ErrorNames.VELMORA_VERIFICATION,
  400,
  'Phone number could not be verified',
) {}
export class VelmoraLinkError extends defineError(
  ErrorNames.VELMORA_LINK,
  400,
  'Velmora link error. Please enter a different number.',
) {}
export class EmailAlreadyTakenError extends defineError(
  ErrorNames.VELMORA_EMAIL_ALREADY_TAKEN,
  400,
  'Velmora email already taken error.',
) {}

// General service errors
export class BadRequestError extends defineError(ErrorNames.BAD_REQUEST, 400, 'Bad Request Error') {}
export class UnauthorizedError extends defineError(ErrorNames.UNAUTHORIZED, 401, 'Unauthorized Error') {}
export class ForbiddenError extends defineError(ErrorNames.FORBIDDEN, 403, 'Forbidden Error') {}
export class NotFoundError extends defineError(ErrorNames.NOT_FOUND, 404, 'Not Found Error') {}
export class ConflictError extends defineError(
  ErrorNames.CONFLICT,
  409,
  'There is a conflict in the current state of the target resource. Resolve the conflict and resubmit the request.',
) {}
export class ValidationError extends defineError(ErrorNames.VALIDATION, 400, 'Validation Error') {}
export class TooManyRequestsError extends defineError(
  ErrorNames.TOO_MANY_REQUESTS,
  429,
  'Too many requests',
) {}
export class BadCommunicationError extends defineError(
  ErrorNames.BAD_COMMUNICATION,
  500,
  'Bad Communication Error',
) {}
export class BadStateError extends defineError(
  ErrorNames.BAD_STATE,
  500,
  'There is a conflict in the current state of an upstream service, not dependent on user input.',
) {}
export class ServiceUnavailableError extends defineError(
  ErrorNames.SERVICE_UNAVAILABLE,
  503,
  'Service Unavailable',
) {}
export class LogServiceUnavailableError extends defineError(
  ErrorNames.LOG_SERVICE_UNAVAILABLE_ERROR,
  503,
  'Log Service Unavailable',
) {}
export class OMSCertificateConfigurationError extends defineError(
  ErrorNames.OMS_CERTIFICATE_CONFIGURATION,
  500,
  'Bad OMS certificate configuration',
) {}

// Cart, promotion codes, coupons and saved for later
export class UnlockedCartError extends defineError(
  ErrorNames.UNLOCKED_CART,
  400,
  'Your Cart Has Not Been Locked',
) {}
export class UnavailableProductQuantityError extends defineError(
  ErrorNames.UNAVAILABLE_PRODUCT_QUANTITY,
  400,
  'There is not enough inventory available for the requested product. Please update cart and try again.',
) {}
export class InvalidPromoCodeError extends defineError(
  ErrorNames.INVALID_PROMOCODE,
  400,
  'The promotion code you entered is not valid. Please check the code and try again.',
) {}
export class DuplicatePromoCodeError extends defineError(
  ErrorNames.DUPLICATE_PROMOCODE,
  400,
  'The promotion code you entered has already been used. Please check the code and try again.',
) {}
export class UnavailablePromoCodeError extends defineError(
  ErrorNames.UNAVAILABLE_PROMOCODE,
  400,
  'The promotion code you entered is not available. Please check the code and try again.',
) {}
export class MoreThanOneVLPromoCodeError extends defineError(
  ErrorNames.VELMORA_MORE_THAN_ONE_PROMO_CODE,
  400,
  'A velmora promotion code has already been used. Please remove the code and try adding a new one again.',
) {}
export class InvalidCouponError extends defineError(ErrorNames.INVALID_COUPON, 400, 'Invalid Coupon') {}
export class VlCouponNotAllowedForGuestUsersError extends defineError(
  ErrorNames.VL_COUPON_NOT_ALLOWED_FOR_GUEST,
  400,
  'The VL coupon can not be used by guest user',
) {}
export class VlCouponNotAllowedForNonVlUsersError extends defineError(
  ErrorNames.VL_COUPON_NOT_ALLOWED_FOR_NON_VL_USER,
  400,
  'The VL coupon can be used only by VL user',
) {}
export class VlCouponNotAllowedForCurrentVlUserError extends defineError(
  ErrorNames.VL_COUPON_NOT_ALLOWED_FOR_CURRENT_VL_USER,
  400,
  'The VL coupon is not issued to this VL account',
) {}
export class ApplyVelmoBuckError extends defineError(
  ErrorNames.VELMORA_APPLY_BUCK,
  400,
  'Failed to apply Velmo Buck',
) {}
export class TooManySavedForLaterItemsError extends defineError(
  ErrorNames.TOO_MANY_SAVED_FOR_LATER_ITEMS_ERROR,
  400,
  'Too many items added in the saved for later list',
) {}

// Payments, gift cards and addresses
export class InvalidPaymentError extends defineError(ErrorNames.INVALID_PAYMENT, 400, 'Invalid Payment') {}
export class InvalidCreditCardError extends defineError(
  ErrorNames.INVALID_CREDIT_CARD,
  400,
  'Credit card token is invalid',
) {}
export class InvalidCreditCardExpirationDateError extends defineError(
  ErrorNames.INVALID_CREDIT_CARD_EXPIRATION_DATE,
  400,
  'Invalid credit card expiration date',
) {}
export class InvalidPayPalAddressError extends defineError(
  ErrorNames.INVALID_PAYPAL_ADDRESS,
  400,
  'Invalid PayPal Address',
) {}
export class DeclinedPayPalPaymentError extends defineError(
  ErrorNames.DECLINED_PAYPAL_PAYMENT_ERROR,
  400,
  'Declined PayPal Payment',
) {}
export class GiftCardCommunicationError extends defineError(
  ErrorNames.GIFT_CARD_COMMUNICATION,
  500,
  'Communication issue',
) {}
export class GiftCardLockedError extends defineError(ErrorNames.GIFT_CARD_LOCKED, 400, 'Gift Card Locked') {}
export class GiftCardHasNoBalanceError extends defineError(
  ErrorNames.GIFT_CARD_HAS_NO_BALANCE,
  400,
  'The provided gift card has no balance left.',
) {}
export class PaymentInstructionEditNotAllowedError extends defineError(
  ErrorNames.PAYMENT_INSTRUCTION_EDIT_NOT_ALLOWED,
  400,
  'The payment instruction data edit is allowed for the GiftCard payment method only',
) {}
export class InvalidAddressError extends defineError(ErrorNames.INVALID_ADDRESS, 400, 'Invalid Address') {}
export class DefaultAddressDeletionError extends defineError(
  ErrorNames.DEFAULT_ADDRESS_DELETE,
  400,
  'Default Address Delete',
) {}

// Orders
export class OrderDoesNotExistError extends defineError(
  ErrorNames.ORDER_DOES_NOT_EXIST,
  400,
  'Order Does Not Exist',
) {}
export class OrderTotalMismatchError extends defineError(
  ErrorNames.ORDER_TOTAL_MISMATCH,
  400,
  'Order Total Mismatch',
) {}
export class NoOrderItemsForOrderError extends defineError(
  ErrorNames.NO_ORDER_ITEMS_FOR_ORDER,
  400,
  'There are no order items in this order',
) {}
export class OrderAlreadyPlacedError extends defineError(
  ErrorNames.ORDER_ALREADY_PLACED,
  400,
  'Order already placed',
) {}
export class SDDWindowExpiredError extends defineError(
  ErrorNames.SDD_WINDOW_EXPIRED_ERROR,
  400,
  'Same Day Home Delivery window expired for items in order.',
) {}
export class RestrictedSaleError extends defineError(
  ErrorNames.RESTRICTED_SALE_ERROR,
  400,
  'One or more items is not available for sale in the chosen state. Please choose a different state',
) {}

// Products, stores and fulfillment
export class MissingProductError extends defineError(ErrorNames.MISSING_PRODUCT, 400, 'Missing Product') {}
export class InvalidProductsError extends defineError(ErrorNames.INVALID_PRODUCTS, 400, 'Invalid Products') {}
export class ItemNotShippableError extends defineError(
  ErrorNames.ITEM_NOT_SHIPPABLE,
  400,
  'Part is not available for Ship To Home',
) {}
export class ItemNotBuyableError extends defineError(
  ErrorNames.ITEM_NOT_BUYABLE,
  400,
  'Part is not buyable',
) {}
export class InvalidStoreError extends defineError(ErrorNames.INVALID_STORE, 400, 'Store is inactive') {}
export class ClosedStoreError extends defineError(
  ErrorNames.CLOSED_STORE,
  400,
  'This store is permanently closed',
) {}
export class NoAvailableVendorsError extends defineError(
  ErrorNames.NO_VENDORS,
  400,
  'No vendors available for selected delivery method(s)',
) {}
export class InventoryFulfillmentError extends defineError(
  ErrorNames.INVENTORY_FULFILLMENT_ERROR,
  500,
  'Inventory fulfillment error',
) {}

// Vehicles and garage
export class MissingACESEquivalentError extends defineError(
  ErrorNames.MISSING_ACES_EQUIVALENT_ERROR,
  404,
  'Could not find an ACES equivalent',
) {}
export class GarageError extends defineError(ErrorNames.GARAGE_ERROR, 500) {}
export class InvalidVehicleIdGarageError extends defineError(
  ErrorNames.INVALID_VEHICLE_ID_GARAGE_ERROR,
  400,
) {}

// Content and reviews
export class InvalidComponentError extends defineError(
  ErrorNames.INVALID_COMPONENT,
  500,
  'The requested component is invalid',
) {}
export class ReviewValidationError extends defineError(
  ErrorNames.REVIEW_VALIDATION_ERROR,
  400,
  'Review validation errors',
) {}
export class ProfanityError extends defineError(
  ErrorNames.PROFANITY_ERROR,
  400,
  'One or more words were flagged by our profanity/restricted word filter',
) {}
