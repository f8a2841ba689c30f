/*
 * Describes product search as zod schemas, from the filters offered, through the query, to the
 * results. A query is a set of shared optional parameters plus the required field of one kind, and
 * two unions try the kinds in a fixed order. The generic request and result leave out the ZIP code
 * that the other pair carries. Results repeat what the search really used, such as the vehicle,
 * phrase and filters, next to the products. The TypeScript types at the end are inferred from the
 * schemas, so a change to a schema changes its type too.
 */
import { z } from 'zod';
import { schemaStringAsBoolean, schemaStringAsNumber } from '../registry/schemaStringAs';
import { schemas } from '../registry/schemas';
import { VehicleSchema } from '../vehicles/vehicle';
import { GenericProductSchema, ProductOrderKeySchema, ProductWithOldPriceSchema } from './product';
import { ProductCardResponseSchema } from './productCard';
import { ProductSearchType } from './searchEnums';

/**
 * Registering gives the schema a name in the shared registry and hands it back, so the constant
 * can be nested in other schemas like an unregistered one.
 */
export const ProductSearchTypeSchema = schemas.register('ProductSearchType', z.enum(ProductSearchType));

// Filters

export const FilterOptionSchema = z.object({
  key: z.string().meta({ description: 'The filterField of the filter', example: 'MFR_uFilter' }),
  value: z.string().meta({ description: 'The chosen value, as the filter lists it', example: 'Exact Fit' }),
});

/**
 * The part that facet and category filters have in common. They differ in what they add: a facet
 * has a flat list under values, the category filter a tree under filters.
 */
export const FilterSchema = z.object({
  id: z.string().meta({ example: 'unbxd_DeliveryMethod_uFilter' }),
  filterField: z.string().meta({ description: 'The filter field of the search engine' }),
  facetName: z.string().meta({ description: 'The name inside the search engine' }),
  displayName: z.string().meta({ example: 'Shipping or Pickup' }),
  description: z.string().optional().meta({ example: 'Select Your Delivery Method' }),
  position: z.number().meta({ description: 'Filters are displayed in ascending order of it' }),
});

/**
 * Shared by facet values and by both category levels. It is unrelated to the count of a search
 * request, which is a page size read from text.
 */
const count = z.number().meta({ description: 'The number of products that it applies to' });

/**
 * To select a value, a client sends it back unchanged as the value of a FilterOption, with the
 * filterField of the surrounding filter as the key. Taking the text apart or showing a tidied form
 * of it would break that round trip.
 */
export const FacetValueSchema = z.object({
  value: z.string().meta({
    description: 'The value as the search engine knows it; opaque to clients',
    example: 'C30841|Water Pumps>54|Water Pump',
  }),
  count,
});

/**
 * The values list may be empty, but it must be present.
 */
export const FacetFilterSchema = schemas.register(
  'FacetFilter',
  FilterSchema.extend({ values: z.array(FacetValueSchema) }),
);

/**
 * The innermost level of the category tree. The levels are declared from the inside out because
 * each constant is read as soon as the next one is built.
 */
export const SubCategoryFilterSchema = schemas.register(
  'SubCategoryFilter',
  z
    .object({
      id: z.string(),
      label: z.string(),
      value: z.string().meta({ description: 'The value that the search engine uses' }),
      count,
    })
    .meta({ description: 'A category of level 4' }),
);

/**
 * Unlike its sub-categories, this level has no value for the search engine, only an id and a
 * label; its children sit under values.
 */
export const TopCategoryFilterSchema = schemas.register(
  'TopCategoryFilter',
  z
    .object({ id: z.string(), label: z.string(), count, values: z.array(SubCategoryFilterSchema) })
    .meta({ description: 'A category of level 3' }),
);

/**
 * The root of the tree: filters holds the level 3 categories, and their values hold those of level
 * 4. Code that walks facets by values cannot be reused here, as the root uses another key.
 */
