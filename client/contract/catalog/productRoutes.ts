/*
 * Declares the read operations on products: brands, product details, fitment, notices, videos,
 * inventory and prices. Each route ties a request schema to a response schema, the errors it may
 * answer with and its documentation. None takes a body; input comes from the path or the query, so
 * numbers and booleans arrive as text and are parsed by the string-based schemas. Operations on
 * several products share the product id query, and those on a single product share the id path
 * parameter. Each error list holds ForbiddenError and BadCommunicationError, and the others vary
 * by route.
 */
import { z } from 'zod';
import {
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { schemaStringAsBoolean, schemaStringAsNumber } from '../registry/schemaStringAs';
import { VehicleSchema } from '../vehicles/vehicle';
import { ProductAvailabilityRequestSchema, ProductsAvailabilitySchema } from './availability';
import { PriceReferralSchema, PricesWithDiscountSchema } from './price';
import {
  BasicProductInfoResultSchema,
  GetFitmentInfoResponseSchema,
  GetVideosResponseSchema,
  ProductBrandsSchema,
  ProductFitmentResultSchema,
  ProductSpecificMessagesForProductsSchema,
  ProductSpecificMessagesSchema,
  ProductsInfoSchema,
} from './product';
import { productIdParam } from './productIdParam';
import { ProductIdsQuerySchema } from './search';

/**
 * Has no request part, because the brand list depends on no parameter.
 */
export const getBrandsRoute = defineRoute({
  response: {
    schema: ProductBrandsSchema,
    description: 'The product brands with their product counts and URLs',
  },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Product Brands', description: 'Get product brands', tags: ['Products'] },
});

/** The query of operations that take nothing but products. */
export const ProductIdsOnlyQuerySchema = z.object({ productIds: ProductIdsQuerySchema });

/**
 * Extends the plain product query, so a change to how product ids are passed reaches this one too.
 * Both additions are optional: a query with productIds alone is valid, and the handler has to cope
 * without a vehicle or a ZIP code.
 */
export const ProductsByIdsQuerySchema = ProductIdsOnlyQuerySchema.extend({
  vehicle: VehicleSchema.optional().meta({ description: 'The vehicle to be used.' }),
  zipCode: z
    .string()
    .optional()
    .meta({ description: 'The ZIP code for delivery eligibility checks', example: '60606' }),
});

/**
 * As the order of the result is not promised, a caller has to match products by their id and not
 * by their position in the request.
 */
export const getProductsByIdsRoute = defineRoute({
  request: { query: ProductsByIdsQuerySchema },
  response: {
    schema: ProductsInfoSchema,
    description: 'The list of products. Their order need not match the order of the SKUs.',
  },
  errors: [ValidationError, ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Get products by list of SKUs',
    description: 'Get the product list by SKUs, with an optional vehicle and ZIP code',
    tags: ['Products'],
  },
});

/**
 * Takes no vehicle or ZIP code, unlike getProductsByIdsRoute, which is why its answer can be the
 * same for all users.
 */
export const getBasicProductInfoRoute = defineRoute({
  request: { query: ProductIdsOnlyQuerySchema },
  response: { schema: BasicProductInfoResultSchema, description: 'A list of basic product records' },
  errors: [ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Get basic product info',
    description:
      'Get the product details that do not depend on the user. The fastest way when nothing user-specific, such as fitment, is needed.',
    tags: ['Products'],
  },
});

/**
 * Shares its response schema with getBasicProductInfoRoute, so even a lookup by one id is answered
 * with the list form. The single path parameter accepts either kind of id, and nothing in the
 * request tells which kind was sent.
 */
export const getBasicProductInfoByCatEntryIdRoute = defineRoute({
  request: { params: productIdParam('The id of the product') },
  response: { schema: BasicProductInfoResultSchema, description: 'A list of basic product records' },
  errors: [NotFoundError, ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Get basic product info by the product id or cat entry id',
    description: 'Get the product details that do not depend on the user, by product id or catalog entry id',
    tags: ['Products'],
  },
});

/**
 * The vehicle may be a string or an array because a query parameter given once is commonly read as
 * a single string and a repeated one as an array. Code that uses the parsed query has to handle
 * both forms: 'a' and ['a', 'b'] pass unchanged. The product list is named sku here, not
 * productIds as in the other queries.
 */
export const getFitmentInfoRoute = defineRoute({
  request: {
    query: z.object({
      sku: ProductIdsQuerySchema,
      vehicle: z.union([z.string(), z.array(z.string())]).meta({ description: 'Vehicle ids' }),
    }),
  },
  response: { schema: GetFitmentInfoResponseSchema, description: 'The product/vehicle fitment list' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Get Fitment Info',
    description: 'Get fitment for the given products and vehicles',
    tags: ['Products'],
  },
});

/**
 * The schema sets no defaults: an omitted provideAlternativeProducts or
 * numberOfAlternativeProducts stays undefined, and the 10 named in the description has to be
 * applied by the code that reads the query. The count is also accepted when alternatives are not
 * asked for. A part key is checked to be a string, while its two-part format is stated in the
 * description alone; specLink, in contrast, must parse as a URL.
 */
export const FitmentQuerySchema = z.object({
  parts: z
    .array(z.string())
    .meta({ description: 'Part keys in the format "{manufacturerCode}:{partNumber}"' }),
  specLink: z.url().meta({ description: "The vehicle's specification link" }),
  provideAlternativeProducts: schemaStringAsBoolean('provideAlternativeProducts').optional().meta({
    description: 'Whether to list fitting alternatives of the same part type or category',
  }),
  numberOfAlternativeProducts: schemaStringAsNumber({ propName: 'numberOfAlternativeProducts' })
    .optional()
    .meta({
      description:
        'How many alternatives to return, 10 unless given. No effect unless provideAlternativeProducts is true.',
    }),
});

/**
 * Differs from getFitmentInfoRoute in its input: parts are named by manufacturer code and part
 * number and the vehicle by its specification link, not by product and vehicle ids. It also
 * declares BadRequestError, which no other route here does.
 */
export const getFitmentRoute = defineRoute({
  request: { query: FitmentQuerySchema },
  response: {
    schema: ProductFitmentResultSchema,
    description: 'The fitment of the parts as the fitment back end reports it',
  },
  errors: [ValidationError, ForbiddenError, BadRequestError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'ACES fitment for vehicles',
    description: 'Check ACES fitment for vehicles',
    tags: ['Products'],
  },
});

/**
 * Serves the notices of one product by path id; getMessagesForProductsRoute is the counterpart for
 * several and has its own response schema, so the two answers are not interchangeable.
 */
export const getProductSpecificMessagesRoute = defineRoute({
  request: { params: productIdParam('The product id') },
  response: { schema: ProductSpecificMessagesSchema, description: "The product's notices" },
  errors: [NotFoundError, ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Get Product Specific Messages',
    description: 'Get the notices (type and text) of a product',
    tags: ['Products'],
  },
});

/**
 * Declares ValidationError in addition to the errors of the single-product route, as its input is
 * a query of product ids instead of one path parameter.
 */
export const getMessagesForProductsRoute = defineRoute({
  request: { query: ProductIdsOnlyQuerySchema },
  response: {
    schema: ProductSpecificMessagesForProductsSchema,
    description: 'The notices of the requested products',
  },
  errors: [NotFoundError, ForbiddenError, BadCommunicationError, ValidationError],
  openapi: {
    summary: 'Get Messages For Multiple Products',
    description: 'Get the notices (type and text) of several products by SKUs',
    tags: ['Products'],
  },
});

/**
 * Does not declare NotFoundError, unlike the other routes here that take a product id in the path.
 */
export const getVideosRoute = defineRoute({
  request: { params: productIdParam('The product whose videos are asked for') },
  response: { schema: GetVideosResponseSchema, description: "The product's videos" },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Get Product Videos',
    description: 'Get the available videos of the product with the given id',
    tags: ['Products'],
  },
});

