import { catchError, map, type Observable, of } from 'rxjs';
import { logger } from '../api/logger';
import { resolveUrl, websiteUrl } from '../texts/urlUtils';
import { CategoryService } from './CategoryService';
import { RefinementService } from './RefinementService';
import type { RefinementPreferences, SearchPreferences } from './searchPreferences';

/** The page where a guest sees their order. */
export const GUEST_ORDER_DETAILS_PATH_PREFIX = '/web/GuestOrderDetailsView';

export interface LinkedProduct {
  id: string;
  seoKeyword?: string;
}

/** Builds the URLs of the website pages that match the app's screens. */
export const WebsiteUrlBuilder = {
  homeUrl: websiteUrl,

  getCartUrl: (orderId: string): string => resolveUrl(`/web/OrderItemDisplay?orderId=${orderId}`),

  getCheckoutUrl: (orderId: string): string => resolveUrl(`/web/OrderReview?orderId=${orderId}`),

  getProductDetailsUrl: ({ id, seoKeyword }: LinkedProduct): string =>
    resolveUrl(`/p/${seoKeyword || 'product'}/${id}`),

  /** For a category search, requests the category's page from the API. */
  getProductListUrl(
    searchPreferences: SearchPreferences,
    refinementPreferences: RefinementPreferences,
  ): Observable<string> {
    const query = toQuery(refinementPreferences);
    return getCategoryPageUrl(searchPreferences.searchCategory?.groupId).pipe(
      map((categoryPageUrl) => {
        const path = getListPath(searchPreferences, query, categoryPageUrl);
        return path ? resolveUrl(path) : websiteUrl;
      }),
    );
  },

  getOrderDetailsUrl: (krypto: string): string =>
    resolveUrl(`${GUEST_ORDER_DETAILS_PATH_PREFIX}?krypto=${encodeURIComponent(krypto)}&isLegacyLink=false`),
};

function getCategoryPageUrl(groupId: string | undefined): Observable<string | undefined> {
  if (!groupId) return of(undefined);
  return CategoryService.getCategoryByGroupId(groupId).pipe(
    map(({ categoryInfo }) => categoryInfo.url),
    catchError((error) => {
      logger.error('Fetching category by groupId failed.', error);
      return of(undefined);
    }),
  );
}

function getListPath(
  search: SearchPreferences,
  query: string,
  categoryPageUrl: string | undefined,
): string | undefined {
  const { searchPhrase, searchCategory, brand, interchangePartNumber, productIds } = search;
  if (searchPhrase) return `/web/SearchResults?searchTerm=${encodeURIComponent(searchPhrase)}&${query}`;
  if (categoryPageUrl) return `${categoryPageUrl}?${query}`;
  if (searchCategory) return `/c3/category/${searchCategory.groupId}?${query}`;
  if (brand) return `/brands/${brand.term}?${query}`;
  if (interchangePartNumber) {
    return `/web/SearchResults?interchangePartNumber=${encodeURIComponent(interchangePartNumber)}&${query}`;
  }
  if (productIds?.length) {
    return `/web/SearchResults?searchTerm=${productIds.join('+OR+')}&${query}&showTitle=no&pageId=partTypeList`;
  }
  return undefined;
}

/** Includes the filters that the server added, so that the page shows the same products. */
function toQuery({
  categoryFilter,
  activeCategoryFilters,
  activeFacetFilters,
  promotedFacetFilters,
  productSortingCriteria,
}: RefinementPreferences): string {
  const categories = activeCategoryFilters.flatMap((option) => {
    const offered = RefinementService.toFilterOption(categoryFilter, option);
    return categoryFilter && offered ? { key: categoryFilter.id, value: offered.value } : [];
  });
  const filters = [...categories, ...activeFacetFilters, ...promotedFacetFilters].map(
    ({ key, value }) => `filterValue=${key}:${encodeURIComponent(value)}`,
  );
  return [`sortBy=${productSortingCriteria.key}`, ...filters].join('&');
}
