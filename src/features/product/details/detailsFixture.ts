import { ProductAvailabilityStatus } from '@client/contract/catalog/availabilityEnums';
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { fakeProduct, fakeStore } from '@test/fakes';
import { serveApi } from '@test/serveApi';
import { LocationService } from '@/core/device/LocationService';

const picture = (name: string) => {
  const url = `https://pictures.example/${name}`;
  return { largeImageUrl: url, imageUrl: url, thumbnailUrl: url };
};

export const pads = fakeProduct({ images: [picture('front'), picture('back')] });

const noPages = { totalResults: 0, pagesTotal: 0, pageSize: 5, currentPageNumber: 1 };
const homeStore = fakeStore({ distanceMiles: 0 });
const nearbyStore = fakeStore({ id: '2', address: '2 Oak St', distanceMiles: 3 });

/** The stock of `pads`, by store id. */
const stockOf = (quantities: Record<string, number>) => ({
  data: {
    stores: Object.fromEntries(
      Object.entries(quantities).map(([storeId, quantity]) => [
        storeId,
        { products: { [pads.id]: { quantity, status: ProductAvailabilityStatus.InStock } } },
      ]),
    ),
  },
});

export type Responses = Parameters<typeof serveApi>[0];

/**
 * Responds to everything that the details of product 1 request. Store 8968 has one unit, store 2 nearby has
 * five.
 */
export const serveDetails = (responses: Responses = {}, product: ProductWithOldPrice = pads) => {
  // Recommendations ask where the shopper is.
  jest.spyOn(LocationService, 'checkEnabled').mockResolvedValue(false);
  return serveApi({
    'GET /products': { data: { products: [product] } },
    'GET /products/1/videos': { data: [] },
    'GET /products/1/messages': { data: { buyable: true, messages: [] } },
    'GET /products/1/reviews/summary': {
      data: { averageRating: 0, reviewsCount: 0, sections: [], media: [] },
    },
    'GET /products/1/reviews': { data: { reviews: [], paging: noPages } },
    'GET /products/1/questions': { data: { questions: [], paging: noPages } },
    'GET /search': { data: { products: [], numberOfProducts: 0, filters: { facets: [] } } },
    'POST /recommendations/products': { data: { recommendations: [] } },
    'GET /stores/8968': { data: homeStore },
    'GET /stores': { data: { stores: [homeStore, nearbyStore] } },
    'GET /inventory': stockOf({ 8968: 1, 2: 5 }),
    'GET /user/defaultStoreId': { data: { defaultStoreId: '8968' } },
    'GET /user/vehicles': { data: { vehicles: [] } },
    'GET /user/savedProducts': { data: { items: [] } },
    ...responses,
  });
};
