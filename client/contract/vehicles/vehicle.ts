import { z } from 'zod';
import { schemaStringAsBoolean } from '../registry/schemaStringAs';
import { schemas } from '../registry/schemas';

const specLink = z.url().meta({
  description: 'The ACES specification link of a vehicle: one query parameter for each attribute it fixes',
});

export const VehicleYMMESchema = schemas.register(
  'VehicleYMME',
  z.object({
    year: z.string().meta({ description: 'The model year', example: '2014' }),
    make: z.string(),
    model: z.string().meta({ description: 'The model name, with its trim where the catalogue has one' }),
    engine: z.string().meta({ example: '2.4L 2356CC L4 FI VIN: K24W1' }),
  }),
);

export const VehicleSchema = schemas.register(
  'Vehicle',
  VehicleYMMESchema.extend({
    id: z.string().meta({
      description: 'Identifies one combination of type, year, make, model and engine',
      example: '923172',
    }),
  }),
);

export const FullVehicleSchema = schemas.register(
  'FullVehicle',
  VehicleSchema.extend({
    code: z.string().optional().meta({ description: 'A further catalogue code', example: '1631133' }),
    type: z.string().meta({ description: 'The id of the vehicle type', example: '3' }),
  }),
);

export const VehicleWithSpecSchema = schemas.register(
  'VehicleWithSpec',
  FullVehicleSchema.extend({
    specLink: z.string().optional().meta({
      description: 'The ACES specification link; missing for a vehicle that has none yet',
    }),
  }),
);

export const VehicleTypeSchema = schemas.register(
  'VehicleType',
  z.object({
    id: z.string().meta({ description: 'A number, by which the types are ordered', example: '3' }),
    name: z.string().meta({ example: 'Motorcycle' }),
  }),
);

export const VehicleEngineSchema = schemas.register(
  'VehicleEngine',
  z.object({ vehicleId: z.string(), engine: VehicleYMMESchema.shape.engine }),
);

export const VehicleAttributesSchema = schemas.register(
  'VehicleAttributes',
  z.object({
    key: z.string().meta({ example: 'brakeABS' }),
    label: z.string().meta({ example: 'Brake ABS' }),
    options: z.array(
      z.object({
        id: z.number().meta({ description: 'The option\'s id; 0 stands for "don\'t know"' }),
        description: z.string().meta({ example: '4-Wheel ABS' }),
        specLink: z.string().meta({ description: 'The requested link, refined by this option' }),
      }),
    ),
  }),
);

export const VehicleAttributesResultSchema = schemas.register(
  'VehicleAttributesResult',
  z.object({ attributeDetails: z.array(VehicleAttributesSchema) }),
);

export const VehicleOptionsResponseSchema = schemas.register(
  'VehicleOptionsResponse',
  z.object({
    vehicles: z.array(VehicleWithSpecSchema).meta({
      description: 'Usually one; the catalogue can have several for the same VIN or license plate',
    }),
  }),
);

const SpecAttributeSchema = z.object({
  value: z.string().meta({ example: '2.2L L4 135cid -cc' }),
  attributeName: z.string().meta({ description: 'The attribute key', example: 'engineBase' }),
  attributeLabel: z.string().meta({ example: 'Engine' }),
  implicit: z.boolean().meta({
    description: 'True when the value follows from the vehicle itself, false when it was chosen for it',
  }),
});

export const VehicleSpecAttributesSchema = schemas.register(
  'VehicleSpecAttributes',
  z.discriminatedUnion('type', [
    SpecAttributeSchema.extend({ type: z.literal('simple') }),
    SpecAttributeSchema.extend({
      type: z.literal('compound'),
      elements: z.array(
        z.object({
          field: z.string().optional().meta({ example: 'displacement' }),
          unitsOfMeasure: z.string().optional().meta({ example: 'cid' }),
          value: z.string().meta({ example: '135' }),
        }),
      ),
    }),
    SpecAttributeSchema.extend({ type: z.literal('collection') }),
  ]),
);

export const GetVehiclesDetailsResponseSchema = schemas.register(
  'GetVehiclesDetailsResponse',
  z.array(VehicleSpecAttributesSchema),
);

