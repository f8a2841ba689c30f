import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  GenericUserNotAllowedError,
  MissingProductError,
  NotFoundError,
  TooManySavedForLaterItemsError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  AddSavedForLaterItemsRequestSchema,
  RemoveSavedForLaterItemParamsSchema,
  SavedForLaterResponseSchema,
  UpdateSavedForLaterItemResponseSchema,
} from './savedForLater';

export const getSavedForLaterRoute = defineRoute({
  response: { schema: SavedForLaterResponseSchema, description: 'SavedForLater' },
  errors: [
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get SavedForLater',
    description: 'Gets items in the SavedForLater list',
    tags: ['SavedForLater'],
  },
});

export const addSavedForLaterItemsRoute = defineRoute({
  request: {
    body: AddSavedForLaterItemsRequestSchema.meta({ description: 'Items to add to SavedForLater' }),
  },
  response: {
    schema: z.array(UpdateSavedForLaterItemResponseSchema).min(1),
    description: 'The added SavedForLater item id. Item successfully added to SavedForLater list.',
  },
  errors: [
    BadRequestError,
    MissingProductError,
    TooManySavedForLaterItemsError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Add Items to SavedForLater',
    description: 'Adds items to the SavedForLater list.',
    tags: ['SavedForLater'],
  },
});

export const removeSavedForLaterItemRoute = defineRoute({
  request: {
    params: RemoveSavedForLaterItemParamsSchema.meta({
      description: 'SavedForLateritemId to be removed from SavedForLater.',
    }),
  },
  response: {
    schema: UpdateSavedForLaterItemResponseSchema,
    description: 'The removed item id. Item successfully removed from SavedForLater list.',
  },
  errors: [
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Remove Item from SavedForLater',
    description: 'Removes an item from the user SavedForLater list',
    tags: ['SavedForLater'],
  },
});
