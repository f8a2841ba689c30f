/*
 * Answers which of the requested parts fit the vehicle that a specification link stands for, and
 * on request lists other products of the same part type that do fit. The link is turned into a
 * vehicle, fitmentFor makes one judging function from both, and that function is applied to the
 * requested products and to their possible alternatives. Parts are named in the query and in the
 * reply by the key that partKeyOf builds.
 */
import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { ProductFitment, ProductFitmentResult } from '@client/contract/catalog/product';
import { FitmentQuerySchema } from '@client/contract/catalog/productRoutes';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { products, type SeedProduct } from '../seed/products';
import { partBrands } from '../seed/products/brands';
import { fitmentFor } from '../seed/products/fitment';
import { vehicleOfSpecLink } from '../seed/specLinks';

/** Routes for the fitment of parts to a vehicle identified by its specification link. */
export function fitmentArea(api: FastifyInstance) {
  api.get('/products/fitment', ({ query }): ProductFitmentResult => {
    const {
      parts,
      specLink,
      provideAlternativeProducts,
      numberOfAlternativeProducts = 10,
    } = readInput(FitmentQuerySchema, query, 'query');
    const vehicle = vehicleOfSpecLink(specLink);
    if (!vehicle) throw new ApiError(NotFoundError, 'This link names no vehicle.');
    const judge = fitmentFor(vehicle, specLink);

    // A missing vehicle attribute takes precedence over any status, as the client must ask for it
    // first. Without a judgement the product itself counts as Exact, whereas an alternative needs
    // an explicit Exact. Alternatives exclude the product itself and delisted ones, and are cut to
    // the limit after filtering, so up to 10 fitting ids remain by default.
    const toFitment = (product: SeedProduct): ProductFitment => {
      const fitment = judge(product);
      return {
        fitment: fitment?.missingAttribute
          ? { type: 'missing-attributes', missingVehicleAttributes: [fitment.missingAttribute] }
          : { type: 'fitment', status: fitment?.status ?? FitmentStatus.Exact },
        alternatives: provideAlternativeProducts
          ? products()
              .filter(
                (other) => other.partType === product.partType && other !== product && !other.isDelisted,
              )
              .filter((other) => judge(other)?.status === FitmentStatus.Exact)
              .slice(0, numberOfAlternativeProducts)
              .map(({ id }) => id)
          : undefined,
      };
    };

    // Universal parts have no fitment.
    const requested = products().filter((product) => product.fit && parts.includes(partKeyOf(product)));
    // Keys that match no product, or a product without fit data, are simply absent from the reply.
    return {
      products: Object.fromEntries(requested.map((product) => [partKeyOf(product), toFitment(product)])),
    };
  });
}

/**
 * Must keep the form that clients send in parts, since the handler looks the key up there: code,
 * colon, part number.
 */
const partKeyOf = ({ brand, partNumber }: SeedProduct) => `${partBrands[brand].code}:${partNumber}`;
