import { BadCommunicationError, ForbiddenError, ValidationError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { DealsRequestSchema, DealsResponseSchema } from './deal';

export const getDealsRoute = defineRoute({
  request: { query: DealsRequestSchema },
  response: { schema: DealsResponseSchema, description: 'The deals available now' },
  errors: [ForbiddenError, ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Get Available Deals',
    description: 'Get all currently available coupons and deals',
    tags: ['Deals'],
  },
});
