import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  BadStateError,
  ConflictError,
  EmailAlreadyTakenError,
  ForbiddenError,
  GenericUserNotAllowedError,
  LogonIdAlreadyExistsError,
  NotFoundError,
  PartialAuthenticationNotAllowed,
  ValidationError,
  VelmoraLinkError,
  VelmoraVerificationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { schemaStringAsNumber } from '../registry/schemaStringAs';
import {
  CheckIdentityExistenceBodySchema,
  CreateInstoreRetroactiveTransactionRequestSchema,
  CreateInstoreRetroactiveTransactionResponseSchema,
  CreateOnlineRetroactiveTransactionRequestSchema,
  CreateOnlineRetroactiveTransactionResponseSchema,
  GasRewardsBalanceSchema,
  GasRewardsConfigSchema,
  GetTransactionByIdResponseSchema,
  GetTransactionsResponseSchema,
  IdentityExistenceSchema,
  UpdateVelmoraProfileResponseSchema,
  VelmoraCombineCouponsConfigSchema,
  VelmoraCombineCouponsRequestSchema,
  VelmoraCouponSchema,
  VelmoraCreateIdentityRequestSchema,
  VelmoraCreateProfileRequestSchema,
  VelmoraIdentitySchema,
  VelmoraLinkProfileRequestSchema,
  VelmoraProfileSchema,
  VelmoraSignUpResponseSchema,
  VelmoraUpdateProfileRequestSchema,
  VelmoraVerifyRequestSchema,
  VelmoraVerifyResponseSchema,
} from './loyalty';

export const getVelmoraProfileRoute = defineRoute({
  response: { schema: VelmoraProfileSchema, description: 'The member profile' },
  errors: [
    BadRequestError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get Velmora Member Profile Information',
    description: 'Returns the account number, tier, points and thresholds of the member.',
    tags: ['Velmora'],
  },
});

export const createVelmoraProfileRoute = defineRoute({
  request: { body: VelmoraCreateProfileRequestSchema },
  response: { schema: VelmoraSignUpResponseSchema, description: 'The loyalty number of the new member' },
  errors: [
    BadRequestError,
    EmailAlreadyTakenError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    ConflictError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Create a new Velmora account',
    description: "Creates a new loyalty account and links it to the user's web-store profile.",
    tags: ['Velmora'],
  },
});

export const updateVelmoraProfileRoute = defineRoute({
  request: { body: VelmoraUpdateProfileRequestSchema },
  response: { schema: UpdateVelmoraProfileResponseSchema, description: 'The profile was updated' },
  errors: [
    BadCommunicationError,
    BadRequestError,
    ValidationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    AuthenticationError,
    GenericUserNotAllowedError,
  ],
  openapi: {
    summary: 'Update velmora profile properties',
    description: 'Changes the phone number of the loyalty profile, the communication preference, or both.',
    tags: ['Velmora'],
  },
});

export const getVelmoraCouponsRoute = defineRoute({
  response: { schema: z.array(VelmoraCouponSchema), description: "All the user's coupons" },
  errors: [
    BadRequestError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get Velmora Coupons',
    description: 'Returns all coupons of the user, expired and redeemed ones included.',
    tags: ['Velmora'],
  },
});

export const combineVelmoraCouponsRoute = defineRoute({
  request: { body: VelmoraCombineCouponsRequestSchema },
  response: { schema: VelmoraCouponSchema, description: 'The coupon newly made by combining' },
  errors: [
    BadCommunicationError,
    BadRequestError,
    ValidationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    AuthenticationError,
    GenericUserNotAllowedError,
  ],
  openapi: {
    summary: 'Combines the provided Velmora coupons',
    description:
      'The coupons become one whose value is the sum of theirs. At least two distinct coupons must be given.',
    tags: ['Velmora'],
  },
});