export const CategoryFilterSchema = schemas.register(
  'CategoryFilter',
  FilterSchema.extend({ filters: z.array(TopCategoryFilterSchema) }),
);

// Queries

export const ProductSearchResultsAutoCorrectionSchema = z.object({
  vehicleSwitching: schemaStringAsBoolean('vehicleSwitching').meta({
    description:
      "Whether another vehicle of the user's garage, which the term names in part, replaces the vehicle used for fitment. The server always switches at present.",
  }),
  fitmentFilter: schemaStringAsBoolean('fitmentFilter').meta({
    description:
      'Whether to search again for only fitting products when the first product fits and an engine was used for fitment',
  }),
  spellingSuggestion: schemaStringAsBoolean('spellingSuggestion').meta({
    description: 'Whether to search with the corrected term when the term has a typo',
  }),
  preferSpellingSuggestionResults: schemaStringAsBoolean('preferSpellingSuggestionResults').optional().meta({
    description: 'Whether the corrected term is used even when the term as typed has results',
  }),
});

/**
 * The options that go with any kind of query. All are optional, so none of them can decide the
 * kind. Offset, count and the switches arrive as text in a URL and are converted while parsing:
 * offset '0' becomes 0 and allowMultiSelect 'false' becomes false, where a plain truthiness test
 * of the text would give true.
 */
export const SearchRequestBaseParamsSchema = z.object({
  filters: z
    .array(FilterOptionSchema)
    .optional()
    .meta({ param: { style: 'form', explode: true } }),
  order: ProductOrderKeySchema.optional(),
  vehicle: VehicleSchema.optional().meta({ description: 'The vehicle to use for fitment' }),
  offset: schemaStringAsNumber({ propName: 'offset', minimum: 0 })
    .optional()
    .meta({ description: 'The number of products to skip' }),
  count: schemaStringAsNumber({ propName: 'count' })
    .optional()
    .meta({ description: 'The number of products in the response' }),
  allowMultiSelect: schemaStringAsBoolean('allowMultiSelect')
    .optional()
    .meta({ description: 'Whether a facet keeps all its values when one of them is selected' }),
  autoCorrectResults: ProductSearchResultsAutoCorrectionSchema.optional(),
});

/**
 * Parsing does not split the text: '5140994,20420611' stays one string, so code that reads it must
 * handle both that form and a list. The minimum length makes an empty string count as absent,
 * which lets the union go on to the next kind; it applies to the text form only.
 */
export const ProductIdsQuerySchema = z.union([z.string().min(1), z.array(z.string())]).meta({
  description: 'The SKUs, joined with commas to keep the URL short. A list is accepted from older clients.',
  example: '5140994,20420611',
});

/**
 * This and the similar constants below are plain shapes, not object schemas, because they are used
 * twice: to extend the base for one kind of query, and spread together into the flat query of the
 * search routes.
 */
export const additionalProductSKUSearchProps = {
  products: ProductIdsQuerySchema.meta({
    description: 'SKUs formatted as a string separated with commas',
    param: { style: 'form', explode: true },
  }),
};

/**
 * The switch is known only to term queries. If products is sent as well, the SKU kind wins and
 * both the term and the switch are dropped.
 */
export const additionalTermSearchProps = {
  term: z.string().min(1).meta({ example: 'oil filter' }),
  withoutVehicleForInterchangeableParts: schemaStringAsBoolean('withoutVehicleForInterchangeableParts')
    .optional()
    .meta({
      description:
        'Whether the search for interchangeable parts, which follows a search by part number without results, leaves out the vehicle',
    }),
};

/**
 * The path stays one string here. The steps, three in the example, are returned separately in
 * splitCategoryPath of the result.
 */
export const additionalCategoryPathSearchProps = {
  categoryPath: z
    .string()
    .min(1)
    .meta({ description: 'A navigation category path', example: 'A1002>A20149>C30639' }),
};

/**
 * The id is digits but remains text, unlike offset and count, which are converted.
 */
