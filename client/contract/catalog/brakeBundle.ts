import { z } from 'zod';
import { VehicleSchema } from '../vehicles/vehicle';
import { BundleAddonSchema } from './bundleAddon';
import { GenericProductWithOldPriceSchema } from './product';

export const GetPartsRequestSchema = z.object({
  vehicle: VehicleSchema.optional().meta({ description: 'The vehicle that the parts must fit' }),
});

export const GetPartsAddonsRequestSchema = z.object({
  selectedBundle: z
    .object({
      frontPadsSku: z.string().optional(),
      frontRotorsSku: z.string().optional(),
      rearPadsSku: z.string().optional(),
      rearRotorsSku: z.string().optional(),
    })
    .optional()
    .meta({ description: 'The chosen parts, which decide the discounts of the add-ons' }),
});

export const GetBrakeBundleBuilderPartsResponseSchema = z.object({
  products: z.array(GenericProductWithOldPriceSchema),
});

export const GetBrakeBundleBuilderAddonsResponseSchema = z.object({ addons: z.array(BundleAddonSchema) });

export type GetPartsRequest = z.infer<typeof GetPartsRequestSchema>;
export type GetPartsAddonsRequest = z.infer<typeof GetPartsAddonsRequestSchema>;
export type GetBrakeBundleBuilderPartsResponse = z.infer<typeof GetBrakeBundleBuilderPartsResponseSchema>;
export type GetBrakeBundleBuilderAddonsResponse = z.infer<typeof GetBrakeBundleBuilderAddonsResponseSchema>;
