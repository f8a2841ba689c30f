import {
  AuthenticationError,
  BadCommunicationError,
  ConflictError,
  InvalidPasswordFormatError,
  NotFoundError,
  PartialAuthenticationNotAllowed,
  UserAlreadyRegisteredError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  AccountPhoneQuerySchema,
  CheckAccountExistsByPhoneResponseSchema,
  CreateAccountRequestSchema,
  CreateAccountResponseSchema,
  CreateOnlineAccountRequestSchema,
  FindAccountResponseSchema,
} from './account';

export const findAccountRoute = defineRoute({
  request: { query: AccountPhoneQuerySchema },
  response: {
    schema: FindAccountResponseSchema,
    description: 'The accounts linked with the phone number',
  },
  errors: [ValidationError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Finds accounts that are linked to a provided phone number.', tags: ['Account'] },
});

export const createAccountRoute = defineRoute({
  request: { body: CreateAccountRequestSchema },
  response: {
    schema: CreateAccountResponseSchema,
    description: 'The DIY account with the loyalty and online accounts linked to it',
  },
  errors: [
    InvalidPasswordFormatError,
    UserAlreadyRegisteredError,
    ValidationError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Creates DIY,VL & B2C Accounts for the user', tags: ['Account'] },
});

export const createVlAccountRoute = defineRoute({
  response: { schema: CreateAccountResponseSchema, description: 'The loyalty account was created' },
  errors: [
    ValidationError,
    AuthenticationError,
    PartialAuthenticationNotAllowed,
    NotFoundError,
    ConflictError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Creates VL account and links it to the current B2C Account',
    description: 'For users who hold an online account only.',
    tags: ['Account'],
  },
});

export const createOnlineAccountRoute = defineRoute({
  request: { body: CreateOnlineAccountRequestSchema },
  response: { schema: CreateAccountResponseSchema, description: 'The online account was created' },
  errors: [ValidationError, AuthenticationError, NotFoundError, ConflictError, BadCommunicationError],
  openapi: {
    summary: 'Creates an online account and links it to the current VL Account',
    description: 'For users who hold a loyalty account only.',
    tags: ['Account'],
  },
});

export const checkAccountExistsByPhoneRoute = defineRoute({
  request: { query: AccountPhoneQuerySchema },
  response: {
    schema: CheckAccountExistsByPhoneResponseSchema,
    description: 'Whether the phone number is in use',
  },
  errors: [ValidationError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Checks the existence of the provided phone by the user', tags: ['Account'] },
});
