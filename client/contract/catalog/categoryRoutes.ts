import { z } from 'zod';
import { BadCommunicationError, ForbiddenError, NotFoundError, ValidationError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  CategoriesInfoResultSchema,
  CategoryGroupIdSchema,
  CategoryGroupIdsParamSchema,
  CategorySchema,
  ProductCategorySchema,
} from './category';

export const getCategoryByGroupIdRoute = defineRoute({
  request: { params: CategoryGroupIdSchema },
  response: { schema: CategorySchema, description: 'Category Details' },
  errors: [ForbiddenError, NotFoundError, ValidationError, BadCommunicationError],
  openapi: { summary: 'Get Category Details', tags: ['Category'] },
});

export const getCategoriesByGroupIdsRoute = defineRoute({
  request: { query: CategoryGroupIdsParamSchema },
  response: { schema: CategoriesInfoResultSchema, description: 'List of Category Details' },
  errors: [ForbiddenError, ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Get category details for multiple categories',
    description: 'Categories whose details are unavailable are missing from the result.',
    tags: ['Category'],
  },
});

export const getHamburgerMenuCategoriesRoute = defineRoute({
  response: {
    schema: z.array(ProductCategorySchema),
    description: 'A list of product categories and their subcategories',
  },
  errors: [ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Get Hamburger Menu categories',
    description: 'The category hierarchy of the main category menu.',
    tags: ['Category'],
  },
});
