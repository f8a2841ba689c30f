import { defer, of } from 'rxjs';
import { CategoryService } from '../catalog/CategoryService';
import { extractFiltersFromQuery } from '../catalog/searchFilters';
import type { SearchCategory } from '../catalog/searchPreferences';
import type { LinkParams } from './CampaignAppAction';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** "/c3/brake-pads/502" opens the products of that category, with the filters of the link. */
export class SearchCategoryAction extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): SearchCategoryAction | undefined {
    const { level, name, id } = CategoryService.parseCategoryUrl(url);
    if (!CategoryService.isCategoryLevel(level) || !name || !id) return undefined;
    return new SearchCategoryAction({ url, isDeepLinkAction }, { name, groupId: id });
  }

  readonly facetFilters;
  readonly categoryFilters;

  constructor(
    params: LinkParams,
    readonly category: SearchCategory,
  ) {
    super(params);
    const { facetFilters, categoryFilters } = extractFiltersFromQuery(this.query);
    this.facetFilters = facetFilters;
    this.categoryFilters = categoryFilters;
  }

  execute() {
    return defer(() => {
      this.beforeExecute('Products');
      const { category, campaignData } = this;
      CategoryService.searchByCategory(category, this, { campaignData });
      return of(undefined);
    });
  }
}
