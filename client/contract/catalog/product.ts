import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { ZipCodeSchema } from '../registry/textSchemas';
import { FitmentStatusSchema, productFitmentResultExample } from './fitment';
import { sortingCriteriaOptions } from './productEnums';
import { DeliveryMethodsEligibilitySchema } from './sameDayDelivery';

// Prices that the API guarantees.
const firmPriceFields = {
  onSale: z.boolean().meta({ description: 'Whether the sale price is below the regular price' }),
  regularPrice: z.number(),
  salePrice: z.number().meta({ description: 'The price charged now' }),
  coreCharge: z.number().meta({ description: 'The refundable core charge on top; 0 when there is none' }),
};

/** Accepts any value at run time, but has the static type that the value should have. */
const unchecked = <Value>(type: 'boolean' | 'number') =>
  z.any().optional().meta({ type }) as z.ZodOptional<z.ZodType<Value>>;

// Prices as the product index holds them, which may be out of date.
const cataloguePriceFields = {
  overwriteWithLatestMarketPrices: z
    .boolean()
    .optional()
    .meta({ description: 'Whether the latest market prices must replace the prices of this record' }),
  onSale: unchecked<boolean>('boolean'),
  regularPrice: unchecked<number>('number'),
  salePrice: unchecked<number>('number'),
  coreCharge: unchecked<number>('number'),
};

export const FitmentSchema = schemas.register(
  'Fitment',
  z.object({
    productId: z.string(),
    vehicleId: z.string(),
    status: FitmentStatusSchema,
    applicationDescriptions: z.array(z.string()),
  }),
);

export const SpecificationSchema = schemas.register(
  'Specification',
  z.object({ name: z.string(), value: z.string().meta({ example: 'Yes' }) }),
);

export const ProductImageSchema = schemas.register(
  'ProductImage',
  z.object({
    largeImageUrl: z.string(),
    imageUrl: z.string().meta({ description: 'Larger than the thumbnail, smaller than the large image' }),
    thumbnailUrl: z.string(),
    miniImageUrl: z.string().optional(),
  }),
);

const PartialBasicProductInfoSchema = schemas.register(
  'PartialBasicProductInfo',
  z.object({
    productName: z.string(),
    manufacturerName: z.string(),
    partNumber: z.string().meta({ description: "The maker's part number" }),
    category: z.string().optional().meta({ description: "The category's name" }),
    thumbnail: z.string().optional().meta({ description: 'Absolute URL of the thumbnail' }),
    warrantyDetails: z.string(),
  }),
);

const RatingSchema = z.object({
  averageRating: z.number().meta({ description: 'Contains only whole numbers', deprecated: true }),
  reviewAverageScore: z.number().meta({
    description:
      'A floating point number between 0 and 5 denoting the average rating of all reviews for the product',
  }),
  reviewsCount: z.number(),
  seoKeyword: z.string().meta({ description: "The product's slug in web links" }),
});

export const BasicProductInfoSchema = schemas.register(
  'BasicProductInfo',
  PartialBasicProductInfoSchema.extend({
    ...RatingSchema.shape,
    id: z.string().meta({ description: 'The SKU', example: '5700001' }),
    manufacturerCode: z.string().meta({ example: 'pro' }),
    images: z.array(ProductImageSchema),
    specifications: z.array(SpecificationSchema),
    description: z.string().optional().meta({ description: 'HTML text' }),
    categoryPathsNames: z.array(z.array(z.string())).optional().meta({ deprecated: true }),
    categoryPathsIds: z.array(z.array(z.string())).optional().meta({ deprecated: true }),
    categoryPath2Map: z.array(z.string()).meta({
      description: 'Category paths of two levels: the ids, a "|" and the names',
      example: ['C1016>C20044|Air, Fuel, Emission & Exhaust>Air Filters & Related'],
      deprecated: true,
    }),
    categoryPath3Map: z.array(z.string()).meta({ deprecated: true }),
    categoryPath4Map: z.array(z.string()).optional().meta({ deprecated: true }),
    categoryPathMaps: z.array(z.string()).meta({
      description: 'The category paths that the product belongs to, as ids',
      example: ['C1016>C20044>C30183>2'],
    }),
    width: z.number(),
    height: z.number(),
    length: z.number(),
    weight: z.number(),
    hazmat: z.boolean().meta({ description: 'Whether the product is hazardous material' }),
    shippable: z.boolean(),
  }),
);

