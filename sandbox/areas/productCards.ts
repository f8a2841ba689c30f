/*
 * Returns the builder cards for a category, or all of them when the query names none. An empty
 * result becomes a NotFoundError, so a successful response holds at least one card.
 */
import { ProductCardCategorySchema, type ProductCardsResponse } from '@client/contract/catalog/productCard';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { builderCards, builderCardsFor } from '../seed/builders';

/** Routes for the entry cards of the guided builders. */
export function productCardsArea(api: FastifyInstance) {
  api.get('/productCards', ({ query }): ProductCardsResponse => {
    const { categoryId, categoryPathMap } = readInput(ProductCardCategorySchema, query, 'query');
    // The path map wins over the single id: 'a>b' becomes ['a', 'b'], while a categoryId alone
    // becomes a path of one step.
    const path = categoryPathMap?.split('>') ?? (categoryId ? [categoryId] : undefined);
    const productCards = path ? builderCardsFor(path) : builderCards();
    if (productCards.length === 0) throw new ApiError(NotFoundError, 'No builder goes with this category.');
    return { productCards };
  });
}
