/*
 * Declares the contracts for reading, voting on, flagging and writing product reviews, and for
 * decrypting an e-mail address. Each definition joins parameter, query or body schemas to a
 * response, the errors it may raise and its text in the API document. The body and response shapes
 * mostly come from ./review, while the conversion of query text is set up here. To write a review,
 * a client first gets a template, then posts the answers together with the template's context. No
 * path or HTTP method is set here.
 */
import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  ForbiddenError,
  NotFoundError,
  PartialAuthenticationNotAllowed,
  ReviewValidationError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { VoidSchema } from '../registry/emptySchemas';
import { schemaStringAsBoolean, schemaStringAsNumber } from '../registry/schemaStringAs';
import { productIdParam } from './productIdParam';
import {
  AddReviewRequestSchema,
  FlagReviewRequestSchema,
  ReviewSummarySchema,
  ReviewsResponseSchema,
  ReviewTemplateSchema,
  SortingCriteriaSchema,
} from './review';
import { SortingCriteria } from './reviewEnums';

/**
 * Shared by the routes that address a product.
 */
const params = productIdParam();
/**
 * extend returns a new schema, so params itself does not gain a reviewId and the product routes
 * stay unaffected.
 */
const reviewParams = params.extend({ reviewId: z.string() });

/**
 * Query values arrive as text, so the numbers and the boolean go through string-based schemas,
 * with 0 as the lowest offset and page size. sortBy needs no conversion, because the enum's values
 * are strings already. Every property may be omitted.
 */
export const ReviewsQuerySchema = z.object({
  offset: schemaStringAsNumber({ propName: 'offset', minimum: 0 })
    .optional()
    .meta({ description: 'The number of reviews to skip', example: 5 }),
  pageSize: schemaStringAsNumber({ propName: 'pageSize', minimum: 0 })
    .optional()
    .meta({ description: 'The number of reviews to return', example: 10 }),
  imageOnly: schemaStringAsBoolean('imageOnly')
    .optional()
    .meta({ description: 'Whether to return only reviews that have images', example: false }),
  sortBy: SortingCriteriaSchema.optional().meta({ example: SortingCriteria.MostHelpful }),
});

/**
 * The only route here that takes a query. The total and page count come back in the response's
 * paging.
 */
export const getReviewsRoute = defineRoute({
  request: { params, query: ReviewsQuerySchema },
  response: { schema: ReviewsResponseSchema, description: 'The reviews of the product with paging' },
  errors: [ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Get Product Reviews', tags: ['Products', 'Reviews'] },
});

/**
 * Covers all reviews of the product, so it takes no paging or sorting.
 */
export const getReviewSummaryRoute = defineRoute({
  request: { params },
  response: { schema: ReviewSummarySchema, description: 'The summary of all reviews of the product' },
  errors: [ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Get Product Reviews Summary', tags: ['Products', 'Reviews'] },
});

/**
 * The vote has no body: the route itself says which way it counts, and the parameters say for
 * which review.
 */
export const upvoteReviewRoute = defineRoute({
  request: { params: reviewParams },
  response: { schema: VoidSchema, description: 'The vote was entered' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Upvote Review ', tags: ['Products', 'Reviews'] },
});

/**
 * Mirrors the upvote route in parameters, response and errors, so keep the two in step.
 */
export const downvoteReviewRoute = defineRoute({
  request: { params: reviewParams },
  response: { schema: VoidSchema, description: 'The vote was entered' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Downvote Review', tags: ['Products', 'Reviews'] },
});

/**
 * meta returns a new schema, so this description applies to the route's body and leaves the shared
 * FlagReviewRequestSchema as it was.
 */
export const flagReviewRoute = defineRoute({
  request: {
    params: reviewParams,
    body: FlagReviewRequestSchema.meta({
      description: 'The flag type, e-mail address and comment needed to flag the review',
    }),
  },
  response: { schema: VoidSchema, description: 'The flag was entered' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Flag Review', tags: ['Products', 'Reviews'] },
});

/**
 * The context in this response has to be sent back through addReviewRoute.
 */
export const getReviewTemplateRoute = defineRoute({
  request: { params },
  response: { schema: ReviewTemplateSchema, description: 'The review form of the product' },
  errors: [ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Get Review Template', tags: ['Products'] },
});

/**
 * Builds its own parameter schema, because the id may also be a catalog entry id and the
 * description says so. The response is the same form as above, but NotFoundError is not among the
 * declared errors.
 */
export const getReviewTemplateByCatEntryIdRoute = defineRoute({
  request: { params: productIdParam('The product id or catalog entry id') },
  response: { schema: ReviewTemplateSchema, description: 'The review form of the product' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Review Template by the product id or cat entry id', tags: ['Products'] },
});

/**
 * The only route here that declares authentication errors, including one for partial
 * authentication. Refused answers have their own ReviewValidationError. The body schema keeps
 * undeclared keys inside fields and context.
 */
export const addReviewRoute = defineRoute({
  request: { params, body: AddReviewRequestSchema },
  response: { schema: VoidSchema, description: 'The review was posted' },
  errors: [
    ReviewValidationError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    BadCommunicationError,
  ],
  openapi: { summary: 'Add a review', tags: ['Products', 'Reviews'] },
});

/**
 * Both schemas are written inline because no other route here uses them. The input need only be a
 * string to pass the schema.
 */
export const decryptEmailRoute = defineRoute({
  request: { body: z.object({ encryptedEmail: z.string() }) },
  response: { schema: z.object({ decryptedEmail: z.string() }), description: 'The plain e-mail address' },
  errors: [ForbiddenError, ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Decipher Review Your Purchases email',
    description: 'Deciphers the e-mail address that a "Review Your Purchases" e-mail provides.',
    tags: ['Products', 'Reviews'],
  },
});
