/*
 * Serves the vehicle choice, lookup by VIN, license plate or words, and specification links. Each
 * step of the choice reads its query with a schema of its own, lets `vehiclesLike` narrow the
 * vehicles and returns the distinct values of the next field. An unknown VIN or plate gives an
 * empty list, while a malformed one is refused, as are unknown ids and links.
 */
import type { UsedAutocompleteEntities } from '@client/contract/catalog/search';
import { BadRequestError, NotFoundError, ValidationError } from '@client/contract/errors/typedErrors';
import {
  type FullVehicle,
  GetVehiclesDetailsQuerySchema,
  type GetVehiclesDetailsResponse,
  LicensePlateSchema,
  VehicleAttributesRequestSchema,
  type VehicleAttributesResult,
  VehicleAutocompleteRequestSchema,
  VehicleMakeRequestSchema,
  VehicleModelRequestSchema,
  type VehicleOptionsResponse,
  VehicleRequestSchema,
  type VehicleType,
  VehicleYearRequestSchema,
} from '@client/contract/vehicles/vehicle';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { attributeOptions, describeSpecLink } from '../seed/specLinks';
import { isPlate, isVin, vehiclesByPlate, vehiclesByVin } from '../seed/vehicleRegister';
import { findVehicle, vehiclesLike, vehicleTypes } from '../seed/vehicles';

export function vehiclesArea(api: FastifyInstance) {
  api.get('/vehicles/types', (): VehicleType[] => vehicleTypes);

  api.get('/vehicles/years', ({ query }): string[] => {
    const found = vehiclesLike(readInput(VehicleYearRequestSchema, query, 'query'));
    // Ascending, then reversed: the newest year comes first.
    return distinct(found, 'year').sort(byName).reverse();
  });

  api.get('/vehicles/makes', ({ query }): string[] => {
    const found = vehiclesLike(readInput(VehicleMakeRequestSchema, query, 'query'));
    return distinct(found, 'make').sort(byName);
  });

  api.get('/vehicles/models', ({ query }): string[] => {
    const found = vehiclesLike(readInput(VehicleModelRequestSchema, query, 'query'));
    return distinct(found, 'model').sort(byName);
  });

  api.get('/vehicles', ({ query }): FullVehicle[] => {
    // `vehiclesLike` takes a list of models, so the single one is wrapped.
    const { model, ...vehicle } = readInput(VehicleRequestSchema, query, 'query');
    return vehiclesLike({ ...vehicle, models: [model] });
  });

  // Fastify prefers fixed paths to parameters whatever the order of registration, so
  // `/vehicles/licensePlate` and the like below don't end up here as ids.
  api.get<{ Params: { id: string } }>('/vehicles/:id', ({ params }): FullVehicle => {
    const vehicle = findVehicle(params.id);
    if (!vehicle) throw new ApiError(NotFoundError, `There is no vehicle ${params.id}.`);
    return vehicle;
  });

  api.get<{ Params: { vin: string } }>('/vehicles/vin/:vin', ({ params }): VehicleOptionsResponse => {
    if (!isVin(params.vin)) throw new ApiError(BadRequestError, `${params.vin} is no VIN.`);
    return { vehicles: vehiclesByVin(params.vin) };
  });

  api.get('/vehicles/licensePlate', ({ query }): VehicleOptionsResponse => {
    const { plate, state } = readInput(LicensePlateSchema, query, 'query');
    if (!isPlate(plate)) throw new ApiError(BadRequestError, `${plate} is no license plate.`);
    return { vehicles: vehiclesByPlate(plate, state) };
  });

  api.get('/vehicles/autocomplete', ({ query }): UsedAutocompleteEntities => {
    // The values come from the vehicles found, not from the query, so models alone also yield
    // their make and type.
    const found = vehiclesLike(readInput(VehicleAutocompleteRequestSchema, query, 'query'));
    return {
      type: distinct(found, 'type'),
      year: distinct(found, 'year'),
      make: distinct(found, 'make'),
      model: distinct(found, 'model'),
      engine: distinct(found, 'engine'),
    };
  });

  api.get('/vehicles/vehicleAttributes', ({ query }): VehicleAttributesResult => {
    const { specLink, attributes, dontKnowOption } = readInput(
      VehicleAttributesRequestSchema,
      query,
      'query',
    );
    const attributeDetails = attributeOptions(specLink, attributes, dontKnowOption);
    return { attributeDetails: attributeDetails ?? refuse(specLink) };
  });

  api.get('/vehicles/details', ({ query }): GetVehiclesDetailsResponse => {
    const { specLink } = readInput(GetVehiclesDetailsQuerySchema, query, 'query');
    return describeSpecLink(specLink) ?? refuse(specLink);
  });
}

/**
 * Values keep the order in which they first appear; callers that need another order sort them.
 */
const distinct = (vehicles: FullVehicle[], field: 'type' | 'year' | 'make' | 'model' | 'engine') => [
  ...new Set(vehicles.map((vehicle) => vehicle[field])),
];

/**
 * Compares digits inside names by their value, so "Model 9" would come before "Model 10", and lets
 * case decide only between names that are otherwise equal. `compare` is bound to its collator and
 * can be passed on its own.
 */
const byName = new Intl.Collator('en', { numeric: true }).compare;

/**
 * Returns `never`, so `?? refuse(specLink)` also removes the nullish case from the type of the
 * result.
 */
function refuse(specLink: string): never {
  throw new ApiError(ValidationError, `No vehicle has the specification link ${specLink}`);
}
