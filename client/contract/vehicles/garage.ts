import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { VehicleWithSpecSchema } from './vehicle';

const hasNoACESEquivalent = z.boolean().optional().meta({
  description: 'True when the vehicle has no ACES equivalent and so can have no specification link',
});

export const UserVehicleSchema = schemas.register(
  'UserVehicle',
  VehicleWithSpecSchema.extend({ hasNoACESEquivalent }),
);

export const GarageSchema = schemas.register(
  'Garage',
  z.object({
    defaultVehicleId: z.string().optional().meta({ description: 'Present when the garage is not empty' }),
    vehicles: z.array(UserVehicleSchema),
  }),
);

export const AddVehicleRequestSchema = schemas.register(
  'AddVehicleRequest',
  z.object({ vehicleId: z.string(), specLink: z.string().optional() }),
);

export const AddVehicleResponseSchema = schemas.register(
  'AddVehicleResponse',
  z.object({
    vehicleId: z.string(),
    specLink: z.string().optional().meta({ description: 'The specification link stored with the vehicle' }),
    hasNoACESEquivalent,
  }),
);

export const ReplaceVehicleRequestSchema = AddVehicleRequestSchema.extend({
  oldVehicleId: z.string().meta({
    description: 'The vehicle to replace; equals the new id when only the specification link changes',
  }),
});

export const VehicleIdSchema = schemas.register('VehicleId', z.object({ vehicleId: z.string() }));

export const DefaultVehicleResponseSchema = schemas.register(
  'DefaultVehicleResponse',
  z.object({ defaultVehicleId: z.string() }),
);

export const MigrateVehicleResponseSchema = schemas.register(
  'MigrateVehicleResponse',
  z.object({
    vehicleId: z.string(),
    specLink: z.string().meta({ description: 'The specification link now stored with the vehicle' }),
  }),
);

export type UserVehicle = z.infer<typeof UserVehicleSchema>;
export type Garage = z.infer<typeof GarageSchema>;
export type AddVehicleRequest = z.infer<typeof AddVehicleRequestSchema>;
export type AddVehicleResponse = z.infer<typeof AddVehicleResponseSchema>;
export type ReplaceVehicleRequest = z.infer<typeof ReplaceVehicleRequestSchema>;
export type VehicleId = z.infer<typeof VehicleIdSchema>;
export type DefaultVehicleResponse = z.infer<typeof DefaultVehicleResponseSchema>;
export type MigrateVehicleResponse = z.infer<typeof MigrateVehicleResponseSchema>;