export const getVelmoraCouponsCombineConfigRoute = defineRoute({
  response: {
    schema: VelmoraCombineCouponsConfigSchema,
    description: 'Whether and how far the current user may combine coupons',
  },
  errors: [
    BadRequestError,
    AuthenticationError,
    ForbiddenError,
    GenericUserNotAllowedError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Returns the Velmora combine configuration', tags: ['Velmora'] },
});

export const linkVelmoraProfileRoute = defineRoute({
  request: { body: VelmoraLinkProfileRequestSchema },
  response: { schema: VelmoraSignUpResponseSchema, description: 'The loyalty number of the member' },
  errors: [
    BadRequestError,
    VelmoraLinkError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    ConflictError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Link an existing Velmora profile',
    description: "Links an existing loyalty account to the user's web-store account.",
    tags: ['Velmora'],
  },
});

export const verifyVelmoraRoute = defineRoute({
  request: { body: VelmoraVerifyRequestSchema },
  response: { schema: VelmoraVerifyResponseSchema, description: 'The outcome of the phone verification' },
  errors: [
    BadRequestError,
    VelmoraVerificationError,
    GenericUserNotAllowedError,
    ValidationError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Verify the identity of a Velmora member via a phone call or an SMS',
    description: 'Comes before creating a new loyalty profile or linking an existing one.',
    tags: ['Velmora'],
  },
});

export const getVelmoraTransactionsRoute = defineRoute({
  request: {
    query: z.object({
      offset: schemaStringAsNumber({ propName: 'offset' }).meta({
        description: 'The offset of the first item returned',
        example: 0,
      }),
      pageSize: schemaStringAsNumber({ propName: 'pageSize' }).meta({
        description: 'The number of orders in the response',
        example: 10,
      }),
    }),
  },
  response: {
    schema: GetTransactionsResponseSchema,
    description: "One page of the user's in-store order history",
  },
  errors: [
    BadCommunicationError,
    BadRequestError,
    ValidationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadStateError,
  ],
  openapi: { summary: "Get user's velmora orders", tags: ['Velmora'] },
});

export const getVelmoraTransactionByIdRoute = defineRoute({
  request: { params: z.object({ transactionId: z.string().meta({ example: '20200307-9419-3-3849' }) }) },
  response: {
    schema: GetTransactionByIdResponseSchema,
    description: 'The details of the in-store transaction',
  },
  errors: [
    BadCommunicationError,
    ForbiddenError,
    NotFoundError,
    PartialAuthenticationNotAllowed,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadStateError,
  ],
  openapi: { summary: 'Get a Velmora transaction', tags: ['Velmora'] },
});

export const getGasRewardsConfigRoute = defineRoute({
  response: {
    schema: GasRewardsConfigSchema,
    description: 'The gas reward that a given number of earned points brings',
  },
  errors: [BadCommunicationError],
  openapi: { summary: 'Get the gas rewards configuration', tags: ['Velmora'] },
});

export const getGasRewardsBalanceRoute = defineRoute({
  response: { schema: GasRewardsBalanceSchema, description: "The current member's gas rewards balance" },
  errors: [
    BadCommunicationError,
    BadRequestError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    AuthenticationError,
    GenericUserNotAllowedError,
  ],
  openapi: { summary: 'Get the gas rewards balance', tags: ['Velmora'] },
});

export const createOnlineRetroactiveTransactionRoute = defineRoute({
  request: { body: CreateOnlineRetroactiveTransactionRequestSchema },
  response: {
    schema: CreateOnlineRetroactiveTransactionResponseSchema,
    description: 'Whether the transaction was created',
  },
  errors: [
    BadRequestError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    ConflictError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Create a Velmora retroactive transaction',
    description: 'Credits a past online order to the loyalty account from the missing information given.',
    tags: ['Velmora'],
  },
});

export const createInstoreRetroactiveTransactionRoute = defineRoute({
  request: { body: CreateInstoreRetroactiveTransactionRequestSchema },
  response: {
    schema: CreateInstoreRetroactiveTransactionResponseSchema,
    description: "Whether the in-store transaction was credited to the user's account",
  },
  errors: [
    BadCommunicationError,
    BadRequestError,
    ValidationError,
    ForbiddenError,
    NotFoundError,
    ConflictError,
    PartialAuthenticationNotAllowed,
    AuthenticationError,
    GenericUserNotAllowedError,
  ],
  openapi: {
    summary: 'Retroactively applies an instore transaction to the users account.',
    tags: ['Velmora'],
  },
});

export const createVelmoraIdentityRoute = defineRoute({
  request: { body: VelmoraCreateIdentityRequestSchema },
  response: { schema: VelmoraIdentitySchema, description: 'The full loyalty profile' },
  errors: [
    BadRequestError,
    LogonIdAlreadyExistsError,
    ValidationError,
    ForbiddenError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Create new Velmora Identity.',
    description:
      'Creates the identity in the loyalty identity service. It needs no web-store profile and is linked to none.',
    tags: ['Velmora'],
  },
});

export const checkIdentityExistenceRoute = defineRoute({
  request: { body: CheckIdentityExistenceBodySchema },
  response: {
    schema: IdentityExistenceSchema,
    description: 'Whether a loyalty identity has the e-mail address or the phone number',
  },
  errors: [ValidationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Check user existence', tags: ['Velmora'] },
});
