import { BadCommunicationError, ForbiddenError, NotFoundError, ValidationError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  GetFittedOilFiltersParamSchema,
  GetFittedOilFiltersQuerySchema,
  GetFittedOilFiltersResponseSchema,
  GetMultipleFittedOilFiltersQuerySchema,
  GetOilBundleAddonsRequestSchema,
  GetOilBundleAddonsResponseSchema,
  GetOilBundleOffersRequestSchema,
  GetOilBundleOffersResponseSchema,
  GetOilViscosityGradesRequestSchema,
  GetOilViscosityGradesResponseSchema,
  HasOilFiltersRequestSchema,
  HasOilFiltersResponseSchema,
  OilBundleRefinementOptionsRequestSchema,
  OilBundleRefinementOptionsResponseSchema,
} from './oilBundle';

export const getOilBundleOffersRoute = defineRoute({
  request: { query: GetOilBundleOffersRequestSchema },
  response: {
    schema: GetOilBundleOffersResponseSchema,
    description: 'The oil bundle offers in the order of their types, filtered by brand, type and grade',
  },
  errors: [ForbiddenError, BadCommunicationError, NotFoundError],
  openapi: { summary: 'Get Oil Bundles', tags: ['Oil Bundle Builder'] },
});

export const getRefinementOptionsRoute = defineRoute({
  request: { query: OilBundleRefinementOptionsRequestSchema },
  response: {
    schema: OilBundleRefinementOptionsResponseSchema,
    description: 'The brands, types and grades that offers can be filtered by',
  },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Refinement Bundles', tags: ['Oil Bundle Builder'] },
});

export const hasOilFiltersRoute = defineRoute({
  request: { query: HasOilFiltersRequestSchema },
  response: {
    schema: HasOilFiltersResponseSchema,
    description: 'Whether the product search finds any oil filter for the vehicle',
  },
  errors: [ValidationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get All Oil Filters', tags: ['Oil Bundle Builder'] },
});

export const getOilAddonsRoute = defineRoute({
  request: { query: GetOilBundleAddonsRequestSchema },
  response: {
    schema: GetOilBundleAddonsResponseSchema,
    description: 'The add-ons to show in the oil bundle builder',
  },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Addons', tags: ['Oil Bundle Builder'] },
});

export const getOilViscosityGradesRoute = defineRoute({
  request: { params: GetOilViscosityGradesRequestSchema },
  response: {
    schema: GetOilViscosityGradesResponseSchema,
    description: 'The viscosity grades of the oil, each with the SKU of the oil in that grade',
  },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Viscosity Grades', tags: ['Oil Bundle Builder'] },
});

export const getFittedOilFiltersRoute = defineRoute({
  request: { params: GetFittedOilFiltersParamSchema, query: GetFittedOilFiltersQuerySchema },
  response: {
    schema: GetFittedOilFiltersResponseSchema,
    description: 'The filters of the group that fit the vehicle',
  },
  errors: [ValidationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Oil Filters', tags: ['Oil Bundle Builder'] },
});

export const getMultipleFittedOilFiltersRoute = defineRoute({
  request: { query: GetMultipleFittedOilFiltersQuerySchema },
  response: {
    schema: GetFittedOilFiltersResponseSchema,
    description: 'The filters of all the groups that fit the vehicle',
  },
  errors: [ValidationError, ForbiddenError, BadCommunicationError],
  openapi: {
    summary: 'Get Multiple Oil Filters (from array of filterIds)',
    tags: ['Oil Bundle Builder'],
  },
});