export const additionalCategoryGroupIdSearchProps = {
  categoryGroupId: z.string().min(1).meta({ example: '15696' }),
};

export const additionalBrandSearchProps = { brand: z.string().min(1) };

/**
 * Kept as text because a leading zero matters: '082617688963' read as a number would become
 * 82617688963, a different code.
 */
export const additionalBarcodeSearchProps = {
  upc: z
    .string()
    .min(1)
    .meta({ description: "The number read from a product's barcode", example: '082617688963' }),
};

/**
 * Only interchangePartNumber makes this kind match. A manufacturerCode alone is no query, and next
 * to a term, for example, it is dropped together with the part number.
 */
export const additionalInterchangePartNumberProps = {
  interchangePartNumber: z
    .string()
    .min(1)
    .meta({ description: 'The part number of the product whose interchangeable parts are wanted' }),
  manufacturerCode: z
    .string()
    .optional()
    .meta({ description: 'Makes the interchangeable parts more accurate', example: 'HPO' }),
};

/**
 * Extending builds a new schema and leaves the base as it was. Object schemas ignore unknown keys
 * and leave them out of the output, so a query with both products and term passes here and comes
 * out without the term. That is why the order of the unions below decides the outcome.
 */
export const ProductSKUSearchRequestSchema = SearchRequestBaseParamsSchema.extend(
  additionalProductSKUSearchProps,
);
/**
 * Comes second in the unions, so a term yields to products but wins over a barcode, category or
 * brand.
 */
export const TermSearchRequestSchema = SearchRequestBaseParamsSchema.extend(additionalTermSearchProps);
/**
 * Tried after the group id: with categoryGroupId '15696' and a categoryPath both present, the path
 * is dropped.
 */
export const CategoryPathSearchRequestSchema = SearchRequestBaseParamsSchema.extend(
  additionalCategoryPathSearchProps,
);
/**
 * Declared after the path kind but tried before it; the order in the unions counts, not the order
 * of these constants.
 */
export const CategoryGroupIdSearchRequestSchema = SearchRequestBaseParamsSchema.extend(
  additionalCategoryGroupIdSearchProps,
);
/**
 * A brand sent with a term does not narrow the term search, since the term kind wins and the brand
 * is lost. Narrowing goes through filters.
 */
export const BrandSearchRequestSchema = SearchRequestBaseParamsSchema.extend(additionalBrandSearchProps);
/**
 * An empty upc fails the minimum length, so the query is then judged by its remaining fields.
 */
export const BarcodeSearchRequestSchema = SearchRequestBaseParamsSchema.extend(additionalBarcodeSearchProps);
/**
 * Tried last, so it applies only when none of the other six kinds fits. A new kind has to be added
 * to both unions below, at the same position, and to the flat query and its description in the
 * search routes.
 */
export const InterchangePartNumberRequestSchema = SearchRequestBaseParamsSchema.extend(
  additionalInterchangePartNumberProps,
);

/** The first matching kind wins; the fields of the others are dropped. */
export const GenericProductSearchRequestSchema = z.union([
  ProductSKUSearchRequestSchema,
  TermSearchRequestSchema,
  BarcodeSearchRequestSchema,
  CategoryGroupIdSearchRequestSchema,
  CategoryPathSearchRequestSchema,
  BrandSearchRequestSchema,
  InterchangePartNumberRequestSchema,
]);

/**
 * Its shape is added to each member below because a union cannot be extended as a whole. Being
 * optional, zipCode never makes a query valid: { zipCode: '60606' } alone is rejected. The generic
 * request does not know the field and drops it.
 */
export const SearchZipCodeSchema = z.object({
  zipCode: z.string().optional().meta({
    description: 'For the delivery eligibility checks; the server works it out when it is absent',
    example: '60606',
  }),
});

