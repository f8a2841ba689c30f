import type { BundleAddon } from '@client/contract/catalog/bundleAddon';
import {
  GetMultipleFittedOilFiltersQuerySchema,
  GetOilBundleAddonsRequestSchema,
  GetOilBundleOffersRequestSchema,
  type OilBundleOffer,
  OilBundleRefinementOptionsRequestSchema,
  type OilBundleRefinementOptionsResponse,
} from '@client/contract/catalog/oilBundle';
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { SelfServiceBuilderConfig } from '@client/contract/catalog/selfServiceBuilder';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { findBuilder } from '../seed/builders';
import { filtersOf, findOilOffers, oilAddons, oilBrands, oilTypes } from '../seed/oilBundles';
import { fitFamilies } from '../seed/products/fitFamilies';
import { productRecord } from '../seed/products/productRecord';
import { suitableVariants } from '../seed/products/suitableVariants';
import { vehicleOfSpecLink } from '../seed/specLinks';
import { fitmentForVisitor } from './fitmentForVisitor';

/** Routes for the guided builders and the oil change builder. */
export function buildersArea(api: FastifyInstance) {
  const getBuilder = (id: string, flow?: string): SelfServiceBuilderConfig => {
    const builder = findBuilder(id, flow);
    if (!builder)
      throw new ApiError(NotFoundError, `There is no builder ${[id, flow].filter(Boolean).join(' ')}.`);
    return builder;
  };
  api.get<{ Params: { id: string } }>('/selfServiceBuilders/:id', ({ params }) => getBuilder(params.id));
  api.get<{ Params: { id: string; flow: string } }>('/selfServiceBuilders/:id/:flow', ({ params }) =>
    getBuilder(params.id, params.flow),
  );

  api.get('/bundles/oil/refinement', ({ query }): OilBundleRefinementOptionsResponse => {
    const { vehicleSpecLink } = readInput(OilBundleRefinementOptionsRequestSchema, query, 'query');
    const vehicle = vehicleSpecLink ? vehicleOfSpecLink(vehicleSpecLink) : undefined;
    const suitable = vehicle && suitableVariants.oil(vehicle);
    return {
      brands: oilBrands(),
      types: oilTypes,
      viscosities: [...fitFamilies.oil],
      fittedViscosities: fitFamilies.oil.map((label) => ({
        label,
        ...(suitable && { fitsVehicle: suitable[label] !== undefined }),
      })),
    };
  });

  api.get('/bundles/oil', ({ query }): { oilBundleOffers: OilBundleOffer[] } => {
    const search = readInput(GetOilBundleOffersRequestSchema, query, 'query');
    const { brands = [], types = [], viscosities = [], withViscosities } = search;
    const offers = findOilOffers(brands, types, viscosities);
    return {
      oilBundleOffers: withViscosities ? offers : offers.map(({ viscosities: _, ...offer }) => offer),
    };
  });

  api.get('/bundles/oil/filters', (request): { fittedFilters: ProductWithOldPrice[] } => {
    const { filterIds, vehicle } = readInput(GetMultipleFittedOilFiltersQuerySchema, request.query, 'query');
    const judge = fitmentForVisitor(request, vehicle);
    const filters = filtersOf(filterIds).map((product) => productRecord(product, judge(product)));
    const isFitting = ({ fitmentStatus }: ProductWithOldPrice) => fitmentStatus === 'Exact Fit';
    // Deliberately includes one filter that doesn't fit, which the app must not offer.
    return {
      fittedFilters: [...filters.filter(isFitting), ...filters.filter((one) => !isFitting(one)).slice(0, 1)],
    };
  });

  api.get('/bundles/oil/addons', ({ query }): { addons: BundleAddon[] } => {
    // All bundles have the same add-ons.
    readInput(GetOilBundleAddonsRequestSchema, query, 'query');
    return {
      addons: oilAddons().map(({ product, discountPercentage }) => ({
        ...productRecord(product),
        discountPercentage,
      })),
    };
  });
}
