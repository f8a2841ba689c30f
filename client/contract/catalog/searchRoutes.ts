/*
 * Contracts for product search, generic product search and search suggestions. Both searches
 * validate the query with a union of kinds but document it with one flat object, because a list of
 * query parameters is easier to show than seven alternatives. The flat schemas must therefore
 * follow the unions by hand when a kind or parameter changes.
 */
import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  GarageError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { schemaStringAsNumber } from '../registry/schemaStringAs';
import {
  additionalBarcodeSearchProps,
  additionalBrandSearchProps,
  additionalCategoryGroupIdSearchProps,
  additionalCategoryPathSearchProps,
  additionalInterchangePartNumberProps,
  additionalProductSKUSearchProps,
  additionalTermSearchProps,
  GenericProductSearchRequestSchema,
  GenericProductSearchResultSchema,
  ProductSearchRequestSchema,
  ProductSearchResultSchema,
  SearchRequestBaseParamsSchema,
  SearchZipCodeSchema,
} from './search';

/** The seven kinds of query merged into one. */
const flatQuery = SearchRequestBaseParamsSchema.extend({
  ...additionalProductSKUSearchProps,
  ...additionalTermSearchProps,
  ...additionalCategoryPathSearchProps,
  ...additionalCategoryGroupIdSearchProps,
  ...additionalBrandSearchProps,
  ...additionalBarcodeSearchProps,
  ...additionalInterchangePartNumberProps,
}).partial();
/**
 * The partial call above makes the field of each kind optional; without it the documentation would
 * demand all seven at once. For the same reason this schema accepts an empty query, so it cannot
 * stand in for the union as validation.
 */
export const FlatSearchQuerySchema = flatQuery.extend(SearchZipCodeSchema.shape);

/**
 * States in words the rule that the flat schema cannot express. The names are written out by hand,
 * so a new kind has to be added here too.
 */
const flatQueryDescription =
  'Only one of the following parameters must be passed: products, term, categoryPath, categoryGroupId, brand, upc, interchangePartNumber.';

/**
 * For example, offset 20 and count 10 may return 7 products. The next offset is 30; asking at 27
 * would cover positions 27 to 29 twice.
 */
const paging =
  'A page may hold fewer products than were asked for although more exist. Ask for the next page at the offset plus the number asked for, never plus the number received.';

/**
 * The schema under request is the union; documentationSchema holds the flat form with zipCode.
 */
export const searchRoute = defineRoute({
  request: { query: ProductSearchRequestSchema },
  documentationSchema: {
    query: FlatSearchQuerySchema.meta({ description: flatQueryDescription }),
  },
  response: { schema: ProductSearchResultSchema, description: 'A list of products.' },
  errors: [
    BadRequestError,
    ValidationError,
    AuthenticationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
    GarageError,
  ],
  openapi: { summary: 'Search', description: paging, tags: ['Search'] },
});

/**
 * Documents flatQuery without zipCode, as the generic union would drop it, and lists neither
 * AuthenticationError nor ForbiddenError.
 */
export const genericSearchRoute = defineRoute({
  request: { query: GenericProductSearchRequestSchema },
  documentationSchema: { query: flatQuery.meta({ description: flatQueryDescription }) },
  response: { schema: GenericProductSearchResultSchema, description: 'A list of products.' },
  errors: [BadRequestError, ValidationError, NotFoundError, BadCommunicationError, GarageError],
  openapi: { summary: 'Search', description: paging, tags: ['Search'] },
});

/**
 * Unlike a term search, this accepts an empty term, though the field itself must be present.
 */
export const AutosuggestQuerySchema = z.object({
  term: z.string().meta({ example: 'oil' }),
  maxCount: schemaStringAsNumber({ propName: 'maxCount' })
    .optional()
    .meta({ description: 'The most suggestions wanted', example: 10 }),
});

/**
 * The response is a bare array of strings, without a wrapping object or a total.
 */
export const autosuggestRoute = defineRoute({
  request: { query: AutosuggestQuerySchema },
  response: { schema: z.array(z.string()), description: 'A list of search suggestions' },
  errors: [AuthenticationError, BadCommunicationError],
  openapi: {
    summary: 'Get search suggestions',
    description: 'Get search suggestions by search term',
    tags: ['Search'],
  },
});
