import type { SearchHistoryItem } from '../store/search';
import type { UrlQuery } from '../texts/parseUrl';
import { toUpperSnakeCase } from '../texts/toUpperSnakeCase';
import type {
  CategoryFilterOption,
  FacetFilterOption,
  SearchCategory,
  SearchPreferences,
  SearchResultExtraData,
} from './searchPreferences';

/** The filter name for category paths in links and searches. */
export const VARIANT_CATEGORY_FILTER_NAME = 'variant_categoryPath';

export interface SearchFilters {
  facetFilters: FacetFilterOption[];
  categoryFilters: CategoryFilterOption[];
}

/** The filters that a link to a product list of the website selects. */
export function extractFiltersFromQuery({ filterValue = [] }: UrlQuery): SearchFilters {
  const filters = [filterValue].flat().map((text) => text.split(':'));
  return {
    facetFilters: filters.flatMap(([key = '', value]) =>
      key === VARIANT_CATEGORY_FILTER_NAME || !value ? [] : { key, value, id: value },
    ),
    categoryFilters: filters.flatMap(([key, path = '']) =>
      key === VARIANT_CATEGORY_FILTER_NAME ? toCategoryFilter(path) : [],
    ),
  };
}

/** A path goes from the widest category to the narrowest, each an id with a label: "10|Parts>20|Brakes>30|Pads". */
function toCategoryFilter(path: string): CategoryFilterOption[] {
  const [, topId, subId] = path.split('>').map((category) => category.split('|')[0]);
  return topId && subId ? [{ topId, subId, value: path }] : [];
}

/** What a search is for, in one text for reports. */
export function getSearchString({
  searchPhrase,
  searchCategory,
  brand,
  interchangePartNumber,
  productIds = [],
  upc,
}: SearchPreferences): string | undefined {
  const ids = [productIds].flat().join(',');
  return [searchPhrase, searchCategory?.groupId, brand?.name, interchangePartNumber, ids, upc].find(Boolean);
}

/** Returns the heading of a result list, or undefined for a search without a name. */
export function getCaption(
  { searchPhrase, brand, interchangePartNumber, upc }: SearchPreferences,
  extraData?: SearchResultExtraData,
): string | undefined {
  return (
    extraData?.categoryName ||
    searchPhrase ||
    brand?.name ||
    (interchangePartNumber && `#${interchangePartNumber}`) ||
    upc ||
    undefined
  );
}

export const getCategoryBannerESpotName = ({ name, groupId }: SearchCategory): string =>
  `WEB_CATEGORY_PAGE_INFO_BANNER_${toUpperSnakeCase(name)}_${groupId}`;

/** Returns the label of a suggestion or a search history entry. */
export const constructSearchSuggestionLabel = (item: SearchHistoryItem): string =>
  item.type === 'categorySuggestion' ? item.categorySuggestion.name : item.suggestion;
