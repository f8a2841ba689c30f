/*
 * Contracts for the same-day delivery endpoints: delivery costs, eligibility, an estimate and the
 * status of an order. Each call to defineRoute ties the accepted input to a response schema, the
 * errors a caller should expect and the API documentation; the handling itself is not done here.
 * ForbiddenError and BadCommunicationError are listed on all five routes, and ValidationError is
 * added wherever a route takes input.
 */
import {
  BadCommunicationError,
  BadRequestError,
  ClosedStoreError,
  ForbiddenError,
  NoAvailableVendorsError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  DeliveryCostsResponseSchema,
  DeliveryEligibilityInfoRequestSchema,
  DeliveryEstimateSchema,
  DeliveryInfoRequestSchema,
  DeliveryInfoSchema,
  DeliveryZipCodeEligibilitySchema,
  EligibilityResponseSchema,
  OrderIdParamSchema,
  ZipCodeParamSchema,
} from './sameDayDelivery';

/**
 * Takes no input, which is why ValidationError is not among its errors.
 */
export const getDeliveryCostsRoute = defineRoute({
  response: {
    schema: DeliveryCostsResponseSchema,
    description: 'An object containing delivery costs for each vendor',
  },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Get Same Day Delivery Costs',
    description: 'Get Same Day Delivery Costs for each vendor',
    tags: ['Delivery'],
  },
});

/**
 * The lighter of the two eligibility checks: it knows only the ZIP code from the path parameters,
 * whereas determineEligibilityRoute takes a body.
 */
export const getEligibilityByZipRoute = defineRoute({
  request: { params: ZipCodeParamSchema },
  response: {
    schema: DeliveryZipCodeEligibilitySchema,
    description: 'A successful delivery eligibility check',
  },
  errors: [ForbiddenError, ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Is Same Day Delivery Available',
    description: 'Is same day delivery available for the zip code passed',
    tags: ['Delivery'],
  },
});

/**
 * The meta call returns a described copy of the body schema, so the description stays with this
 * route and the shared schema keeps its own.
 */
export const determineEligibilityRoute = defineRoute({
  request: { body: DeliveryEligibilityInfoRequestSchema.meta({ description: 'Item Eligibility Params' }) },
  response: { schema: EligibilityResponseSchema, description: 'OK' },
  errors: [
    BadRequestError,
    ClosedStoreError,
    ValidationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Is Same Day Delivery Available',
    description: 'Is same day delivery available for the zip code / items passed',
    tags: ['Delivery'],
  },
});

/**
 * Lists the errors of determineEligibilityRoute plus NoAvailableVendorsError, so a client that
 * handles both routes needs one more case here.
 */
export const determineSddEstimateRoute = defineRoute({
  request: { body: DeliveryInfoRequestSchema },
  response: { schema: DeliveryEstimateSchema, description: 'OK' },
  errors: [
    BadRequestError,
    ClosedStoreError,
    NoAvailableVendorsError,
    ValidationError,
    ForbiddenError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Estimate price and delivery details (i.e. time, location, etc.)',
    description:
      'What are the estimated price and delivery time windows for same day delivery for the zip code / items passed',
    tags: ['Delivery'],
  },
});

/**
 * The order id travels as a path parameter, not in a body.
 */
export const getOrderDeliveryStatusRoute = defineRoute({
  request: { params: OrderIdParamSchema },
  response: { schema: DeliveryInfoSchema, description: 'OK' },
  errors: [ForbiddenError, NotFoundError, ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Obtain the delivery status for the given orderId',
    description: 'Obtain the delivery status for the given orderId',
    tags: ['Delivery'],
  },
});
