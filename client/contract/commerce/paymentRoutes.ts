import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  GenericUserNotAllowedError,
  InvalidPayPalAddressError,
  ItemNotShippableError,
  OrderAlreadyPlacedError,
  PartialAuthenticationNotAllowed,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  CybersourceKeyRequestSchema,
  CybersourcePublicKeySchema,
  PayPalExpressCheckoutRequestSchema,
  PayPalExpressCheckoutResponseSchema,
  PayPalGetTokenRequestSchema,
  PayPalGetTokenResponseSchema,
  PayPalReturnRequestSchema,
  PayPalReturnResponseSchema,
} from './payment';

export const generateCybersourceKeyRoute = defineRoute({
  request: { body: CybersourceKeyRequestSchema.optional().meta({ description: 'Cybersource key input' }) },
  response: { schema: CybersourcePublicKeySchema, description: 'CyberSourcePublicKey' },
  errors: [
    BadRequestError,
    ValidationError,
    ForbiddenError,
    GenericUserNotAllowedError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Generate a CyberSource public key for tokenization',
    description:
      'Create a new CyberSource key for tokenization of credit card info. The returned key ID is used as input for the tokenize card request',
    tags: ['Checkout'],
  },
});

export const getTokenRoute = defineRoute({
  request: { body: PayPalGetTokenRequestSchema },
  response: { schema: PayPalGetTokenResponseSchema, description: 'Tracking token' },
  errors: [
    BadRequestError,
    InvalidPayPalAddressError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get a PayPal tracking token',
    description: 'The token is used to track the user throughout the PayPal flow',
    tags: ['PayPal'],
  },
});

export const returnFromPayPalRoute = defineRoute({
  request: { body: PayPalReturnRequestSchema },
  response: {
    schema: PayPalReturnResponseSchema,
    description: 'Pay pal response for a user-approved transaction',
  },
  errors: [
    BadRequestError,
    ItemNotShippableError,
    OrderAlreadyPlacedError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Submit user information',
    description: 'Post the information that was gathered after the user approves the PayPal order',
    tags: ['PayPal'],
  },
});

export const expressCheckoutRoute = defineRoute({
  request: { body: PayPalExpressCheckoutRequestSchema },
  response: { schema: PayPalExpressCheckoutResponseSchema, description: 'Transaction Id' },
  errors: [
    ForbiddenError,
    ValidationError,
    BadCommunicationError,
    BadRequestError,
    GenericUserNotAllowedError,
    AuthenticationError,
    PartialAuthenticationNotAllowed,
  ],
  openapi: {
    summary: 'Initiate transaction',
    description: 'Obtains a transaction id based on the previously submitted data',
    tags: ['PayPal'],
  },
});
