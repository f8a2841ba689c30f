import { z } from 'zod';
import { UsedAutocompleteEntitiesSchema } from '../catalog/search';
import {
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  FullVehicleSchema,
  GetVehiclesDetailsQuerySchema,
  GetVehiclesDetailsResponseSchema,
  LicensePlateSchema,
  VehicleAttributesRequestSchema,
  VehicleAttributesResultSchema,
  VehicleAutocompleteRequestSchema,
  VehicleMakeRequestSchema,
  VehicleModelRequestSchema,
  VehicleOptionsResponseSchema,
  VehicleRequestSchema,
  VehicleTypeSchema,
  VehicleYearRequestSchema,
} from './vehicle';

export const getVehicleTypesRoute = defineRoute({
  response: { schema: z.array(VehicleTypeSchema), description: 'All vehicle types' },
  errors: [NotFoundError, BadCommunicationError],
  openapi: { summary: 'Get Vehicle Types', tags: ['Vehicles'] },
});

export const getVehicleYearsRoute = defineRoute({
  request: { query: VehicleYearRequestSchema },
  response: { schema: z.array(z.string()), description: 'The model years of the type' },
  errors: [NotFoundError, ValidationError, BadCommunicationError],
  openapi: { summary: 'Get Vehicle Years', tags: ['Vehicles'] },
});

export const getVehicleMakesRoute = defineRoute({
  request: { query: VehicleMakeRequestSchema },
  response: { schema: z.array(z.string()), description: 'The makes of the type and year' },
  errors: [NotFoundError, ValidationError, BadCommunicationError],
  openapi: { summary: 'Get Vehicle Makes', tags: ['Vehicles'] },
});

export const getVehicleModelsRoute = defineRoute({
  request: { query: VehicleModelRequestSchema },
  response: { schema: z.array(z.string()), description: 'The models of the type, year and make' },
  errors: [NotFoundError, ValidationError, BadRequestError, BadCommunicationError],
  openapi: { summary: 'Get Vehicle Models', tags: ['Vehicles'] },
});

export const getVehicleByVinRoute = defineRoute({
  request: { params: z.object({ number: z.string().meta({ description: 'The VIN' }) }) },
  response: { schema: VehicleOptionsResponseSchema, description: 'The vehicles matching the VIN' },
  errors: [NotFoundError, BadRequestError, BadCommunicationError],
  openapi: { summary: 'Gets vehicles matching a VIN number', tags: ['Vehicles'] },
});

export const getVehicleByLicensePlateRoute = defineRoute({
  request: { query: LicensePlateSchema },
  response: {
    schema: VehicleOptionsResponseSchema,
    description: 'The vehicles registered under the plate in that state',
  },
  errors: [ValidationError, BadRequestError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Gets vehicles for given license plate and state abbreviation', tags: ['Vehicles'] },
});

export const getVehiclesRoute = defineRoute({
  request: { query: VehicleRequestSchema },
  response: {
    schema: z.array(FullVehicleSchema),
    description: 'One vehicle for each engine of the type, year, make and model',
  },
  errors: [NotFoundError, ValidationError, BadCommunicationError],
  openapi: { summary: 'Get Vehicles', tags: ['Vehicles'] },
});

export const getVehiclesByIdRoute = defineRoute({
  request: { params: z.object({ id: FullVehicleSchema.shape.id }) },
  response: { schema: FullVehicleSchema, description: 'The vehicle with that id' },
  errors: [NotFoundError, BadCommunicationError],
  openapi: { summary: 'Get Vehicle By ID', tags: ['Vehicles'] },
});

export const getVehicleAutocompleteRoute = defineRoute({
  request: { query: VehicleAutocompleteRequestSchema },
  response: {
    schema: UsedAutocompleteEntitiesSchema,
    description: 'The values still possible for the type, year, make, model and engine',
  },
  errors: [ValidationError, BadCommunicationError],
  openapi: { summary: 'Autocomplete Vehicle', tags: ['Vehicles'] },
});

export const getVehicleAttributesRoute = defineRoute({
  request: { query: VehicleAttributesRequestSchema },
  response: { schema: VehicleAttributesResultSchema, description: 'The options of each requested attribute' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Vehicle attribute details', tags: ['Vehicles'] },
});

export const getVehiclesDetailsRoute = defineRoute({
  request: { query: GetVehiclesDetailsQuerySchema },
  response: { schema: GetVehiclesDetailsResponseSchema, description: 'The attributes that the link fixes' },
  errors: [ValidationError, BadCommunicationError],
  openapi: { summary: 'Get vehicle details', tags: ['Vehicles'] },
});