export const getInventoryRoute = defineRoute({
  request: { query: ProductAvailabilityRequestSchema },
  response: { schema: ProductsAvailabilitySchema, description: 'The stores and their inventory by SKU' },
  errors: [ForbiddenError, BadCommunicationError, ValidationError],
  openapi: {
    summary: 'Get Inventory',
    description: 'Get the inventory by products and stores',
    tags: ['Inventory'],
  },
});

/**
 * The ids stay one string after parsing: '15790015,15790016' passes as it is, and the reader of
 * the query has to split it. The minimum length of 1 rejects an empty string, but the pieces
 * between the commas are not checked. Both price routes build on this schema.
 */
export const PricesQuerySchema = z.object({
  productIds: z.string().min(1).meta({ description: 'The product ids, joined with commas' }),
  promoCode: z
    .string()
    .optional()
    .meta({ description: "When given, the response includes the promotion's discount information" }),
});

/**
 * Takes no store in its request; a caller that wants the prices of a certain store uses
 * getPricesUsingStoreRoute, which answers in the same shape.
 */
export const getPricesUsingPricingStateRoute = defineRoute({
  request: { query: PricesQuerySchema },
  response: {
    schema: PricesWithDiscountSchema,
    description: 'The valid price data for the requested SKUs',
  },
  errors: [ValidationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get market pricing for list of SKUs', tags: ['Products', 'Market Pricing'] },
});

/**
 * Adds two required fields to the shared price query. The word "default" is an ordinary value of
 * storeId to the schema, so the handler has to recognise it before it looks up a store. The
 * referral goes with the id because it decides whether that id is used at all.
 */
export const getPricesUsingStoreRoute = defineRoute({
  request: {
    query: PricesQuerySchema.extend({
      referral: PriceReferralSchema.meta({
        description: 'The source of the store id, which decides whether the store id is honoured',
      }),
      storeId: z.string().meta({
        description: 'The store whose prices are requested, or "default" for the default store',
        example: '1020',
      }),
    }),
  },
  response: {
    schema: PricesWithDiscountSchema,
    description: 'The valid price data for the requested SKUs',
  },
  errors: [ValidationError, ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Get market pricing for list of SKUs and a specific store id',
    description: 'For internal use only.',
    tags: ['Products', 'Market Pricing'],
  },
});
