import { map, type Observable } from 'rxjs';
import type { ProductBrand, ProductBrands } from '../../contract/catalog/product';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { ServiceApi } from '../ServiceApi';

export class ProductBrandService {
  private readonly cache = new CacheService<ProductBrand[]>({ ttl: 60 * 60 * 1000, max: 100 });
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.api.onLogout(() => this.clearCache());
  }

  clearCache(): void {
    this.cache.clear();
  }

  getProductBrands(): Observable<ProductBrand[]> {
    return this.cache.getOrFetch('PRODUCT_BRANDS', () => this.fetchProductBrands());
  }

  fetchProductBrands(): Observable<ProductBrand[]> {
    return this.api.get<ProductBrands>('/products/brands').pipe(map(({ brands }) => brands));
  }
}
