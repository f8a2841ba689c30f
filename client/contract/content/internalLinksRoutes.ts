import { z } from 'zod';
import { BadCommunicationError, ForbiddenError, ValidationError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { InternalLinksResponseSchema } from './internalLinks';

export const getInternalLinksRoute = defineRoute({
  request: {
    query: z.object({
      url: z.string().meta({ description: 'The URL of the page for which the links are wanted' }),
    }),
  },
  response: { schema: InternalLinksResponseSchema, description: 'The link groups for that page' },
  errors: [ForbiddenError, ValidationError, BadCommunicationError],
  openapi: { summary: 'Get Internal Links for requested url', tags: ['Internal Links'] },
});
