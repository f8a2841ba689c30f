import type { Category } from '@client/contract/catalog/category';
import { defer, type Observable } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import type { RouteParams } from '../navigation/routeParams';
import { parseUrl, type UrlQuery } from '../texts/parseUrl';
import { RefinementPreferencesBuilder } from './RefinementPreferencesBuilder';
import type { SearchFilters } from './searchFilters';
import type { SearchCategory } from './searchPreferences';

interface CategoryUrl {
  query: UrlQuery;
  level?: string;
  /** The name as written in the URL, such as "oil-filters". */
  name?: string;
  /** The group id. */
  id?: string;
}

/** Categories of the website and the searches for them. */
export const CategoryService = {
  isCategoryLevel: (level: string | undefined): boolean => /^c[1-4]$/.test(level ?? ''),

  /** Parses a URL such as "/c3/oil-filters/15274". */
  parseCategoryUrl(url: string): CategoryUrl {
    const { pathName, query } = parseUrl(url);
    const [level, name, id] = pathName.split('/').filter(Boolean);
    return { query, level, name, id };
  },

  getCategoryByGroupId: (groupId: string): Observable<Category> =>
    defer(() => APIClient.category.getCategoryByGroupId(groupId)),

  /** Opens the category's product list. */
  searchByCategory(
    searchCategory: SearchCategory,
    { facetFilters = [], categoryFilters = [] }: Partial<SearchFilters> = {},
    params: Pick<RouteParams['Products'], 'campaignData' | 'useNativeBack'> = {},
  ): void {
    const refinementPreferences = new RefinementPreferencesBuilder()
      .updateActiveFacetFilters(facetFilters)
      .updateActiveCategoryFilters(categoryFilters)
      .build();
    const list = Routes.Products({
      ...params,
      searchPreferences: { searchCategory },
      refinementPreferences,
    });
    // With a list further down already, navigating would close the screen that the way back leads to.
    NavigationService.push(list);
  },
};
