import type { BasicProductInfoWithOldPrice, ProductWithOldPrice } from '@client/contract/catalog/product';
import { websiteUrl } from '../../addresses';
import { toDollars } from '../../world/money';
import { toSlug } from '../categories';
import { brandNameOf, type SeedProduct } from '../products';
import { partBrands } from './brands';
import type { fitmentFor } from './fitment';

/** Each product has pictures 1 to `pictureCount`, which the sandbox draws on request. */
export const picturePath = ({ id }: Pick<SeedProduct, 'id'>, number = 1) =>
  `/sandbox-images/products/${id}/${number}.png`;

/**
 * Without a number, `undefined` is passed on, and the default in `picturePath` makes it picture 1.
 */
export const pictureUrl = (product: Pick<SeedProduct, 'id'>, number?: number) =>
  `${websiteUrl}${picturePath(product, number)}`;

const thumbnailUrl = (product: Pick<SeedProduct, 'id'>, number?: number) =>
  pictureUrl(product, number).replace('.png', '-thumbnail.png');

/** The categories above a product, the highest first, and below them its part type. */
export const categoryPathOf = ({ menuCategory, partType }: SeedProduct) => [
  ...menuCategory.path,
  { id: `${menuCategory.groupId}-${toSlug(partType)}`, name: partType },
];

export function ratingOf({ stars }: Pick<SeedProduct, 'stars'>) {
  const reviewsCount = stars.reduce((sum, count) => sum + count, 0);
  const points = stars.reduce((sum, count, index) => sum + count * (index + 1), 0);
  // Without reviews this yields 0 instead of dividing zero by zero, which would give NaN. With
  // stars of [1, 0, 0, 1, 2], there are 4 reviews and 1 + 4 + 10 = 15 points, so the score is
  // 3.75, which `averageRating` rounds to 4.
  return { reviewsCount, reviewAverageScore: reviewsCount && Number((points / reviewsCount).toFixed(2)) };
}

/** Returns the product in the API's format, with its fitment when the request named a vehicle. */
export const productRecord = (
  product: SeedProduct,
  fitment?: ReturnType<ReturnType<typeof fitmentFor>>,
): ProductWithOldPrice => ({
  ...basicProductRecord(product),
  excludedFromPromotions: product.isExcludedFromPromotions,
  bonusPoints: product.bonusPoints,
  storePickable: product.isStorePickable,
  factoryDirectOrder: product.isFactoryDirect,
  isFitted: product.fit !== undefined,
  fitmentStatus: fitment?.status,
  fitmentApplicationDescriptions: fitment?.notes,
});

/**
 * Returns the API's short form of a product. The missing fields signal to the app that it must fetch the
 * rest.
 */
export function basicProductRecord(product: SeedProduct): BasicProductInfoWithOldPrice {
  const path = categoryPathOf(product);
  const ids = path.map(({ id }) => id);
  const names = path.map(({ name }) => name);
  // Joins the ids and then the names of the top levels: two levels give "id1>id2|name1>name2". The
  // part type is the last level, and a path shorter than `levels` is used whole.
  const pathDownTo = (levels: number) =>
    `${ids.slice(0, levels).join('>')}|${names.slice(0, levels).join('>')}`;
  const { reviewsCount, reviewAverageScore } = ratingOf(product);

  // A product at its regular price gets a `salePrice` of 0, not the regular price again. The three
  // dimensions are the same for every product.
  return {
    id: product.id,
    productName: product.productName,
    manufacturerName: brandNameOf(product),
    manufacturerCode: partBrands[product.brand].code,
    partNumber: product.partNumber,
    category: product.partType,
    thumbnail: thumbnailUrl(product),
    images: Array.from({ length: product.pictureCount }, (_, index) => {
      // Pictures count from 1, the index from 0.
      const url = pictureUrl(product, index + 1);
      return { largeImageUrl: url, imageUrl: url, thumbnailUrl: thumbnailUrl(product, index + 1) };
    }),
    description: describe(product),
    specifications: product.specifications,
    warrantyDetails: product.warrantyDetails,
    seoKeyword: toSlug(`${brandNameOf(product)} ${product.productName} ${product.partNumber}`),

    categoryPathsNames: [names],
    categoryPathsIds: [ids],
    categoryPath2Map: [pathDownTo(2)],
    categoryPath3Map: [pathDownTo(3)],
    categoryPathMaps: [ids.join('>')],

    averageRating: Math.round(reviewAverageScore),
    reviewAverageScore,
    reviewsCount,

    overwriteWithLatestMarketPrices: product.hasMarketPrice,
    onSale: product.salePrice < product.regularPrice,
    regularPrice: toDollars(product.regularPrice),
    salePrice: product.salePrice < product.regularPrice ? toDollars(product.salePrice) : 0,
    coreCharge: toDollars(product.coreCharge),

    weight: product.weight,
    length: 12,
    width: 8,
    height: 6,
    hazmat: product.isHazardous,
    shippable: product.isShippable,
  };
}

/** Builds a typical HTML description, with a link that opens inside the app. */
function describe({ about, brand, specifications }: SeedProduct) {
  const facts = specifications.map(({ name, value }) => `<li><b>${name}:</b> ${value}</li>`).join('');
  const { name } = partBrands[brand];
  // The link uses the display name, which can differ from the brand's id: `ironbriar` is called
  // "Ironbriar Performance".
  return `<p>${about}</p><ul>${facts}</ul><p><a href="/brands/${toSlug(name)}">More from ${name}</a></p>`;
}
