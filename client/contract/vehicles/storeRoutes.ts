import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  BadStateError,
  ClosedStoreError,
  ForbiddenError,
  GenericUserNotAllowedError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  GeoSearchResponseSchema,
  GetDefaultStoreIdResponseSchema,
  getStoresRequest,
  SetDefaultStoreIdResponseSchema,
  StoreSchema,
  UserClosestStoreSchema,
} from './store';

export const getStoresRoute = defineRoute({
  request: getStoresRequest,
  response: { schema: GeoSearchResponseSchema, description: 'The stores around the location' },
  errors: [ValidationError, BadCommunicationError, BadStateError],
  openapi: { summary: 'Get Stores', tags: ['Store'] },
});

export const getClosestStoreRoute = defineRoute({
  response: { schema: UserClosestStoreSchema, description: 'The store closest to the user' },
  errors: [BadCommunicationError],
  openapi: { summary: 'Get Closest To User Store', tags: ['Closest Store'] },
});

export const getStoreByIdRoute = defineRoute({
  request: {
    params: z.object({ id: z.string().meta({ description: 'The store number', example: '3283' }) }),
  },
  response: { schema: StoreSchema, description: 'The store with that number' },
  errors: [BadRequestError, ClosedStoreError, NotFoundError, BadCommunicationError, BadStateError],
  openapi: {
    summary: 'Get Store By ID',
    description: 'A permanently closed store results in an error that names it.',
    tags: ['Store'],
  },
});

export const getDefaultStoreIdRoute = defineRoute({
  response: { schema: GetDefaultStoreIdResponseSchema, description: "The user's default store number" },
  errors: [
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: { summary: 'Get User Default Store ID', tags: ['Default Store'] },
});

export const changeDefaultStoreIdRoute = defineRoute({
  request: {
    body: z
      .object({
        storeNumber: z.string().meta({ description: 'The number of the store to make the default' }),
      })
      .meta({ description: 'New Default Store Id' }),
  },
  response: { schema: SetDefaultStoreIdResponseSchema, description: 'The new default store number' },
  errors: [
    BadRequestError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ValidationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Update Default Store of a User', tags: ['Default Store'] },
});
