/*
 * Declares the two read operations for product cards: a list narrowed by an optional category, and
 * a single card by id. The request schemas come from the card contract, so the rule against
 * passing both category forms applies to the list query.
 */
import { BadStateError, NotFoundError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  GetProductCardByIdParamsSchema,
  ProductCardCategorySchema,
  ProductCardResponseSchema,
  ProductCardsResponseSchema,
} from './productCard';

export const getProductCardsRoute = defineRoute({
  request: { query: ProductCardCategorySchema },
  response: { schema: ProductCardsResponseSchema, description: 'The product cards for the category' },
  errors: [NotFoundError, BadStateError],
  openapi: {
    summary: 'Get product cards for a given category.',
    description: 'Without a category, all product cards are returned.',
    tags: ['ProductCards'],
  },
});

/**
 * Answers with the bare card, whereas the list route wraps its cards in a productCards property.
 */
export const getProductCardsByIdRoute = defineRoute({
  request: { params: GetProductCardByIdParamsSchema },
  response: {
    schema: ProductCardResponseSchema,
    description: 'The product card schema associated with the bundle.',
  },
  errors: [NotFoundError, BadStateError],
  openapi: { summary: 'Get product card schema by id.', tags: ['ProductCards'] },
});
