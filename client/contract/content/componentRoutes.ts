/*
 * Declares the route that fetches a single piece of managed content by its id.
 */
import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  ForbiddenError,
  InvalidComponentError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { ComponentSchema } from './component';

/**
 * The answer can be any basic kind or a combination, so a caller must check type before reading
 * the parameters.
 */
export const getComponentRoute = defineRoute({
  request: {
    params: z.object({ componentId: z.string().meta({ example: 'MOBILE_SHOP_TOP_CATEGORIES' }) }),
  },
  response: { schema: ComponentSchema, description: 'The component with that id' },
  errors: [
    InvalidComponentError,
    ValidationError,
    NotFoundError,
    ForbiddenError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Get a Component by its id', tags: ['Component'] },
});
