import { RefinementPreferencesBuilder } from '../catalog/RefinementPreferencesBuilder';
import { extractFiltersFromQuery } from '../catalog/searchFilters';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl, sanitizeQueryValue } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

type SearchTarget =
  { searchTerm: string; productIds?: undefined } | { searchTerm?: undefined; productIds: string[] };

/** Opens a link to the website's search results, for a phrase or a list of products. */
export class OpenProductList extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenProductList | undefined {
    if (!/^\/web\/(SearchResults|PartSearchCmd)$/.test(parseUrl(url).pathName)) return undefined;
    return new OpenProductList({ url, isDeepLinkAction });
  }

  /** Returns undefined if the link has nothing to search for. */
  dangerouslyGetParams(): SearchTarget | undefined {
    const searchTerm = sanitizeQueryValue(this.query.searchTerm);
    if (!searchTerm) return undefined;
    return /^\d+( OR \d+)+$/.test(searchTerm) ? { productIds: searchTerm.split(' OR ') } : { searchTerm };
  }

  getParams(): SearchTarget {
    const params = this.dangerouslyGetParams();
    if (!params) throw new Error('Missing searchTerm in PLP URL');
    return params;
  }

  execute() {
    return this.open('Products', () => {
      const { searchTerm = '', productIds } = this.getParams();
      const { facetFilters, categoryFilters } = extractFiltersFromQuery(this.query);
      const refinementPreferences = new RefinementPreferencesBuilder()
        .updateActiveFacetFilters(facetFilters)
        .updateActiveCategoryFilters(categoryFilters)
        .build();
      NavigationService.navigate(
        Routes.Products({
          searchPreferences: { searchPhrase: searchTerm, productIds },
          refinementPreferences,
          campaignData: this.campaignData,
        }),
      );
    });
  }
}
