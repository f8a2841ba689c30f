/*
 * Serves product records, brands, videos and notices from the seed catalogue. Routes that take a
 * list of ids go through findListed, which silently drops what it can't show, while routes for a
 * single id go through getProduct, which throws a NotFoundError. Full records also carry a fitment
 * judgement for the visitor's vehicle, whereas basic records don't.
 */
import type {
  BasicProductInfoResult,
  ProductBrands,
  ProductSpecificMessages,
  ProductSpecificMessagesForProducts,
  ProductsInfo,
  ProductVideo,
} from '@client/contract/catalog/product';
import { ProductIdsOnlyQuerySchema, ProductsByIdsQuerySchema } from '@client/contract/catalog/productRoutes';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { websiteUrl } from '../addresses';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { toSlug } from '../seed/categories';
import { brandNameOf, findProduct, products, type SeedProduct } from '../seed/products';
import { noticesOn } from '../seed/products/notices';
import { basicProductRecord, productRecord } from '../seed/products/productRecord';
import { videosOf } from '../seed/products/videos';
import { fitmentForVisitor } from './fitmentForVisitor';

interface WithId {
  Params: { id: string };
}

/** Routes for individual products and their brands. */
export function productsArea(api: FastifyInstance) {
  api.get('/products', (request): ProductsInfo => {
    const { productIds, vehicle } = readInput(ProductsByIdsQuerySchema, request.query, 'query');
    // Builds the judge once per request and then applies it to each product.
    const judge = fitmentForVisitor(request, vehicle);
    const found = findListed(productIds);
    // The count covers the products that were found, so it can be lower than the number of ids
    // asked for.
    return {
      products: found.map((product) => productRecord(product, judge(product))),
      numberOfProducts: found.length,
    };
  });

  api.get('/products/basicProductInfo', ({ query }): BasicProductInfoResult => {
    const { productIds } = readInput(ProductIdsOnlyQuerySchema, query, 'query');
    return { products: findListed(productIds).map(basicProductRecord) };
  });

  api.get('/products/brands', (): ProductBrands => {
    // A Map keeps insertion order, so brands come in the order in which their first product
    // appears in the catalogue.
    const counts = new Map<string, number>();
    for (const name of products().map(brandNameOf)) counts.set(name, (counts.get(name) ?? 0) + 1);
    return {
      brands: [...counts].map(([name, count]) => {
        const relativeUrl = `brands/${toSlug(name)}`;
        return {
          name,
          count,
          relativeUrl,
          url: `${websiteUrl}/${relativeUrl}`,
        };
      }),
    };
  });

  api.get<WithId>('/products/:id/videos', ({ params }): ProductVideo[] => videosOf(getProduct(params.id)));

  api.get<WithId>(
    '/products/:id/messages',
    ({ params }): ProductSpecificMessages => noticesOn(getProduct(params.id)),
  );

  api.get('/products/messages', ({ query }): ProductSpecificMessagesForProducts => {
    const { productIds } = readInput(ProductIdsOnlyQuerySchema, query, 'query');
    // Each entry names its product, because dropped ids would make matching by position
    // unreliable.
    return findListed(productIds).map((product) => ({
      productId: product.id,
      productMessages: noticesOn(product),
    }));
  });
}

/** Returns the listed products in the order of the ids. */
function findListed(productIds: string | string[]): SeedProduct[] {
  // Ids may arrive as an array or as one comma-separated string. An id that is listed twice yields
  // its product twice.
  const ids = Array.isArray(productIds) ? productIds : productIds.split(',');
  return ids
    .map(findProduct)
    .filter((product) => product !== undefined && !product.isDelisted) as SeedProduct[];
}

/**
 * Unlike findListed, this also returns delisted products, so their videos, notices and questions
 * stay reachable by id. It throws instead of returning undefined, which lets callers use the
 * result directly.
 */
export function getProduct(id: string): SeedProduct {
  const product = findProduct(id);
  if (!product) throw new ApiError(NotFoundError, `There is no product ${id}.`);
  return product;
}
