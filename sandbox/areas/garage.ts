/*
 * Registers the routes that list, add, choose, remove and migrate the vehicles in a user's garage.
 * The handlers work on the garage object of the user in the session. Adding looks the vehicle up
 * among the seed vehicles, while the other changes go through getStored, which accepts only
 * vehicles already in the garage.
 */
import {
  BadRequestError,
  InvalidVehicleIdGarageError,
  MissingACESEquivalentError,
} from '@client/contract/errors/typedErrors';
import {
  AddVehicleRequestSchema,
  type AddVehicleResponse,
  type DefaultVehicleResponse,
  type Garage,
  type MigrateVehicleResponse,
  type VehicleId,
  VehicleIdSchema,
} from '@client/contract/vehicles/garage';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { userOf } from '../hosts/session';
import { vehicleOfSpecLink } from '../seed/specLinks';
import { findVehicle } from '../seed/vehicles';
import { addVehicle, migrateVehicle, removeVehicle } from '../world/garage';

/**
 * Tells Fastify's types that these routes have an id in their path.
 */
interface WithId {
  Params: { id: string };
}

export function garageArea(api: FastifyInstance) {
  api.get('/user/vehicles', (request): Garage => userOf(request).garage);

  api.post('/user/vehicles', (request): AddVehicleResponse => {
    const { garage } = userOf(request);
    const { vehicleId, specLink } = readInput(AddVehicleRequestSchema, request.body, 'body');
    const vehicle = findVehicle(vehicleId);
    if (!vehicle) throw new ApiError(InvalidVehicleIdGarageError, `There is no vehicle ${vehicleId}.`);
    // A link that leads to no vehicle fails this check as well, because undefined never equals the
    // requested id. Without a link the check is skipped.
    if (specLink && vehicleOfSpecLink(specLink)?.id !== vehicleId) {
      throw new ApiError(BadRequestError, 'This specification link belongs to another vehicle.');
    }
    // The link goes on a copy, so the object from findVehicle is not changed here.
    const added = addVehicle(garage, specLink ? { ...vehicle, specLink } : vehicle);
    // Taken from the vehicle addVehicle returns, not from the request, so the reply shows what it
    // reports about the link.
    return { vehicleId, specLink: added.specLink, hasNoACESEquivalent: added.hasNoACESEquivalent };
  });

  api.put('/user/defaultVehicleId', (request): DefaultVehicleResponse => {
    const { garage } = userOf(request);
    const { vehicleId } = readInput(VehicleIdSchema, request.body, 'body');
    // getStored throws before the assignment, so an id outside the garage leaves the old default
    // in place.
    garage.defaultVehicleId = getStored(garage, vehicleId).id;
    return { defaultVehicleId: vehicleId };
  });

  api.delete<WithId>('/user/vehicles/:id', (request): VehicleId => {
    const { garage } = userOf(request);
    const { id } = getStored(garage, request.params.id);
    removeVehicle(garage, id);
    return { vehicleId: id };
  });

  api.post<WithId>('/user/vehicles/:id/migrateToACES', (request): MigrateVehicleResponse => {
    // This is the garage's own object, not a copy, so what migrateVehicle records on it shows up
    // in later reads of the garage.
    const vehicle = getStored(userOf(request).garage, request.params.id);
    const specLink = migrateVehicle(vehicle);
    // The vehicle stays in the garage after this error; only the migration is refused.
    if (!specLink) throw new ApiError(MissingACESEquivalentError, 'This vehicle has no ACES equivalent.');
    return { vehicleId: vehicle.id, specLink };
  });
}

/**
 * Finds a vehicle in this garage or throws. A vehicle that exists in the seed data but was never
 * added is refused like an unknown one.
 */
function getStored(garage: Garage, vehicleId: string) {
  const vehicle = garage.vehicles.find(({ id }) => id === vehicleId);
  if (!vehicle) throw new ApiError(InvalidVehicleIdGarageError, `The garage holds no vehicle ${vehicleId}.`);
  return vehicle;
}
