import type { ProductSortingCriteria } from '@client/contract/catalog/product';
import type {
  CategoryFilter,
  FacetFilter,
  ProductSearchResult,
  ProductSearchResultsAutoCorrection,
} from '@client/contract/catalog/search';

/** What is searched for. A search sets one of the fields. */
export interface SearchPreferences {
  searchPhrase?: string;
  searchCategory?: SearchCategory;
  /** The term is the last part of the brand's web address. */
  brand?: { name: string; term: string };
  /** A part number whose equivalents are wanted. */
  interchangePartNumber?: string;
  productIds?: string[];
  /** The number of a barcode. */
  upc?: string;
}

export interface SearchCategory {
  name: string;
  groupId: string;
}

/** One selected value of a facet. */
export interface FacetFilterOption {
  /** The facet's id. */
  key: string;
  value: string;
  /** The same as the value. */
  id: string;
  count?: number;
}

/** One selected category path. */
export interface CategoryFilterOption {
  topId: string;
  subId: string;
  /** The whole path, when it comes from a link. */
  value?: string;
}

/** How a search is refined. Only `RefinementPreferencesBuilder` makes such records; nothing changes one. */
export interface RefinementPreferences {
  /** What the last results offer to choose from. */
  facetFilters: FacetFilter[];
  categoryFilter?: CategoryFilter;
  /** What the server added by itself. It is shown, but not sent back. */
  promotedFacetFilters: FacetFilterOption[];
  activeFacetFilters: FacetFilterOption[];
  activeCategoryFilters: CategoryFilterOption[];
  /** The vehicle of the garage that products have to fit. */
  activeVehicleIdFilter?: string;
  autoCorrectResults: ProductSearchResultsAutoCorrection;
  productSortingCriteria: ProductSortingCriteria;
}

/** What the first page of results holds besides the products. */
export interface SearchResultExtraData
  extends Pick<
    ProductSearchResult,
    'categoryName' | 'searchType' | 'usedVehicle' | 'usedEntities' | 'spellCorrection' | 'builders'
  > {
  interchangeableItems: ProductSearchResult['products'];
}
