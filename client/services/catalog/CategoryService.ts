import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { CategoriesInfoResult, Category, ProductCategory } from '../../contract/catalog/category';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

const cacheOptions = { ttl: 60 * 60 * 1000, max: 1000 };

/** The category menu, and categories by group id. Both are cached for an hour. */
export class CategoryService {
  readonly getHamburgerMenuCategories: () => Observable<ProductCategory[]>;
  private readonly hamburgerMenuCategoriesCache = new CacheService<ProductCategory[]>(cacheOptions);
  private readonly categoriesByGroupIdCache = new CacheService<Category>(cacheOptions);
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: { getHamburgerMenuCategories?: boolean } = {}) {
    this.api = new ServiceApi(auth, { authentication: 'not-required', pricingState: 'not-required' });
    this.getHamburgerMenuCategories = optionallySharedRequest(sharedRequests.getHamburgerMenuCategories, () =>
      this.hamburgerMenuCategoriesCache.getOrFetch('HAMBURGER_MENU_CATEGORIES', () =>
        this.fetchHamburgerMenuCategories(),
      ),
    );
    this.api.onLogout(() => {
      this.hamburgerMenuCategoriesCache.clear();
      this.categoriesByGroupIdCache.clear();
    });
  }

  getCategoryByGroupId(groupId: string): Observable<Category> {
    return this.categoriesByGroupIdCache.getOrFetch(groupId, () =>
      this.api.get(path`/categories/${groupId}`),
    );
  }

  /** Fetches categories in the order of the ids, omitting unknown ones. */
  getCategoriesByGroupIds(groupIds: string[]): Observable<Category[]> {
    return this.categoriesByGroupIdCache.getOrFetchMany(
      groupIds,
      (missingIds) => this.fetchCategoriesByGroupIds(missingIds),
      ({ categoryInfo }) => categoryInfo.groupId,
    );
  }

  fetchCategoriesByGroupIds(ids: string[]): Observable<Category[]> {
    return this.api
      .get<CategoriesInfoResult>('/categories', { ids })
      .pipe(map(({ categories }) => categories));
  }

  fetchHamburgerMenuCategories(): Observable<ProductCategory[]> {
    return this.api.get('/hamburgerMenuCategories');
  }
}