export const PartialBasicProductInfoWithPriceSchema = schemas.register(
  'PartialBasicProductInfoWithPrice',
  PartialBasicProductInfoSchema.extend({
    ...RatingSchema.partial().shape,
    regularPrice: firmPriceFields.regularPrice,
    salePrice: firmPriceFields.salePrice,
    coreCharge: firmPriceFields.coreCharge,
  }),
);

export const BasicProductInfoWithPriceSchema = schemas.register(
  'BasicProductInfoWithPrice',
  BasicProductInfoSchema.extend(firmPriceFields),
);

export const BasicProductInfoWithOldPriceSchema = schemas.register(
  'BasicProductInfoWithOldPrice',
  BasicProductInfoSchema.extend(cataloguePriceFields),
);

export const GenericProductSchema = schemas.register(
  'GenericProduct',
  BasicProductInfoSchema.extend({
    storePickable: z.boolean().meta({ description: 'Whether it can be picked up in a store' }),
    factoryDirectOrder: z.boolean(),
    isFitted: z.boolean().meta({ description: 'Whether it fits the vehicle used for the request' }),
    excludedFromPromotions: z
      .boolean()
      .meta({ description: 'Whether it is excluded from discounts other than Velmora rewards' }),
    bonusPoints: z.string().optional().meta({ description: 'Velmora bonus points', example: '2x' }),
    fitmentStatus: FitmentStatusSchema.optional(),
    fitmentApplicationDescriptions: z.array(z.string()).optional(),
  }),
);

export const GenericProductWithOldPriceSchema = schemas.register(
  'GenericProductWithOldPrice',
  GenericProductSchema.extend(cataloguePriceFields),
);

export const ProductDeliveryInfoSchema = z.object({
  zip: ZipCodeSchema,
  method: DeliveryMethodsEligibilitySchema,
  cutOffTime: z.string().optional().meta({ description: 'The latest time to order for these methods' }),
  storeTimeZone: z.string().optional().meta({ description: 'The time zone of the delivering store' }),
});

export const ProductSchema = schemas.register(
  'Product',
  GenericProductSchema.extend({ delivery: ProductDeliveryInfoSchema.optional() }),
);

export const ProductWithPriceSchema = schemas.register(
  'ProductWithPrice',
  ProductSchema.extend(firmPriceFields),
);

export const ProductWithOldPriceSchema = schemas.register(
  'ProductWithOldPrice',
  ProductSchema.extend(cataloguePriceFields),
);

export const BasicProductInfoResultSchema = schemas.register(
  'BasicProductInfoResult',
  z.object({ products: z.array(BasicProductInfoWithOldPriceSchema) }),
);

export const ProductOrderKeySchema = schemas.register(
  'ProductOrderKey',
  z.enum(sortingCriteriaOptions.map(({ key }) => key)),
);

export const ProductSortingCriteriaSchema = schemas.register(
  'ProductSortingCriteria',
  z.object({ label: z.string(), key: ProductOrderKeySchema }),
);

export const ProductVideoTypeSchema = schemas.register(
  'ProductVideoType',
  z.enum(['youtube', 'hls']).meta({ example: 'youtube' }),
);

export const ProductVideoSchema = schemas.register(
  'ProductVideo',
  z.object({
    id: z.number(),
    title: z.string(),
    description: z.string(),
    type: ProductVideoTypeSchema,
    thumbnailUrl: z.string(),
    videoUri: z
      .string()
      .meta({ description: 'The video id for "youtube", the URL of the HLS stream for "hls"' }),
  }),
);

export const ProductBrandSchema = schemas.register(
  'ProductBrand',
  z.object({
    name: z.string(),
    url: z.string().meta({ description: "Absolute URL of the brand's page; ends with the brand's slug" }),
    relativeUrl: z.string().meta({ description: 'The same page: "brands/" and the slug' }),
    count: z.number().meta({ description: 'The number of products of the brand' }),
  }),
);

export const ProductBrandsSchema = schemas.register(
  'ProductBrands',
  z.object({ brands: z.array(ProductBrandSchema) }),
);

export const ProductSpecificMessageSchema = schemas.register(
  'ProductSpecificMessage',
  z.object({ type: z.enum(['info', 'warning']), text: z.string() }),
);

export const ProductSpecificMessagesSchema = schemas.register(
  'ProductSpecificMessages',
  z.object({
    messages: z.array(ProductSpecificMessageSchema),
    buyable: z.boolean().meta({ description: 'Whether the product can be bought' }),
  }),
);

export const ProductSpecificMessagesForProductsSchema = schemas.register(
  'ProductSpecificMessagesForProducts',
  z.array(z.object({ productId: z.string(), productMessages: ProductSpecificMessagesSchema })),
);

