/*
 * Declares the contract of the gift card balance check by tying the request and response schemas
 * to the errors a caller has to expect and to the texts of the API documentation.
 */
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { GiftCardBalanceCheckRequestSchema, GiftCardBalanceCheckResponseSchema } from './giftCard';

/**
 * Card number and PIN are declared as body fields, so they are not part of the path or the query.
 */
export const checkBalanceRoute = defineRoute({
  request: { body: GiftCardBalanceCheckRequestSchema },
  response: {
    schema: GiftCardBalanceCheckResponseSchema,
    description: 'An object containing the balance of the gift card.',
  },
  errors: [BadRequestError, ValidationError, AuthenticationError, ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Check the balance of a gift card',
    description: 'Checks the balance of a given gift card by card number and PIN',
    tags: ['GiftCard'],
  },
});
