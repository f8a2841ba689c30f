import { AuthenticationError, BadCommunicationError, ValidationError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { InitPricingStateRequestSchema, InitPricingStateResultSchema } from './pricingState';

export const initPricingStateRoute = defineRoute({
  request: {
    body: InitPricingStateRequestSchema.meta({
      description: 'Provides the geographical location of the user',
    }),
  },
  response: {
    schema: InitPricingStateResultSchema,
    description: 'User location has been mapped to unique user identifier.',
  },
  errors: [ValidationError, AuthenticationError, BadCommunicationError],
  openapi: {
    summary: 'Create or transfer a pricing state',
    description: 'Creates or transfers a pricing state',
    tags: ['Location'],
  },
});