export const RemoveVehicleAttributesRequestSchema = schemas.register(
  'RemoveVehicleAttributesRequest',
  z.object({
    specLink,
    attributes: z.array(z.string()).meta({ description: 'The keys of the attributes to remove' }),
  }),
);

export const RemoveVehicleAttributesResponseSchema = schemas.register(
  'RemoveVehicleAttributesResponse',
  z.object({ specLink }),
);

export const VehicleYearRequestSchema = z.object({ type: FullVehicleSchema.shape.type });

export const VehicleMakeRequestSchema = VehicleYearRequestSchema.extend({ year: z.string() });

export const VehicleModelRequestSchema = VehicleMakeRequestSchema.extend({ make: z.string() });

export const VehicleRequestSchema = VehicleModelRequestSchema.extend({ model: z.string() });

export const LicensePlateSchema = z.object({
  plate: z.string().meta({ description: 'The plate number', example: 'HWB-5632' }),
  state: z.string().meta({ description: 'The two-letter state abbreviation', example: 'NY' }),
});

export const VehicleAutocompleteRequestSchema = z.object({
  type: z.string().optional(),
  year: z.string().optional(),
  make: z.string().optional(),
  models: z.array(z.string()).optional().meta({ description: 'Candidate models' }),
});

export const VehicleAttributesRequestSchema = z.object({
  attributes: z.array(z.string()).meta({
    description: 'The keys of the requested attributes',
    example: ['brakeABS', 'submodel'],
  }),
  specLink,
  dontKnowOption: schemaStringAsBoolean('dontKnowOption').meta({
    description: 'Whether the options of each attribute include "don\'t know"',
  }),
});

export const GetVehiclesDetailsQuerySchema = z.object({ specLink });

export const CoordinatesSchema = schemas.register(
  'Coordinates',
  z
    .object({ latitude: z.number().min(-90).max(90), longitude: z.number().min(-180).max(180) })
    .meta({ description: 'A geographic point in decimal degrees' }),
);

/** The position fix of a device. */
export const GeolocationSchema = z.object({ coords: CoordinatesSchema });

export type VehicleYMME = z.infer<typeof VehicleYMMESchema>;
export type Vehicle = z.infer<typeof VehicleSchema>;
export type FullVehicle = z.infer<typeof FullVehicleSchema>;
export type VehicleWithSpec = z.infer<typeof VehicleWithSpecSchema>;
export type VehicleType = z.infer<typeof VehicleTypeSchema>;
export type VehicleAttributes = z.infer<typeof VehicleAttributesSchema>;
export type VehicleAttributesResult = z.infer<typeof VehicleAttributesResultSchema>;
export type VehicleOptionsResponse = z.infer<typeof VehicleOptionsResponseSchema>;
export type VehicleSpecAttributes = z.infer<typeof VehicleSpecAttributesSchema>;
export type GetVehiclesDetailsResponse = z.infer<typeof GetVehiclesDetailsResponseSchema>;
export type RemoveVehicleAttributesRequest = z.infer<typeof RemoveVehicleAttributesRequestSchema>;
export type RemoveVehicleAttributesResponse = z.infer<typeof RemoveVehicleAttributesResponseSchema>;
export type VehicleYearRequest = z.infer<typeof VehicleYearRequestSchema>;
export type VehicleMakeRequest = z.infer<typeof VehicleMakeRequestSchema>;
export type VehicleModelRequest = z.infer<typeof VehicleModelRequestSchema>;
export type VehicleRequest = z.infer<typeof VehicleRequestSchema>;
export type LicensePlate = z.infer<typeof LicensePlateSchema>;
export type VehicleAutocompleteRequest = z.infer<typeof VehicleAutocompleteRequestSchema>;
export type VehicleAttributesRequest = z.infer<typeof VehicleAttributesRequestSchema>;
export type GetVehiclesDetailsQuery = z.infer<typeof GetVehiclesDetailsQuerySchema>;
export type Coordinates = z.infer<typeof CoordinatesSchema>;
export type Geolocation = z.infer<typeof GeolocationSchema>;
