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
  /** The whole path. Without it, the option counts only while the results offer the category. */
  value?: string;
}

/** How a search is refined. Immutable, and created only by `RefinementPreferencesBuilder`. */
export interface RefinementPreferences {
  /** The facets offered by the last results. */
  facetFilters: FacetFilter[];
  categoryFilter?: CategoryFilter;
  /** Filters that the server added by itself. They are shown, but not sent back. */
  promotedFacetFilters: FacetFilterOption[];
  activeFacetFilters: FacetFilterOption[];
  activeCategoryFilters: CategoryFilterOption[];
  /** The garage vehicle that products have to fit. */
  activeVehicleIdFilter?: string;
  /** The garage hadn't loaded yet, so the vehicle is still to be found. */
  awaitsGarage?: boolean;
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