const CompleteProductFitmentSchema = schemas.register(
  'CompleteProductFitment',
  z.object({ type: z.literal('fitment'), status: FitmentStatusSchema }),
);

const MoreInfoNeededProductFitmentSchema = schemas.register(
  'MoreInfoNeededProductFitment',
  z.object({
    type: z.literal('missing-attributes'),
    missingVehicleAttributes: z.array(z.string()).meta({
      description: 'Keys of the vehicle attributes that decide the fitment',
      example: ['transmissionControlType'],
    }),
  }),
);

export const ProductFitmentStatusSchema = schemas.register(
  'ProductFitmentStatus',
  z.discriminatedUnion('type', [CompleteProductFitmentSchema, MoreInfoNeededProductFitmentSchema]),
);

export const ProductFitmentSchema = schemas.register(
  'ProductFitment',
  z.object({
    fitment: ProductFitmentStatusSchema,
    alternatives: z
      .array(z.string())
      .optional()
      .meta({ description: 'SKUs of fitting products of the same category, when requested' }),
  }),
);

export const ProductFitmentResultSchema = schemas.register(
  'ProductFitmentResult',
  z
    .object({
      products: z
        .record(z.string(), ProductFitmentSchema)
        .meta({ description: 'By "{manufacturerCode}:{partNumber}"' }),
    })
    .meta({ example: productFitmentResultExample }),
);

export const ProductsInfoSchema = schemas.register(
  'ProductsInfo',
  z.object({
    products: z.array(ProductWithOldPriceSchema).meta({ description: 'The products found, in any order' }),
    numberOfProducts: z.number(),
  }),
);

export const GetFitmentInfoResponseSchema = schemas.register(
  'GetFitmentInfoResponse',
  z.array(FitmentSchema),
);

export const GetVideosResponseSchema = schemas.register('GetVideosResponse', z.array(ProductVideoSchema));

export type Fitment = z.infer<typeof FitmentSchema>;
export type Specification = z.infer<typeof SpecificationSchema>;
export type ProductImage = z.infer<typeof ProductImageSchema>;
export type BasicProductInfo = z.infer<typeof BasicProductInfoSchema>;
export type PartialBasicProductInfoWithPrice = z.infer<typeof PartialBasicProductInfoWithPriceSchema>;
export type BasicProductInfoWithPrice = z.infer<typeof BasicProductInfoWithPriceSchema>;
export type BasicProductInfoWithOldPrice = z.infer<typeof BasicProductInfoWithOldPriceSchema>;
export type GenericProduct = z.infer<typeof GenericProductSchema>;
export type GenericProductWithOldPrice = z.infer<typeof GenericProductWithOldPriceSchema>;
export type ProductDeliveryInfo = z.infer<typeof ProductDeliveryInfoSchema>;
export type Product = z.infer<typeof ProductSchema>;
export type ProductWithPrice = z.infer<typeof ProductWithPriceSchema>;
export type ProductWithOldPrice = z.infer<typeof ProductWithOldPriceSchema>;
export type BasicProductInfoResult = z.infer<typeof BasicProductInfoResultSchema>;
export type ProductOrderKey = z.infer<typeof ProductOrderKeySchema>;
export type ProductSortingCriteria = z.infer<typeof ProductSortingCriteriaSchema>;
export type ProductVideoType = z.infer<typeof ProductVideoTypeSchema>;
export type ProductVideo = z.infer<typeof ProductVideoSchema>;
export type ProductBrand = z.infer<typeof ProductBrandSchema>;
export type ProductBrands = z.infer<typeof ProductBrandsSchema>;
export type ProductSpecificMessage = z.infer<typeof ProductSpecificMessageSchema>;
export type ProductSpecificMessages = z.infer<typeof ProductSpecificMessagesSchema>;
export type ProductSpecificMessagesForProducts = z.infer<typeof ProductSpecificMessagesForProductsSchema>;
export type ProductFitmentStatus = z.infer<typeof ProductFitmentStatusSchema>;
export type ProductFitment = z.infer<typeof ProductFitmentSchema>;
export type ProductFitmentResult = z.infer<typeof ProductFitmentResultSchema>;
export type ProductsInfo = z.infer<typeof ProductsInfoSchema>;
export type GetFitmentInfoResponse = z.infer<typeof GetFitmentInfoResponseSchema>;
export type GetVideosResponse = z.infer<typeof GetVideosResponseSchema>;
