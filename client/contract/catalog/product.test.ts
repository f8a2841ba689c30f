import { productFitmentResultExample } from './fitment';
import {
  ProductFitmentResultSchema,
  ProductFitmentStatusSchema,
  ProductWithOldPriceSchema,
  ProductWithPriceSchema,
} from './product';

const product = {
  id: '5700001',
  productName: 'Oil filter',
  manufacturerName: 'Pro',
  manufacturerCode: 'pro',
  partNumber: '51-356',
  warrantyDetails: '1 year',
  averageRating: 4,
  reviewAverageScore: 4.2,
  reviewsCount: 12,
  seoKeyword: 'oil-filter',
  images: [],
  specifications: [],
  categoryPath2Map: [],
  categoryPath3Map: [],
  categoryPathMaps: [],
  width: 1,
  height: 1,
  length: 1,
  weight: 1,
  hazmat: false,
  shippable: true,
  storePickable: true,
  factoryDirectOrder: false,
  isFitted: true,
  excludedFromPromotions: false,
};
const prices = { onSale: false, regularPrice: 10.99, salePrice: 10.99, coreCharge: 0 };

test.each([
  ['no prices', {}, true, false],
  ['right prices', prices, true, true],
  ['a price as text', { ...prices, salePrice: '10.99' }, true, false],
  ['a price that is null', { ...prices, coreCharge: null }, true, false],
])('%s: only prices that the API vouches for are checked', (_, fields, fromIndex, firm) => {
  expect(ProductWithOldPriceSchema.safeParse({ ...product, ...fields }).success).toBe(fromIndex);
  expect(ProductWithPriceSchema.safeParse({ ...product, ...fields }).success).toBe(firm);
});

test('a fitment is decided, or names what is missing to decide it', () => {
  const accepts = (status: object) => ProductFitmentStatusSchema.safeParse(status).success;
  expect(accepts({ type: 'fitment', status: 'May Not Fit' })).toBe(true);
  expect(accepts({ type: 'fitment', status: 'Partial' })).toBe(false);
  expect(accepts({ type: 'missing-attributes', missingVehicleAttributes: [] })).toBe(true);
  expect(accepts({ type: 'missing-attributes', status: 'Exact Fit' })).toBe(false);
  expect(ProductFitmentResultSchema.parse(productFitmentResultExample)).toEqual(productFitmentResultExample);
});
