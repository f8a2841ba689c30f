import { z } from 'zod';
import {
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { ESpotSchema } from './eSpot';

export const getESpotRoute = defineRoute({
  request: {
    params: z.object({
      eSpotId: z.string().meta({ description: 'The name of the slot', example: 'RS_ES_SEARCH_PROMOTED' }),
    }),
  },
  response: { schema: ESpotSchema, description: "The slot's source and content" },
  errors: [BadRequestError, ValidationError, NotFoundError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get ESpot content by the ESpot id', tags: ['ESpot'] },
});
