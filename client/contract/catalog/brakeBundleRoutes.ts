import { BadCommunicationError, ForbiddenError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  GetBrakeBundleBuilderAddonsResponseSchema,
  GetBrakeBundleBuilderPartsResponseSchema,
  GetPartsAddonsRequestSchema,
  GetPartsRequestSchema,
} from './brakeBundle';

export const getBrakeAddonsRoute = defineRoute({
  request: { query: GetPartsAddonsRequestSchema },
  response: {
    schema: GetBrakeBundleBuilderAddonsResponseSchema,
    description: 'The add-ons to show in the brake bundle builder',
  },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Addons', tags: ['Brake Bundle Bundler'] },
});

export const getFrontPadsRoute = defineRoute({
  request: { query: GetPartsRequestSchema },
  response: { schema: GetBrakeBundleBuilderPartsResponseSchema, description: 'The fitted front pads' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Front Pads', tags: ['Brake Bundle Bundler'] },
});

export const getRearPadsRoute = defineRoute({
  request: { query: GetPartsRequestSchema },
  response: { schema: GetBrakeBundleBuilderPartsResponseSchema, description: 'The fitted rear pads' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Rear Pads', tags: ['Brake Bundle Bundler'] },
});

export const getFrontRotorsRoute = defineRoute({
  request: { query: GetPartsRequestSchema },
  response: { schema: GetBrakeBundleBuilderPartsResponseSchema, description: 'The fitted front rotors' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Front Rotors', tags: ['Brake Bundle Bundler'] },
});

export const getRearRotorsRoute = defineRoute({
  request: { query: GetPartsRequestSchema },
  response: { schema: GetBrakeBundleBuilderPartsResponseSchema, description: 'The fitted rear rotors' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Get Rear Rotors', tags: ['Brake Bundle Bundler'] },
});
