import { z } from 'zod';
import { schemaStringAsBoolean } from '../registry/schemaStringAs';
import { schemas } from '../registry/schemas';
import { VehicleSchema } from '../vehicles/vehicle';
import { BundleAddonSchema } from './bundleAddon';
import { ProductWithOldPriceSchema } from './product';

export const OilBrandSchema = schemas.register(
  'OilBrand',
  z.object({
    brandName: z.string(),
    brandImage: z.string().meta({ description: "The logo's path on the retailer's site" }),
    brandRegex: z.string().meta({ description: 'Selects the brand in a query for offers' }),
  }),
);

export const OilTypeSchema = schemas.register(
  'OilType',
  z.object({
    typeName: z.string().meta({ example: 'Conventional High Mileage Oil' }),
    typeRegex: z.string().meta({
      description: 'Selects the type in a query for offers',
      example: 'conventional-high-mileage',
    }),
  }),
);

export const OilBundleRefinementOptionsRequestSchema = z.object({
  vehicleSpecLink: z
    .string()
    .optional()
    .meta({ description: 'The specification link of the vehicle whose fitting grades are to be marked' }),
});

export const OilBundleRefinementOptionsResponseSchema = schemas.register(
  'OilBundleRefinementOptionsResponse',
  z.object({
    brands: z.array(OilBrandSchema).optional(),
    types: z.array(OilTypeSchema).optional(),
    viscosities: z
      .array(z.string())
      .optional()
      .meta({ example: ['20W50', '5W30', '5W20'], deprecated: true }),
    fittedViscosities: z
      .array(z.object({ label: z.string(), fitsVehicle: z.boolean().optional() }))
      .optional()
      .meta({ example: [{ label: '20W50' }, { label: '5W30', fitsVehicle: true }] }),
    fitmentError: z.string().optional().meta({
      description: 'Why no grade could be marked for the vehicle',
      example: 'Could not get viscosity recommendations for vehicle',
    }),
  }),
);

export const GetOilViscosityGradesRequestSchema = z.object({
  oilId: z.string().meta({ description: 'The oilIdentifier of an offer' }),
});

export const OilViscosityGradeInfoSchema = schemas.register(
  'OilViscosityGradeInfo',
  z.object({
    name: z.string().meta({ example: '0W-20' }),
    oilProductId: z.string().meta({ description: 'The SKU of the oil in that grade', example: '11946682' }),
  }),
);

export const GetOilViscosityGradesResponseSchema = z.object({
  oilViscosityGrades: z.array(OilViscosityGradeInfoSchema),
});

/** An empty list filters nothing, like an absent one. */
export const GetOilBundleOffersRequestSchema = z.object({
  brands: z.array(z.string()).optional().meta({ description: 'The brandRegex of each wanted brand' }),
  types: z.array(z.string()).optional().meta({ description: 'The typeRegex of each wanted type' }),
  withViscosities: schemaStringAsBoolean('withViscosities')
    .optional()
    .meta({ description: 'Whether each offer lists its viscosity grades' }),
  viscosities: z
    .array(z.string())
    .optional()
    .meta({ example: ['20W50', '5W30'] }),
});

export const OilBundleOfferSchema = schemas.register(
  'OilBundleOffer',
  z.object({
    shortDescription: z.string(),
    imagePath: z.string().meta({ description: "The image's path on the retailer's site" }),
    oilIdentifier: z.string(),
    filterIdentifier: z.string().meta({ deprecated: true }),
    filterIdentifiers: z
      .array(z.string())
      .meta({ description: 'The filter groups whose filters the price includes' }),
    price: z.string().meta({ example: '34.99' }),
    name: z.string(),
    subtext: z.string().meta({ description: 'Names the oil filters that the price includes' }),
    type: z.string().optional().meta({ example: 'Conventional Oil' }),
    viscosities: z.array(OilViscosityGradeInfoSchema).optional(),
  }),
);

export const GetOilBundleOffersResponseSchema = z.object({ oilBundleOffers: z.array(OilBundleOfferSchema) });

export const HasOilFiltersRequestSchema = z.object({ vehicle: VehicleSchema });

/** @alias */
export const GetFittedOilFiltersQuerySchema = HasOilFiltersRequestSchema;

export const HasOilFiltersResponseSchema = z.object({
  hasOilFilters: z.boolean().meta({ description: 'Whether any oil filter fits the vehicle' }),
});

export const GetFittedOilFiltersParamSchema = z.object({
  filterId: z.string().meta({ description: 'One of the filterIdentifiers of an offer' }),
});

export const GetMultipleFittedOilFiltersQuerySchema = z.object({
  filterIds: z.array(z.string()),
  vehicle: VehicleSchema,
});

export const GetFittedOilFiltersResponseSchema = z.object({
  fittedFilters: z.array(ProductWithOldPriceSchema),
});

export const GetOilBundleAddonsRequestSchema = z.object({
  selectedBundle: z
    .object({ oilSku: z.string(), filterSku: z.string() })
    .optional()
    .meta({ description: 'The chosen products, which decide the discounts of the add-ons' }),
});

export const GetOilBundleAddonsResponseSchema = z.object({ addons: z.array(BundleAddonSchema) });

export type OilBrand = z.infer<typeof OilBrandSchema>;
export type OilType = z.infer<typeof OilTypeSchema>;
export type OilBundleRefinementOptionsRequest = z.infer<typeof OilBundleRefinementOptionsRequestSchema>;
export type OilBundleRefinementOptionsResponse = z.infer<typeof OilBundleRefinementOptionsResponseSchema>;
export type GetOilViscosityGradesRequest = z.infer<typeof GetOilViscosityGradesRequestSchema>;
export type OilViscosityGradeInfo = z.infer<typeof OilViscosityGradeInfoSchema>;
export type GetOilViscosityGradesResponse = z.infer<typeof GetOilViscosityGradesResponseSchema>;
export type GetOilBundleOffersRequest = z.infer<typeof GetOilBundleOffersRequestSchema>;
export type OilBundleOffer = z.infer<typeof OilBundleOfferSchema>;
export type GetOilBundleOffersResponse = z.infer<typeof GetOilBundleOffersResponseSchema>;
export type HasOilFiltersRequest = z.infer<typeof HasOilFiltersRequestSchema>;
export type GetFittedOilFiltersQuery = z.infer<typeof GetFittedOilFiltersQuerySchema>;
export type HasOilFiltersResponse = z.infer<typeof HasOilFiltersResponseSchema>;
export type GetFittedOilFiltersParam = z.infer<typeof GetFittedOilFiltersParamSchema>;
export type GetMultipleFittedOilFiltersQuery = z.infer<typeof GetMultipleFittedOilFiltersQuerySchema>;
export type GetFittedOilFiltersResponse = z.infer<typeof GetFittedOilFiltersResponseSchema>;
export type GetOilBundleAddonsRequest = z.infer<typeof GetOilBundleAddonsRequestSchema>;
export type GetOilBundleAddonsResponse = z.infer<typeof GetOilBundleAddonsResponseSchema>;