/** In the same order as the generic request. */
export const ProductSearchRequestSchema = z.union([
  ProductSKUSearchRequestSchema.extend(SearchZipCodeSchema.shape),
  TermSearchRequestSchema.extend(SearchZipCodeSchema.shape),
  BarcodeSearchRequestSchema.extend(SearchZipCodeSchema.shape),
  CategoryGroupIdSearchRequestSchema.extend(SearchZipCodeSchema.shape),
  CategoryPathSearchRequestSchema.extend(SearchZipCodeSchema.shape),
  BrandSearchRequestSchema.extend(SearchZipCodeSchema.shape),
  InterchangePartNumberRequestSchema.extend(SearchZipCodeSchema.shape),
]);

// Results

export const ProductResultFiltersSchema = schemas.register(
  'ProductResultFilters',
  z.object({ facets: z.array(FacetFilterSchema), category: CategoryFilterSchema.optional() }),
);

/**
 * Each field is a list because a phrase can match several candidates. The values are text, so a
 * year is '2017' and not 2017.
 */
export const UsedSearchEntitiesSchema = schemas.register(
  'UsedSearchEntities',
  z
    .object({
      year: z
        .array(z.string())
        .optional()
        .meta({ example: ['2017'] }),
      make: z.array(z.string()).optional(),
      model: z.array(z.string()).optional(),
      engine: z
        .array(z.string())
        .optional()
        .meta({ example: ['2.4L 2356CC L4 FI VIN'] }),
    })
    .meta({ description: 'What the search recognised of a vehicle; empty when it recognised nothing' }),
);

/**
 * Adds the vehicle type to the four lists of the search. The type is also a list of text, as in
 * '3'.
 */
export const UsedAutocompleteEntitiesSchema = schemas.register(
  'UserAutocompleteEntities',
  UsedSearchEntitiesSchema.extend({
    type: z
      .array(z.string())
      .optional()
      .meta({ description: 'The possible vehicle types', example: ['3'] }),
  }),
);

/**
 * The two flags are independent. Both can be true when the request preferred the corrected term:
 * the typed term had products, yet the corrected one was used. To offer the way back to the typed
 * term, a client needs originalPhrase and not only the flags.
 */
export const SpellCorrectionSchema = schemas.register(
  'SpellCorrection',
  z.object({
    originalPhrase: z.string(),
    suggestedPhrase: z.string(),
    didCorrectResults: z.boolean(),
    productsFoundForUncorrectedTerm: z.boolean(),
  }),
);

/**
 * Everything a result says apart from its products, shared by both kinds of result. The total
 * drives paging: 313 products at 10 a page take 32 requests, the last at offset 310. The fields of
 * usedVehicle are all optional but the object is not, so a search without a vehicle reports an
 * empty object. Likewise addedFilters is an empty list, not absent, when nothing was added.
 */
export const SearchResultMetadataSchema = z.object({
  numberOfProducts: z
    .number()
    .meta({ description: 'The number of all matching products, not of those on this page', example: 313 }),
  filters: ProductResultFiltersSchema,
  categoryName: z
    .string()
    .optional()
    .meta({ description: 'The category that was searched', example: 'Motor oil' }),
  splitCategoryPath: z.array(z.string()).optional().meta({ description: 'The steps of the category path' }),
  usedVehicle: VehicleSchema.partial().meta({ description: 'The vehicle used for fitment' }),
  usedEntities: UsedSearchEntitiesSchema,
  usedPhrase: z
    .string()
    .optional()
    .meta({ description: 'The term without the used entities', example: 'brake rotors' }),
  addedFilters: z.array(FilterOptionSchema).meta({ description: 'The filter options that the search added' }),
  spellCorrection: SpellCorrectionSchema.optional(),
  actionUrl: z.string().optional().meta({ description: 'An app action that goes with the search' }),
  searchType: ProductSearchTypeSchema,
  unbxdRequestId: z.string().optional().meta({ description: "The search engine's id of the request" }),
});

/**
 * The result with prices and delivery. Its usedZipCode matters when the request had no zipCode,
 * because it tells the client which one the server worked out.
 */
