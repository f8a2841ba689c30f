/*
 * Declares four routes: creating a delivery, reading it, receiving a vendor's update about it, and
 * validating an address. Each definition joins request schemas, a response schema, the errors it
 * may answer with, and the texts for the API documentation. The data shapes come from the delivery
 * engine schemas, so a change there changes these contracts too.
 */
import { z } from 'zod';
import { VendorKeySchema } from '../catalog/sameDayDelivery';
import {
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { schemaStringAsBoolean } from '../registry/schemaStringAs';
import {
  AddressValidationSchema,
  DeliveryAddressSchema,
  DeliveryEngineDeliveryDetailsSchema,
  DeliveryEngineDeliveryRequestSchema,
  DeliveryEngineDeliverySchema,
  VendorUpdateSchema,
} from './deliveryEngine';

/**
 * The body needs a windowId and at least one item. The response has the looser delivery shape, in
 * which deliveryId, status and window may be missing. Since validate is a query parameter, it
 * arrives as text and is read through a string-to-boolean schema; it may be left out.
 */
export const deliveryEngineCreateDeliveryRoute = defineRoute({
  request: {
    body: DeliveryEngineDeliveryRequestSchema,
    query: z.object({
      validate: schemaStringAsBoolean('validate').optional().meta({
        description: 'Specify whether the delivery request should be validated',
        example: true,
      }),
    }),
  },
  response: { schema: DeliveryEngineDeliverySchema, description: 'Successful order schedule' },
  errors: [BadRequestError, ForbiddenError, ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Request a delivery from a specified vendor',
    description:
      'Request a delivery from a specified vendor given delivery information such as products, address, etc.',
    tags: ['Delivery Engine'],
  },
});

/**
 * Both the id and the vendor are needed to name a delivery. Adding a description to the vendor key
 * here makes a new schema and leaves the shared one unchanged. The response includes the pickup
 * address and, if there is one, the driver.
 */
export const deliveryEngineGetDeliveryRoute = defineRoute({
  request: {
    params: z.object({
      id: z.string().meta({ description: 'Delivery Id' }),
      vendor: VendorKeySchema.meta({ description: 'Vendor executing the delivery' }),
    }),
  },
  response: {
    schema: DeliveryEngineDeliveryDetailsSchema,
    description: 'Successfully retrieved delivery information',
  },
  errors: [BadRequestError, ForbiddenError, ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Get delivery information given the delivery id and vendor',
    description: 'Request delivery information for a given delivery id and specified vendor',
    tags: ['Delivery Engine'],
  },
});

/**
 * One route serves both vendors: the union in the body accepts either format, and an update that
 * matches neither fails the schema. The answer is a bare string, which is why the media type is
 * set to plain text.
 */
export const deliveryEngineUpdateDeliveryRoute = defineRoute({
  request: { body: VendorUpdateSchema.meta({ description: 'Delivery Update' }) },
  response: { schema: z.string(), description: 'Successfully updated delivery information' },
  responseMediaType: 'text/plain',
  errors: [BadRequestError, ForbiddenError, ValidationError, BadCommunicationError],
  openapi: {
    summary: 'Receive delivery information update from a vendor',
    description: 'Receive delivery information update from a vendor and update the order',
    tags: ['Delivery Engine'],
  },
});

/**
 * An address found to be invalid is still a regular response, with isValid false and possibly
 * candidates; an address with the ZIP code '6060' does not even match the body schema. Unlike the
 * other routes, this one does not list ForbiddenError.
 */
export const validateAddressRoute = defineRoute({
  request: { body: DeliveryAddressSchema },
  response: {
    schema: AddressValidationSchema,
    description: 'Response which contains information on whether the provided address is valid or not',
  },
  errors: [ValidationError, BadRequestError, BadCommunicationError],
  openapi: {
    summary: 'Validate whether the provided address is valid or not',
    description:
      'Validate whether the provided address is valid or not. If not, the response may include alternative address candidates.',
    tags: ['Address'],
  },
});
