import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  ForbiddenError,
  GarageError,
  GenericUserNotAllowedError,
  InvalidVehicleIdGarageError,
  MissingACESEquivalentError,
  NotFoundError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  AddVehicleRequestSchema,
  AddVehicleResponseSchema,
  DefaultVehicleResponseSchema,
  GarageSchema,
  MigrateVehicleResponseSchema,
  VehicleIdSchema,
} from './garage';

const vehicleParams = z.object({ id: z.string().meta({ description: 'The id of the garage vehicle' }) });

export const getDefaultVehicleIdRoute = defineRoute({
  response: { schema: DefaultVehicleResponseSchema, description: "The current user's default vehicle id" },
  errors: [NotFoundError, BadCommunicationError, ForbiddenError, GarageError],
  openapi: { summary: 'Get Default Vehicle ID', tags: ['Garage'] },
});

export const changeDefaultVehicleIdRoute = defineRoute({
  request: { body: VehicleIdSchema },
  response: { schema: DefaultVehicleResponseSchema, description: 'The new default vehicle id' },
  errors: [
    NotFoundError,
    GenericUserNotAllowedError,
    AuthenticationError,
    BadRequestError,
    BadCommunicationError,
    ForbiddenError,
    InvalidVehicleIdGarageError,
    GarageError,
  ],
  openapi: { summary: 'Set Default Vehicle ID', tags: ['Garage'] },
});

export const addVehicleRoute = defineRoute({
  request: { body: AddVehicleRequestSchema },
  response: { schema: AddVehicleResponseSchema, description: 'The added vehicle' },
  errors: [
    BadRequestError,
    AuthenticationError,
    GenericUserNotAllowedError,
    ValidationError,
    BadCommunicationError,
    ForbiddenError,
    InvalidVehicleIdGarageError,
    GarageError,
  ],
  openapi: { summary: 'Add a Vehicle to the user Garage', tags: ['Garage'] },
});

export const getUserVehiclesRoute = defineRoute({
  response: { schema: GarageSchema, description: 'The default vehicle id and all vehicles of the user' },
  errors: [
    NotFoundError,
    AuthenticationError,
    GenericUserNotAllowedError,
    BadCommunicationError,
    ForbiddenError,
    GarageError,
  ],
  openapi: { summary: 'Get the Vehicles in the User Garage', tags: ['Garage'] },
});

export const migrateVehicleToACESRoute = defineRoute({
  request: { params: vehicleParams },
  response: {
    schema: MigrateVehicleResponseSchema,
    description: 'The vehicle and its new specification link',
  },
  errors: [
    BadRequestError,
    AuthenticationError,
    ForbiddenError,
    MissingACESEquivalentError,
    BadCommunicationError,
    InvalidVehicleIdGarageError,
    GarageError,
  ],
  openapi: {
    summary: 'Migrates a Vehicle to its ACES compliant equivalent',
    description: 'Finds the specification link of a legacy vehicle and stores it with the vehicle.',
    tags: ['Garage'],
  },
});

export const deleteVehicleRoute = defineRoute({
  request: { params: vehicleParams },
  response: { schema: VehicleIdSchema, description: 'The id of the deleted vehicle' },
  errors: [
    AuthenticationError,
    GenericUserNotAllowedError,
    BadRequestError,
    BadCommunicationError,
    ForbiddenError,
    InvalidVehicleIdGarageError,
    GarageError,
  ],
  openapi: { summary: 'Delete Vehicle from User Garage', tags: ['Garage'] },
});