export const ProductSearchResultSchema = schemas.register(
  'ProductSearchResult',
  SearchResultMetadataSchema.extend({
    products: z.array(ProductWithOldPriceSchema),
    usedZipCode: z
      .string()
      .optional()
      .meta({ description: 'The ZIP code used for the delivery eligibility checks', example: '60606' }),
    interchangeableParts: z
      .array(ProductWithOldPriceSchema)
      .optional()
      .meta({ description: 'When a search by part number finds nothing' }),
    builders: z.array(ProductCardResponseSchema).optional(),
  }),
);

/**
 * Has the same metadata but generic products, and no usedZipCode, in line with the generic
 * request, which takes no ZIP code.
 */
export const GenericProductSearchResultSchema = schemas.register(
  'GenericProductSearchResult',
  SearchResultMetadataSchema.extend({
    products: z.array(GenericProductSchema),
    interchangeableParts: z.array(GenericProductSchema).optional(),
    builders: z.array(ProductCardResponseSchema).optional(),
  }),
);

export type FilterOption = z.infer<typeof FilterOptionSchema>;
export type Filter = z.infer<typeof FilterSchema>;
export type FacetValue = z.infer<typeof FacetValueSchema>;
export type FacetFilter = z.infer<typeof FacetFilterSchema>;
export type SubCategoryFilter = z.infer<typeof SubCategoryFilterSchema>;
export type TopCategoryFilter = z.infer<typeof TopCategoryFilterSchema>;
export type CategoryFilter = z.infer<typeof CategoryFilterSchema>;
/**
 * When the object is sent, its first three switches belong to it; only
 * preferSpellingSuggestionResults is marked optional.
 */
export type ProductSearchResultsAutoCorrection = z.infer<typeof ProductSearchResultsAutoCorrectionSchema>;
/**
 * Inferred types describe the values after parsing, not the text in the URL: here offset is a
 * number.
 */
export type SearchRequestBaseParams = z.infer<typeof SearchRequestBaseParamsSchema>;
/**
 * Text or a list, so check with Array.isArray before splitting at the commas.
 */
export type ProductIdsQuery = z.infer<typeof ProductIdsQuerySchema>;
export type ProductSKUSearchRequest = z.infer<typeof ProductSKUSearchRequestSchema>;
export type TermSearchRequest = z.infer<typeof TermSearchRequestSchema>;
export type CategoryPathSearchRequest = z.infer<typeof CategoryPathSearchRequestSchema>;
export type CategoryGroupIdSearchRequest = z.infer<typeof CategoryGroupIdSearchRequestSchema>;
export type BrandSearchRequest = z.infer<typeof BrandSearchRequestSchema>;
export type BarcodeSearchRequest = z.infer<typeof BarcodeSearchRequestSchema>;
export type InterchangePartNumberRequest = z.infer<typeof InterchangePartNumberRequestSchema>;
/**
 * The members share no tag field. Tell them apart by the field that is present, for example with
 * 'term' in query; parsing has removed the fields of the other kinds.
 */
export type GenericProductSearchRequest = z.infer<typeof GenericProductSearchRequestSchema>;
export type SearchZipCode = z.infer<typeof SearchZipCodeSchema>;
/**
 * Differs from the generic request in each member by the optional zipCode, and is narrowed in the
 * same way.
 */
export type ProductSearchRequest = z.infer<typeof ProductSearchRequestSchema>;
export type ProductResultFilters = z.infer<typeof ProductResultFiltersSchema>;
export type UsedSearchEntities = z.infer<typeof UsedSearchEntitiesSchema>;
export type UsedAutocompleteEntities = z.infer<typeof UsedAutocompleteEntitiesSchema>;
export type SpellCorrection = z.infer<typeof SpellCorrectionSchema>;
export type SearchResultMetadata = z.infer<typeof SearchResultMetadataSchema>;
export type ProductSearchResult = z.infer<typeof ProductSearchResultSchema>;
export type GenericProductSearchResult = z.infer<typeof GenericProductSearchResultSchema>;
