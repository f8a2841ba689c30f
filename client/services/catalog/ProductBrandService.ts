import { map, type Observable } from 'rxjs';
import type { ProductBrand, ProductBrands } from '../../contract/catalog/product';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { requestBody } from '../requestBody';

export class ProductBrandService {
  private readonly cache = new CacheService<ProductBrand[]>({ ttl: 60 * 60 * 1000, max: 100 });

  constructor(private readonly auth: AuthInterface) {
    auth.events$.subscribe((event) => {
      if (event === 'logout') this.clearCache();
    });
  }

  clearCache(): void {
    this.cache.clear();
  }

  getProductBrands(): Observable<ProductBrand[]> {
    return this.cache.getOrFetch('PRODUCT_BRANDS', () => this.fetchProductBrands());
  }

  fetchProductBrands(): Observable<ProductBrand[]> {
    return requestBody<ProductBrands>(this.auth, () => ({ method: 'GET', url: '/products/brands' }), {
      authentication: 'not-required',
    }).pipe(map(({ brands }) => brands));
  }
}
