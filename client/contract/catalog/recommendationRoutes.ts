/*
 * Declares the contracts of three recommendation endpoints: what each accepts, what it answers,
 * which errors it may raise and how the API document describes it. The schemas come from
 * ./recommendation and the error classes from typedErrors, so this code holds no checks of its
 * own. No path or HTTP method is set here.
 */
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  ClosedStoreError,
  GenericUserNotAllowedError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  BatteryRecommendationQuestionsSchema,
  BatteryRecommendationRequestSchema,
  BatteryRecommendationResponseSchema,
  RecommendationRequestSchema,
  RecommendationResponseWithOldPriceSchema,
} from './recommendation';

/**
 * The input travels in the body, unlike the battery route, which reads a query. The response
 * schema is the variant with old prices.
 */
export const getProductOrCategoryRecommendationsRoute = defineRoute({
  request: { body: RecommendationRequestSchema },
  response: {
    schema: RecommendationResponseWithOldPriceSchema,
    description: 'Array containing Category or Product recommendations',
  },
  errors: [
    ClosedStoreError,
    GenericUserNotAllowedError,
    AuthenticationError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Refresh Recommendations Modules',
    description: 'Retrieves all recommendations modules',
    tags: ['Recommendations'],
  },
});

/**
 * Input comes from the query string, and both ValidationError and BadRequestError are declared for
 * it.
 */
export const getBatteryRecommendationsRoute = defineRoute({
  request: { query: BatteryRecommendationRequestSchema },
  response: {
    schema: BatteryRecommendationResponseSchema,
    description: 'Array containing Battery recommendations',
  },
  errors: [ValidationError, BadRequestError, BadCommunicationError],
  openapi: {
    summary: 'Retrieve all battery recommendations',
    description: 'Retrieves all battery recommendations',
    tags: ['Recommendations'],
  },
});

/**
 * No request schema is given, because the questionnaire is fetched without input.
 */
export const getBatteryRecommendationsQuestionsRoute = defineRoute({
  response: {
    schema: BatteryRecommendationQuestionsSchema,
    description: 'Array containing Battery recommendations primary and secondary questions',
  },
  errors: [ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Retrieve battery recommendation questionnaire',
    description: 'Retrieves battery recommendation questionnaire',
    tags: ['Recommendations'],
  },
});
